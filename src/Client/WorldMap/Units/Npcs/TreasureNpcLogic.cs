using AccountMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>The logic of a treasure island. Requests the island's new state when the treasure can't be opened any more, and when the island has to disappear.</summary>
public sealed class TreasureNpcLogic : UnitLogic
{
    private const int _framesBetweenChecks = 10;

    public override void OnUpdate(float deltaTime)
    {
        if (Time.FrameCount % _framesBetweenChecks != 0 || data is not TreasureNpcData treasure)
        {
            return;
        }
        // In the state TsLock, the treasure can still be opened.
        var logText = treasure switch
        {
            { ts_status: TREASURE_STATUS.TsLock, disableLeftTime: 0 } => "宝藏岛屿ID:{0} 剩余时间为0 自动禁用", // "The time of the treasure island is over, so it is disabled."
            { ts_status: TREASURE_STATUS.TsDisable, destroyLeftTime: 0 } => "宝藏岛屿ID:{0} 剩余时间为0 自动销毁", // "The time of the treasure island is over, so it is removed."
            _ => null,
        };
        if (logText != null)
        {
            WorldMapSystem.LogWarning(logText, treasure.id);
            MainMapSys.GetInstance().RequestRefreshTreasure(); // repeated until the server has sent the new state
        }
    }
}
