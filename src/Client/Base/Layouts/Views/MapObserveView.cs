using Vantor.Controller.Sound;

namespace Vantor.Game.Map;

/// <summary>The view of another player's island: a component of the main camera.</summary>
public sealed class MapObserveView : LayoutGridView
{
    private static readonly Vector3 _firstCameraPosition = new(-10, 72, -10);

    /// <summary>The selected building; null for none. In other views, this name means the building that is being placed.</summary>
    private SceneObject? newGridbuildingCreate;

    /// <summary>The building that was touched last.</summary>
    private SceneObject? oldGameobj;

    /// <summary>Whether the current touch began on a control.</summary>
    private bool IsTouchUI;

    /// <summary>Whether the current touch began on a building.</summary>
    private bool IsOneSelect;

    protected override SceneObject? SelectedBuilding => newGridbuildingCreate;

    public static MapObserveView GetInstance() => Camera.Main!.Owner.GetOrAddComponent<MapObserveView>();

    /// <summary>Opens the view. The island's buildings are added afterwards.</summary>
    /// <param name="MapID">Id of the landscape around the island, in MapRes.json.</param>
    public void MapInit(int MapID)
    {
        Log.Info("OpenScene");
        Open(MapID, "MapLookPanel", _firstCameraPosition);
        cameraMoveClass.OverLoading(); // opens the clouds that cover the screen
    }

    public void HideBuildings()
    {
        if (mapObj != null)
        {
            mapObj.SetActive(false);
        }
    }

    public void CloseMap()
    {
        Log.Info("CloseMap");
        Close();
    }

    protected override void FollowTouches()
    {
        var touch = UserInput.GetInstance();
        if (touch.mouseDown())
        {
            IsTouchUI = cameraMoveClass.GetTouchUI();
            if (!IsTouchUI)
            {
                cameraMoveClass.SetIsSelect(true); // the touch may become a tap; a drag of the camera sets this to false
                RememberPressed(Fingertip.FindBuilding(mainCamera));
            }
        }
        if (!touch.mouseUp() || IsTouchUI || !cameraMoveClass.GetIsSelect())
        {
            return; // no tap: the finger is still on the screen, began on a control, or has moved the camera
        }
        var lastTouched = oldGameobj;
        var hasTouchBegunOnBuilding = IsOneSelect;
        if (lastTouched != null && Fingertip.FindBuilding(mainCamera) == lastTouched)
        {
            SelectBuilding(lastTouched);
        }
        else if (!hasTouchBegunOnBuilding)
        {
            EndSelection();
        }
    }

    /// <summary>Remembers the touched building. If another building was touched before, hides its frame.</summary>
    private void RememberPressed(SceneObject? building)
    {
        IsOneSelect = building != null;
        if (building != null && building != oldGameobj)
        {
            Buildings.ResetDic(); // hides the frame
            oldGameobj = building;
        }
    }

    private void SelectBuilding(SceneObject building)
    {
        if (GetBuildingCopy(building) is { } chosen)
        {
            newGridbuildingCreate = building;
            Buildings.GetClikeBuilding(building, isAuto: false); // shows a frame that stays attached to the building
            SoundController.singleton.ClickBuilding(chosen.buildingID);
            SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_MapObserve_Selected, 0, chosen.ToMessage());
            SoundController.singleton.ClickBuilding(chosen.buildingID); // played twice, so that it is louder than on the player's island
        }
    }

    private void EndSelection()
    {
        if (SelectedBuilding != null)
        {
            SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_MapObserve_UnCheck, 0, GetBuildingCopy(SelectedBuilding)?.SeverID);
            newGridbuildingCreate = null;
            Buildings.ResetDic();
        }
    }
}
