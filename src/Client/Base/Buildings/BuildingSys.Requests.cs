using BuildingMsg;
using ItemMsg;

namespace Vantor.Sys.Building;

/// <content>The part that sends the player's requests. Moving and cancelling take effect at once, everything else when the server has answered.</content>
public sealed partial class BuildingSys
{
    /// <summary>Sent instead of an id for a new building, which gets its id from the server.</summary>
    private const int _newBuildingIndex = -1;
    private const uint _speedUpFlag = 1;

    /// <summary>Remaining seconds of each construction or upgrade that the player has cancelled, by building id, until the server answers.</summary>
    private readonly Dictionary<int, float> _secondsLeftWhenCancelled = [];

    /// <summary>Number of unanswered requests to move a building, by building id.</summary>
    private readonly Dictionary<int, int> _pendingMoves = [];

    /// <param name="Flag">Always 0, because 1 is only for speeding up the work on an existing building.</param>
    public void CreateBuilding(int BuildingId, short PosX, short PosY, int Flag) => SendOnce<MSG_RESP_CREATEBUILD>(
        new MSG_REQUEST_CREATEBUILD { BuildingId = BuildingId, PosX = (ushort)PosX, PosY = (ushort)PosY, IndexId = _newBuildingIndex, Flag = (uint)Flag });

    /// <summary>Starts to upgrade a single building, or finishes the work on it at once. To upgrade with cards, use <see cref="RequestLevelUp"/>.</summary>
    /// <param name="LimitCompletion">Whether to finish the construction or upgrade under way at once, instead of starting an upgrade.</param>
    public void UpgradeBuilding(int IndexId, bool LimitCompletion) => SendOnce<MSG_RESP_CREATEBUILD>(
        new MSG_REQUEST_CREATEBUILD { IndexId = IndexId, Flag = LimitCompletion ? _speedUpFlag : 0 });

    /// <summary>Shortens the construction or upgrade under way with speed-up items.</summary>
    public void UpgradeBuilding(int IndexId, int ItemId, int ItemNum) => SendOnce<MSG_RESP_CREATEBUILD>(
        new MSG_REQUEST_CREATEBUILD { IndexId = IndexId, Flag = _speedUpFlag, ItemData = new ITEM_INFO { ItemId = (uint)ItemId, Count = (uint)ItemNum } });

    /// <summary>Cancels the construction or upgrade under way.</summary>
    public void CancelBuilding(int IndexId)
    {
        if (GetBuildingData(IndexId) is not { EndTime: > 0 and var secondsLeft } building) // EndTime is the time left
        {
            return;
        }
        _secondsLeftWhenCancelled[IndexId] = secondsLeft;
        building.EndTime = 0;
        SelfSceneController.GetInstance().CancelCreateBuilding_Callback(building);
        Send(new MSG_REQUEST_CANCELBUILD { IndexId = IndexId });
    }

    public void MoveBuilding(int BuildingServerId, short PosX, short PosY)
    {
        _pendingMoves[BuildingServerId] = _pendingMoves.GetValueOrDefault(BuildingServerId) + 1;
        Send(new MSG_REQUEST_MOVEBUILD { IndexId = BuildingServerId, PosX = (ushort)PosX, PosY = (ushort)PosY });
    }

    public void DeleteBuilding(int IndexId) => SendOnce<MSG_RESP_DELETEBUILD>(new MSG_REQUEST_DELETEBUILD { IndexId = IndexId });

    /// <summary>Turns a building into one of another kind, such as another look of the core.</summary>
    public void ChangeBuilding(int IndexId, int NewBuildingId) =>
        SendOnce<MSG_RESP_CHANGEBUILD>(new MSG_REQUEST_CHANGEBUILD { IndexId = IndexId, ChangeId = NewBuildingId });

    /// <summary>Upgrades all buildings of a kind by one level. The player pays with building cards and gold.</summary>
    public void RequestLevelUp(int BuildingId) => SendOnce<MSG_RESP_BUILD_LEVEL_UP>(new MSG_REQUEST_BUILD_LEVEL_UP { Id = BuildingId });
}
