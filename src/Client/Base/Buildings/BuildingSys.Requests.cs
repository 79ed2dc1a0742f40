using BuildingMsg;
using ItemMsg;

namespace Vantor.Sys.Building;

/// <summary>What the player asks of the server. Nothing changes here until it has answered, but for a step that he gives up.</summary>
public sealed partial class BuildingSys
{
    private const int _new = -1;
    private const uint _speedUp = 1;

    /// <summary>Seconds that were left of the steps whose cancelling isn't answered yet, by building.</summary>
    private readonly Dictionary<int, float> _cancelled = [];

    /// <summary>How many moves of a building aren't answered yet.</summary>
    private readonly Dictionary<int, int> _moves = [];

    public void CreateBuilding(int BuildingId, short PosX, short PosY, int Flag) => SendOnce<MSG_RESP_CREATEBUILD>(
        new MSG_REQUEST_CREATEBUILD { BuildingId = BuildingId, PosX = (ushort)PosX, PosY = (ushort)PosY, IndexId = _new, Flag = (uint)Flag });

    /// <param name="LimitCompletion">Ends the step under way, instead of beginning one.</param>
    public void UpgradeBuilding(int IndexId, bool LimitCompletion) => SendOnce<MSG_RESP_CREATEBUILD>(
        new MSG_REQUEST_CREATEBUILD { IndexId = IndexId, Flag = LimitCompletion ? _speedUp : 0 });

    /// <summary>Shortens the step under way by items.</summary>
    public void UpgradeBuilding(int IndexId, int ItemId, int ItemNum) => Send(
        new MSG_REQUEST_CREATEBUILD { IndexId = IndexId, Flag = _speedUp, ItemData = new ITEM_INFO { ItemId = (uint)ItemId, Count = (uint)ItemNum } });

    /// <summary>Gives up the step under way.</summary>
    public void CancelBuilding(int IndexId)
    {
        if (GetBuildingData(IndexId) is not { EndTime: > 0 and var left } building)
        {
            return;
        }
        _cancelled[IndexId] = left;
        building.EndTime = 0;
        SelfSceneController.GetInstance().CancelCreateBuilding_Callback(building);
        Send(new MSG_REQUEST_CANCELBUILD { IndexId = IndexId });
    }

    public void MoveBuilding(int BuildingServerId, short PosX, short PosY)
    {
        _moves[BuildingServerId] = _moves.GetValueOrDefault(BuildingServerId) + 1;
        Send(new MSG_REQUEST_MOVEBUILD { IndexId = BuildingServerId, PosX = (ushort)PosX, PosY = (ushort)PosY });
    }

    public void DeleteBuilding(int IndexId) => Send(new MSG_REQUEST_DELETEBUILD { IndexId = IndexId });

    public void ChangeBuilding(int IndexId, int NewBuildingId) =>
        SendOnce<MSG_RESP_CHANGEBUILD>(new MSG_REQUEST_CHANGEBUILD { IndexId = IndexId, ChangeId = NewBuildingId });

    /// <summary>Opens or closes a building to heroes.</summary>
    public void RequestSetHeroBaseStatus(uint IndexId, uint Status) =>
        Send(new MSG_REQUEST_UPDATE_HEROBASE_STATE { IndexId = IndexId, State = Status });

    /// <summary>Raises a kind, and with it all its buildings.</summary>
    public void RequestLevelUp(int BuildingId) => SendOnce<MSG_RESP_BUILD_LEVEL_UP>(new MSG_REQUEST_BUILD_LEVEL_UP { Id = BuildingId });
}
