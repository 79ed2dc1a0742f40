using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>The part about a new building that is being placed. The player can drag it; a tap beside it cancels it.</content>
public sealed partial class BuildingMove
{
    /// <summary>Whether the held building is new, and the player hasn't confirmed or cancelled it yet.</summary>
    private bool createBuilding;

    /// <summary>Whether the touch that has chosen the new building in the list still drags it.</summary>
    private bool _isDraggedFromList;

    /// <summary>Call this when the player drags a new building out of the list. Once the building stands, the same touch drags it on.</summary>
    public void BeginDragFromList() => _isDraggedFromList = true;

    /// <summary>Lifts a new building, so that the player can move it at once.</summary>
    public void LiftNew(MapGridData building)
    {
        buildingErrorMove(building, lian: true); // despite its name, selects and lifts the building
        if (_isDraggedFromList)
        {
            DragFromAnywhere();
        }
        _isDraggedFromList = false;
        SetShowBuildingListBool(isFromList: true); // the list opens again when this building stands
    }

    /// <summary>Sets whether the player is placing a new building.</summary>
    public void SetcreateBuilding(bool isPlacing)
    {
        createBuilding = isPlacing;
        _isDraggedFromList &= !isPlacing; // a refused building may have left it true
    }

    public override bool GetcreateBuilding() => createBuilding;

    protected override void OnDragEnded(MapGridData record, bool isFitting)
    {
        if (createBuilding)
        {
            _messages.Send_CreateMoveBuilding_Msg(record.buildingID, record.posX, record.posY, isFitting);
        }
    }

    /// <summary>Cancels the new building.</summary>
    protected override void OnTappedBeside()
    {
        _messages.Send_UnCreateBuilding_Msg();
        SelfSceneController.GetInstance().ConfirmBuilding(CreateBool: false); // false: removes the building instead of building it
    }
}
