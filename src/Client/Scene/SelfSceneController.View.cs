using Vantor.Sys.Building;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Controller.Scene;

/// <content>
/// What screens request from the view of the island, and the collecting of resources. Requests to the view do nothing if there is no view.
/// </content>
public sealed partial class SelfSceneController
{
    private const int _upgradeStorageText = 150001;

    /// <summary>The counters in the resource bar, to which collected resources fly.</summary>
    private readonly Dictionary<ResourceType, ResourceBuildingInfo> ResourcePosition = [];

    /// <summary>Shows or hides the island. Returns whether it is visible now.</summary>
    public bool SetMapEnabled(bool Enabled)
    {
        if (SceneController.CurView != E_ViewStatus.HOME || _MapView == null)
        {
            return false;
        }
        if (Enabled)
        {
            _MapView.MapSceneShow();
        }
        else
        {
            _MapView.MapSceneHide(SetSkin: true); // hides the ground, too
        }
        return Enabled;
    }

    /// <summary>Hides the buildings, but not the ground.</summary>
    public void MapSceneHide()
    {
        if (SceneController.CurView == E_ViewStatus.HOME)
        {
            _MapView.IfThere(view => view.MapSceneHide(SetSkin: false));
        }
    }

    /// <summary>Ends the effects of collecting resources.</summary>
    public void CloseResourcesEffect() => _MapView.IfThere(view => view.CloseResourcesEffect());

    /// <summary>Called when a building is no longer selected. Hides its attack range. If it is a hero camp, also moves the camera back.</summary>
    public void UnCheckShader()
    {
        _MapView.IfThere(view => view.UnCheckShader());
        _MapView.IfThere(view => view.UnFightDistancent());
    }

    /// <summary>Returns a picture of the island from above.</summary>
    public Sprite? GetLayoutShot() => _MapView.IfThere(view => view.GetUserMap());

    /// <summary>Whether all other buildings would stay connected without this one.</summary>
    public bool IsBuildingConnection(int ServerId) => _MapView.IfThere(view => view.IsBuildingConnection(ServerId));

    /// <summary>Puts down the building that the player holds.</summary>
    public void DownMoveBuilding() => _MapView.IfThere(view => view.DownMoveBuilding());

    /// <summary>Returns the screen position for buttons at a building: below it if <paramref name="direction"/> is true, else above it.</summary>
    public Vector2 GetPositionUI(int ServerId, bool direction) => _MapView == null ? default : _MapView.GetPositionUI(ServerId, direction);

    /// <summary>Returns the screen position above a building's roof.</summary>
    public Vector2 GetVerticesUI(int ServerId) => _MapView == null ? default : _MapView.GetVerticesUI(ServerId);

    /// <summary>Moves the camera to a building and selects it. If the player holds a building, it is put down first.</summary>
    /// <param name="gridPosi">Offset from the building to the middle of the screen, in cells.</param>
    /// <param name="buildingUp">Whether to lift the building as well, because the tutorial asks the player to move it.</param>
    /// <param name="showBuildingList">Whether the list of new buildings may open again if the player was placing a building from this list.</param>
    public void LookAtBuilding(int BuildingIndexId, Vector2 gridPosi, bool buildingUp, bool showBuildingList) =>
        _MapView.IfThere(view => view.GetCameraToBuilding(BuildingIndexId, gridPosi, buildingUp, showBuildingList));

    /// <summary>Moves the camera to a building, without showing its buttons.</summary>
    public void GetCameraMoveBuilding(int BuildingIndexId, Vector2 gridPosi) => _MapView.IfThere(view => view.GetCameraMoveBuilding(BuildingIndexId, gridPosi));

    /// <summary>Only lets the player move one building to one cell, because the tutorial asks for it.</summary>
    /// <param name="severId">The building's id on the island.</param>
    public void SetGuideMoveBuilding(int severId, Vector2 targetPos) => _MapView.IfThere(view => view.SetGuideMoveBuilding(severId, targetPos));

    /// <summary>Returns where the middle of a building would be if its first cell were <paramref name="targetPos"/>.</summary>
    /// <param name="severId">Despite its name, the kind of building.</param>
    public Vector3 GetBuildingPosi(int severId, Vector2 targetPos) => _MapView.IfThere(view => view.GetBuildingPosi(severId, targetPos));

    /// <summary>Shows or hides the tip over a building that produces a resource. Does nothing in other views than the island.</summary>
    /// <param name="Status">0 hides the tip until the resource can be collected again; any other number shows it.</param>
    public void SetResourceBuildingStatus(int IndexId, int ResType, float Status)
    {
        if (SceneController.CurView == E_ViewStatus.HOME)
        {
            Post(SysMessageTypes.SMT_ShowBuildingResource, IndexId, new SM_ResourceBuilding { ResType = ResType, Status = Status });
        }
    }

    /// <summary>
    /// Collects the resource that a building produces, from all producers of this resource. Returns 0 if the request was sent. The other results are those
    /// of <see cref="CheckCanCollect"/>.
    /// </summary>
    public int CollectResource(int IndexId) => ResourceBuildingSys.GetInstance().CollectResource(IndexId);

    /// <summary>
    /// Returns 0 if the resources of a building can be collected. Returns 1 if the storages are full but can be upgraded, 2 if they are full, 3 if it is
    /// too early, 4 if the building produces nothing.
    /// </summary>
    public int CheckCanCollect(int IndexId) => ResourceBuildingSys.GetInstance().CheckCanCollect(IndexId);

    /// <summary>Shows why nothing could be collected.</summary>
    /// <param name="ret">The result of <see cref="CollectResource"/>.</param>
    /// <param name="ShowType3">Whether to show a message also for result 3, when it is too early.</param>
    public void ShowResourceCollectInfo(int ret, ResourceType ResType, bool ShowType3)
    {
        const int fullButUpgradable = 1;
        const int full = 2;
        const int tooEarly = 3;
        var text = ret switch
        {
            fullButUpgradable => Text(_upgradeStorageText),
            full => Text(SharedTexts.StorageIsFull),
            tooEarly when ShowType3 => $"{Text(SharedTexts.NothingToCollect)} {DescribeWaitingTime()}",
            _ => "",
        };
        if (text != "")
        {
            Toast(text);
        }

        string DescribeWaitingTime()
        {
            var seconds = Math.Max(1, ResourceBuildingSys.GetInstance().GetSecondsUntilCollectable(ResType));
            return Text(SharedTexts.MoreToCollectIn, UITools.GetInstance().FormateTime2(seconds, isRetainTopTwo: false));
        }
    }

    /// <summary>Sets the place and the icon of a resource's counter, to which collected resources fly.</summary>
    public void SetResourcePosition(ResourceType ResType, Vector2 Pos, Transform tr) => ResourcePosition[ResType] = new(Pos, tr);

    /// <summary>Shows resources flying from the building to the resource bar.</summary>
    public void PlayeCollectAction(int IndexId, ResourceType ResType, int Num)
    {
        if (ResourcePosition.TryGetValue(ResType, out var target))
        {
            var icon = target.tr as RectTransform;
            var position = icon == null ? target.Pos : icon.ToScreen(icon.Rect.Center); // the window's shape can have changed since Pos was set
            _MapView.IfThere(view => view.SuppliesAnim(IndexId, Num, (int)ResType, position, target.tr));
        }
    }

    /// <summary>Asks the screens to show the player's resources again.</summary>
    public void ShowPlayerData() => Post(SysMessageTypes.SMT_ShowPlayerResource);
}
