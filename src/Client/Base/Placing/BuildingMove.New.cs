using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.UI.Build;

namespace Vantor.Game.Building;

/// <content>
/// The part about new buildings, which the player places in these steps:
/// 1. The player taps a building in the list, or drags it onto the island. <see cref="MapView.CreateBuilding"/> shows it in the free place nearest
///    to the middle of the island, and it is requested from the server at once.
/// 2. When the server has accepted it, <see cref="LiftNew"/> lifts it, so that the player can move it.
/// 3. When the player has put it down, the list opens again for the next building.
/// </content>
public sealed partial class BuildingMove
{
    /// <summary>Whether step 1 is going on. It ends within the same frame, so the player can't do anything in between.</summary>
    private bool createBuilding;

    /// <summary>Whether the player drags the new building out of the list. The touch goes on dragging it in step 2.</summary>
    private bool _isDraggedFromList;

    /// <summary>The value of <see cref="IsPlacingFromList"/>.</summary>
    private bool showBuildingListBool;

    /// <summary>Whether the list may open again in step 3. False while the player does something else instead.</summary>
    private bool isShowList = true;

    /// <summary>The race that the list showed last. The list begins with this race when it opens again.</summary>
    private int lastClick;

    /// <summary>Whether the player still has to put down the new building that was lifted in step 2.</summary>
    private bool IsPlacingFromList => showBuildingListBool;

    /// <summary>Sets whether there is a new building that the game hasn't requested from the server yet.</summary>
    public void SetcreateBuilding(bool isPlacing)
    {
        createBuilding = isPlacing;
        if (isPlacing)
        {
            _isDraggedFromList = false; // still true if the server has refused the building before this one
        }
    }

    public override bool GetcreateBuilding() => createBuilding;

    /// <summary>Called once a new building is on the island, if the player has dragged it out of the list instead of tapping it there.</summary>
    public void BeginDragFromList() => _isDraggedFromList = true;

    /// <summary>Lifts a new building that the server has accepted, so that the player can move it.</summary>
    public void LiftNew(MapGridData building)
    {
        buildingErrorMove(building, lian: true); // selects and lifts the building
        if (_isDraggedFromList)
        {
            DragFromAnywhere(); // moves the building under the finger
        }
        _isDraggedFromList = false;
        SetShowBuildingListBool(isFromList: true);
    }

    /// <summary>Sets whether the held building is a new one from the list.</summary>
    public void SetShowBuildingListBool(bool isFromList) => showBuildingListBool = isFromList;

    /// <summary>Sets whether the list of new buildings may open again when the held building is put down.</summary>
    public void SetisShowList(bool isAllowed) => isShowList = isAllowed;

    /// <summary>
    /// Puts down the held building after a tap beside it. If another building was tapped, lifts that one. After a new building, the list opens instead, except
    /// in the tutorial.
    /// </summary>
    protected override void PutDownFor(SceneObject? next)
    {
        var opensList = IsPlacingFromList && !UIMgr.instance.IsGuideRunning();
        base.PutDownFor(opensList ? null : next);
    }

    /// <summary>Step 3, called when a building was put down: opens the list again if the building came from it, and there are more to place.</summary>
    private void ReopenList()
    {
        var canPlaceNext = IsPlacingFromList && isShowList && !UIMgr.instance.IsGuideRunning() && BuildingSys.GetInstance().GetCityUnBuildCount() > 0;
        showBuildingListBool = false;
        isShowList = true;
        if (canPlaceNext)
        {
            Deselect();
            var list = UIMgr.instance.OpenPanel<BuildingLayListPanel>();
            list.InitLayList(lastClick); // begins with the race that the list showed last
            list.OnLayListPanelCloseEvent += race => lastClick = race;
        }
    }
}
