using AccountMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>An island with a treasure, for a while. When a time is over, the server is asked once what is now.</summary>
public sealed class TreasureNpcLogic : UnitLogic
{
    /// <summary>For which status the server has been asked.</summary>
    private TREASURE_STATUS? _asked;

    public override void OnUpdate(float deltaTime)
    {
        if (Time.FrameCount % 10 != 0 || data is not TreasureNpcData treasure || treasure.ts_status == _asked)
        {
            return;
        }
        _asked = null;
        if (treasure is { ts_status: TREASURE_STATUS.TsLock, disableLeftTime: 0 })
        {
            Ask(treasure, "宝藏岛屿ID:{0} 剩余时间为0 自动禁用");
        }
        else if (treasure is { ts_status: TREASURE_STATUS.TsDisable, destroyLeftTime: 0 })
        {
            Ask(treasure, "宝藏岛屿ID:{0} 剩余时间为0 自动销毁");
        }
    }

    private void Ask(TreasureNpcData treasure, string why)
    {
        WorldMapSystem.LogWarning(why, treasure.id);
        _asked = treasure.ts_status;
        MainMapSys.GetInstance().RequestRefreshTreasure();
    }
}
