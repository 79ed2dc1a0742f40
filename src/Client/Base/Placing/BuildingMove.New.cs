using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>A new building that looks for its place can be dragged. A tap beside it gives it up.</content>
public sealed partial class BuildingMove
{
    private bool createBuilding;
    private bool _isDrawnOut;

    /// <summary>The player drags a new building out of the list: once it stands, his touch goes on with it.</summary>
    public void DrawOut() => _isDrawnOut = true;

    /// <summary>A new building stands, and can be moved at once.</summary>
    public void TakeNew(MapGridData building)
    {
        buildingErrorMove(building, true);
        if (_isDrawnOut)
        {
            Seize();
        }
        _isDrawnOut = false;
        SetShowBuildingListBool(true);
    }

    public void SetcreateBuilding(bool isPlacing)
    {
        createBuilding = isPlacing;
        _isDrawnOut &= !isPlacing; // an earlier one may have been refused
    }

    public override bool GetcreateBuilding() => createBuilding;

    protected override void OnLetGo(MapGridData record, bool isFitting)
    {
        if (createBuilding)
        {
            _messages.Send_CreateMoveBuilding_Msg(record.buildingID, record.posX, record.posY, isFitting);
        }
    }

    protected override void OnTappedAside()
    {
        _messages.Send_UnCreateBuilding_Msg();
        SelfSceneController.GetInstance().ConfirmBuilding(false);
    }
}
