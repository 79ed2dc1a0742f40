using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>
/// The part about new buildings. The player chooses one in the list, with a tap or by dragging it onto the island. <see cref="MapView.CreateBuilding"/> shows
/// it, and it is requested from the server at once. When the server has accepted it, <see cref="LiftNew"/> lifts it, so that the player can move it.
/// </content>
public sealed partial class BuildingMove
{
    /// <summary>Whether there is a new building that wasn't requested from the server yet. Until then, the player could still cancel it.</summary>
    private bool createBuilding;

    /// <summary>Whether the player drags the new building out of the list, while the server hasn't accepted the building yet.</summary>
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

    protected override void OnDragEnded(MapGridData record, bool isFitting)
    {
        if (createBuilding)
        {
            _messages.Send_CreateMoveBuilding_Msg(record.buildingID, record.posX, record.posY, isFitting);
        }
    }

    /// <summary>Cancels the new building, if the player taps beside it before it is requested.</summary>
    protected override void OnTappedBeside()
    {
        _messages.Send_UnCreateBuilding_Msg();
        SelfSceneController.GetInstance().ConfirmBuilding(CreateBool: false); // false: removes the building instead of building it
    }
}
