using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.UI.Build;

namespace Vantor.Game.Building;

/// <content>
/// The part about new buildings, which the player places in these steps:
/// 1. The player taps a building in the list, or drags it onto the island. <see cref="MapView.CreateBuilding"/> shows it in the nearest free place, and
///    it is requested from the server at once.
/// 2. When the server has accepted it, <see cref="LiftNew"/> lifts it, so that the player can move it.
/// 3. When the player has put it down, the list opens again for the next building.
/// </content>
public sealed partial class BuildingMove
{
    /// <summary>Whether step 1 is going on: a new building is shown, but wasn't requested yet. False again before the next frame.</summary>
    private bool createBuilding;

    /// <summary>Whether the player drags the new building out of the list, while the server hasn't accepted the building yet.</summary>
    private bool _isDraggedFromList;

    /// <summary>The value of <see cref="IsPlacingFromList"/>.</summary>
    private bool showBuildingListBool;

    /// <summary>Whether the list may open again in step 3. Set to false when the player does something else instead.</summary>
    private bool isShowList = true;

    /// <summary>The race that the list showed last. The list begins with this race when it opens again.</summary>
    private int lastClick;

    /// <summary>Whether step 2 has begun, and the player hasn't put down the new building yet.</summary>
    private bool IsPlacingFromList => showBuildingListBool;

    /// <summary>Sets whether there is a new building that wasn't requested from the server yet.</summary>
    public void SetcreateBuilding(bool isPlacing)
    {
        createBuilding = isPlacing;
        if (isPlacing)
        {
            _isDraggedFromList = false; // still true if the building before this one was refused
        }
    }

    public override bool GetcreateBuilding() => createBuilding;

    /// <summary>
    /// Lets the touch that drags a new building out of the list continue to drag it, as soon as the server has accepted the building. Call this after
    /// <see cref="SetcreateBuilding"/>.
    /// </summary>
    public void BeginDragFromList() => _isDraggedFromList = true;

    /// <summary>Lifts a new building that the server has accepted, so that the player can move it at once.</summary>
    public void LiftNew(MapGridData building)
    {
        buildingErrorMove(building, lian: true); // selects and lifts the building
        if (_isDraggedFromList)
        {
            DragFromAnywhere();
        }
        _isDraggedFromList = false;
        SetShowBuildingListBool(isFromList: true);
    }

    /// <summary>Sets whether the player is placing a building from the list.</summary>
    public void SetShowBuildingListBool(bool isFromList) => showBuildingListBool = isFromList;

    /// <summary>Sets whether the list of new buildings may open again when the held building is put down.</summary>
    public void SetisShowList(bool isAllowed) => isShowList = isAllowed;

    /// <summary>Puts down the held building. After a new one, the list opens instead of lifting the tapped one, except in the tutorial.</summary>
    protected override void PutDownFor(SceneObject? next) => base.PutDownFor(IsPlacingFromList && !UIMgr.instance.IsGuideRunning() ? null : next);

    /// <summary>Opens the list again if the building that was put down came from it, and there are more to place. Not in the tutorial.</summary>
    private void ReopenList()
    {
        var canPlaceNext = IsPlacingFromList && isShowList && !UIMgr.instance.IsGuideRunning() && BuildingSys.GetInstance().GetCityUnBuildCount() > 0;
        showBuildingListBool = false;
        isShowList = true;
        if (canPlaceNext)
        {
            Deselect();
            var list = UIMgr.instance.OpenPanel<BuildingLayListPanel>();
            list.InitLayList(lastClick);
            list.OnLayListPanelCloseEvent += race => lastClick = race;
        }
    }
}
