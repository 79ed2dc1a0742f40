using AccountMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>An island with a treasure, for a while. When a time is over, the server is asked once what is now.</summary>
public sealed class TreasureNpcLogic : UnitLogic
{
    /// <summary>The status and its end about which the server has been asked.</summary>
    private (TREASURE_STATUS Status, ulong End) _asked;

    public override void OnUpdate(float deltaTime)
    {
        if (Time.FrameCount % 10 != 0 || data is not TreasureNpcData treasure)
        {
            return;
        }
        if (treasure is { ts_status: TREASURE_STATUS.TsLock, disableLeftTime: 0 })
        {
            Ask(treasure, treasure.disappear_at, "宝藏岛屿ID:{0} 剩余时间为0 自动禁用");
        }
        else if (treasure is { ts_status: TREASURE_STATUS.TsDisable, destroyLeftTime: 0 })
        {
            Ask(treasure, treasure.lock_expire_at, "宝藏岛屿ID:{0} 剩余时间为0 自动销毁");
        }
    }

    private void Ask(TreasureNpcData treasure, ulong end, string why)
    {
        if (_asked != (treasure.ts_status, end))
        {
            _asked = (treasure.ts_status, end);
            WorldMapSystem.LogWarning(why, treasure.id);
            MainMapSys.GetInstance().RequestRefreshTreasure();
        }
    }
}
