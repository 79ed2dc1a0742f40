using AccountMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>An island with a treasure, for a while. When a time is over, the server is asked what is now, again and again until it tells something else.</summary>
public sealed class TreasureNpcLogic : UnitLogic
{
    public override void OnUpdate(float deltaTime)
    {
        if (Time.FrameCount % 10 != 0 || data is not TreasureNpcData treasure)
        {
            return;
        }
        var change = treasure switch
        {
            { ts_status: TREASURE_STATUS.TsLock, disableLeftTime: 0 } => "宝藏岛屿ID:{0} 剩余时间为0 自动禁用",
            { ts_status: TREASURE_STATUS.TsDisable, destroyLeftTime: 0 } => "宝藏岛屿ID:{0} 剩余时间为0 自动销毁",
            _ => null,
        };
        if (change != null)
        {
            WorldMapSystem.LogWarning(change, treasure.id);
            MainMapSys.GetInstance().RequestRefreshTreasure();
        }
    }
}
