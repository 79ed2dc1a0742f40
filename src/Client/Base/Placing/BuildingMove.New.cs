using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>The part about a new building that is being placed. The player can drag it; a tap beside it cancels it.</content>
public sealed partial class BuildingMove
{
    /// <summary>Whether the held building is new, and the player hasn't confirmed or cancelled it yet.</summary>
    private bool createBuilding;

    /// <summary>Whether the player has dragged the new building out of the list, and the server hasn't accepted the building yet.</summary>
    private bool _isDraggedFromList;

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
        SetShowBuildingListBool(isFromList: true); // the list opens again when this building stands
    }

    /// <summary>Sets whether the player is placing a new building.</summary>
    public void SetcreateBuilding(bool isPlacing)
    {
        createBuilding = isPlacing;
        if (isPlacing)
        {
            _isDraggedFromList = false; // still true if the building before this one was refused
        }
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
