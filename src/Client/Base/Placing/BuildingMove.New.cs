using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.UI.Build;

namespace Vantor.Game.Building;

/// <content>
/// The part about new buildings, which the player places in these steps:
/// 1. The player clicks a building in the list, or drags it onto the island. <see cref="MapView.CreateBuilding"/> shows it in the free place nearest
///    to the middle of the island, and it is requested from the server at once.
/// 2. When the server has accepted it, <see cref="LiftNew"/> lifts it, so that the player can move it.
/// 3. When the player has put it down, the list opens again for the next building.
/// </content>
public sealed partial class BuildingMove
{
    /// <summary>Whether there is a new building that the game hasn't requested from the server yet. The request follows within the same frame.</summary>
    private bool createBuilding;

    /// <summary>Whether the player drags the new building out of the list.</summary>
    private bool _isDraggedFromList;

    /// <summary>The value of <see cref="IsHeldBuildingNew"/>. If true, the list of buildings opens again when the building is put down.</summary>
    private bool showBuildingListBool;

    /// <summary>Whether the list may open again in step 3. False if the player goes on with something else.</summary>
    private bool isShowList = true;

    /// <summary>The race, such as grove or stone, whose buildings the list has shown last; 0 for all races.</summary>
    private int lastClick;

    /// <summary>Whether the player holds the new building that was lifted in step 2.</summary>
    private bool IsHeldBuildingNew => showBuildingListBool;

    /// <summary>Sets whether there is a new building that the game hasn't requested from the server yet.</summary>
    public void SetcreateBuilding(bool isPlacing)
    {
        createBuilding = isPlacing;
        if (isPlacing)
        {
            _isDraggedFromList = false; // can still be true from an earlier building that the server has refused
        }
    }

    public override bool GetcreateBuilding() => createBuilding;

    /// <summary>Called when the player has dragged a new building out of the list, after it has appeared on the island.</summary>
    public void BeginDragFromList() => _isDraggedFromList = true;

    /// <summary>Lifts a new building that the server has accepted, unless the player has lifted another building since the request.</summary>
    public void LiftNew(MapGridData building)
    {
        var heldNothing = !IsHeld;
        buildingErrorMove(building, mayLift: true); // selects and lifts the building
        if (heldNothing && IsHeld) // the new building was lifted
        {
            if (_isDraggedFromList)
            {
                MoveToFingerAndDrag();
            }
            SetShowBuildingListBool(isNew: true);
        }
        _isDraggedFromList = false;
    }

    /// <summary>Sets whether the held building is a new one.</summary>
    public void SetShowBuildingListBool(bool isNew) => showBuildingListBool = isNew;

    /// <summary>Sets whether the list of new buildings may open again when the held building is put down.</summary>
    public void SetisShowList(bool isAllowed) => isShowList = isAllowed;

    /// <summary>
    /// Puts down the held building after a tap beside it. If another building was tapped, lifts that one, unless the list of new buildings may open instead.
    /// </summary>
    protected override void PutDownAfterTap(SceneObject? tapped)
    {
        var mayOpenList = IsHeldBuildingNew && !UIMgr.instance.IsGuideRunning();
        base.PutDownAfterTap(mayOpenList ? null : tapped);
    }

    /// <summary>Step 3: opens the list again if the building was new, and the core's level allows more.</summary>
    private void ReopenList()
    {
        var canPlaceNext = IsHeldBuildingNew && isShowList && !UIMgr.instance.IsGuideRunning() && BuildingSys.GetInstance().GetCityUnBuildCount() > 0;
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
