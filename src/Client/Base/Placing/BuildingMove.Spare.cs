using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>
/// Ready for use, but never needed at present: lets the player drag or cancel a new building before it is requested from the server. Now, it is
/// requested as soon as it is shown.
/// </content>
public sealed partial class BuildingMove
{
    /// <summary>Requests the new building from the server where the player has dragged it, or removes it if it doesn't fit there.</summary>
    protected override void OnDragEnded(MapGridData record, bool isFitting)
    {
        if (createBuilding)
        {
            _messages.Send_CreateMoveBuilding_Msg(record.buildingID, record.posX, record.posY, isFitting);
        }
    }

    /// <summary>Cancels the new building. Only called while there is one.</summary>
    protected override void OnTappedBeside()
    {
        _messages.Send_UnCreateBuilding_Msg();
        SelfSceneController.GetInstance().ConfirmBuilding(CreateBool: false); // false: removes the building instead of building it
    }
}
