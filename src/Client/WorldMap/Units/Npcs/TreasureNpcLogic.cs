using AccountMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>The logic of a treasure island. When its treasure can't be opened any more, or the island has to disappear, requests its new state until the server reports it.</summary>
public sealed class TreasureNpcLogic : UnitLogic
{
    public override void OnUpdate(float deltaTime)
    {
        if (Time.FrameCount % 10 != 0 || data is not TreasureNpcData treasure)
        {
            return;
        }
        // In the state TsLock, the player can still dig for the treasure.
        var change = treasure switch
        {
            { ts_status: TREASURE_STATUS.TsLock, disableLeftTime: 0 } => "宝藏岛屿ID:{0} 剩余时间为0 自动禁用", // "The time of the treasure island is over, so it is disabled."
            { ts_status: TREASURE_STATUS.TsDisable, destroyLeftTime: 0 } => "宝藏岛屿ID:{0} 剩余时间为0 自动销毁", // "The time of the treasure island is over, so it is removed."
            _ => null,
        };
        if (change != null)
        {
            WorldMapSystem.LogWarning(change, treasure.id);
            MainMapSys.GetInstance().RequestRefreshTreasure();
        }
    }
}
