using Vantor.Sys.Building;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Controller.Scene;

/// <summary>What screens ask of the picture of the base. Without one, nothing happens.</summary>
public sealed partial class SelfSceneController
{
    private readonly Dictionary<ResourceType, ResourceBuildingInfo> ResourcePosition = [];

    /// <summary>Shows or hides the base. False unless it is shown now.</summary>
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
            _MapView.MapSceneHide(true);
        }
        return Enabled;
    }

    /// <summary>Hides the buildings, but not the ground.</summary>
    public void MapSceneHide()
    {
        if (SceneController.CurView == E_ViewStatus.HOME)
        {
            _MapView.Tell(view => view.MapSceneHide(false));
        }
    }

    /// <summary>Ends the effects of collecting resources.</summary>
    public void CloseResourcesEffect() => _MapView.Tell(view => view.CloseResourcesEffect());

    /// <summary>Nothing is chosen any more.</summary>
    public void UnCheckShader()
    {
        _MapView.Tell(view => view.UnCheckShader());
        _MapView.Tell(view => view.UnFightDistancent());
    }

    /// <summary>A picture of the base from above.</summary>
    public Sprite? GetLayoutShot() => _MapView.Ask(view => view.GetUserMap());

    /// <summary>The base stays in one piece while this building is lifted.</summary>
    public bool IsBuildingConnection(int ServerId) => _MapView.Ask(view => view.IsBuildingConnection(ServerId));

    public void DownMoveBuilding() => _MapView.Tell(view => view.DownMoveBuilding());

    public Vector2 GetPositionUI(int ServerId, bool direction) => _MapView == null ? default : _MapView.GetPositionUI(ServerId, direction);

    public Vector2 GetVerticesUI(int ServerId) => _MapView == null ? default : _MapView.GetVerticesUI(ServerId);

    /// <param name="gridPosi">How many cells beside the building the camera looks.</param>
    /// <param name="buildingUp">Shows the building's upgrade when the camera has arrived, instead of choosing it.</param>
    public void LookAtBuilding(int BuildingIndexId, Vector2 gridPosi, bool buildingUp, bool showBuildingList) =>
        _MapView.Tell(view => view.GetCameraToBuilding(BuildingIndexId, gridPosi, buildingUp, showBuildingList));

    public void GetCameraMoveBuilding(int BuildingIndexId, Vector2 gridPosi) => _MapView.Tell(view => view.GetCameraMoveBuilding(BuildingIndexId, gridPosi));

    public void SetGuideMoveBuilding(int severId, Vector2 targetPos) => _MapView.Tell(view => view.SetGuideMoveBuilding(severId, targetPos));

    /// <summary>The middle of a building of this kind in the world, if it stood on this cell.</summary>
    public Vector3 GetBuildingPosi(int severId, Vector2 targetPos) => _MapView.Ask(view => view.GetBuildingPosi(severId, targetPos));

    /// <summary>Shows at the building how full its stores are.</summary>
    public void SetResourceBuildingStatus(int IndexId, int ResType, float Status)
    {
        if (SceneController.CurView == E_ViewStatus.HOME)
        {
            Post(SysMessageTypes.SMT_ShowBuildingResource, IndexId, new SM_ResourceBuilding { ResType = ResType, Status = Status });
        }
    }

    /// <summary>0 when the resources are on their way, else why not, as in <see cref="CheckCanCollect"/>.</summary>
    public int CollectResource(int IndexId) => ResourceBuildingSys.GetInstance().CollectResource(IndexId);

    /// <summary>0 yes, 1 and 2 the stores are full, 3 too early, 4 there is nothing to collect here.</summary>
    public int CheckCanCollect(int IndexId) => ResourceBuildingSys.GetInstance().CheckCanCollect(IndexId);

    /// <summary>Tells the player why nothing could be collected.</summary>
    /// <param name="ShowType3">Also that it is too early.</param>
    public void ShowResourceCollectInfo(int ret, ResourceType ResType, bool ShowType3)
    {
        const int moreIn = 670205;
        var text = ret switch
        {
            1 => Text(150001),
            2 => Text(150003),
            3 when ShowType3 => $"{Text(150006)} {Text(moreIn, UITools.GetInstance().FormateTime2(Math.Max(1, ResourceBuildingSys.GetInstance().GetRest(ResType)), false))}",
            _ => "",
        };
        if (text != "")
        {
            Toast(text);
        }
    }

    public void SetResourcePosition(ResourceType ResType, Vector2 Pos, Transform tr) => ResourcePosition[ResType] = new(Pos, tr);

    /// <summary>Resources fly from the building to their place in the resource bar.</summary>
    public void PlayeCollectAction(int IndexId, ResourceType ResType, int Num)
    {
        if (ResourcePosition.TryGetValue(ResType, out var place))
        {
            _MapView.Tell(view => view.SuppliesAnim(IndexId, Num, (int)ResType, place.Pos, place.tr));
        }
    }

    public void ShowPlayerData() => Post(SysMessageTypes.SMT_ShowPlayerResource);
}
