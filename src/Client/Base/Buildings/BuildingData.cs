namespace Vantor.Sys.Building.Data;

/// <summary>A building of an island, with the countdown of its construction or upgrade.</summary>
public partial class BuildingData
{
    /// <summary>The building's own id, given by the server.</summary>
    public int IndexId;

    /// <summary>The building's kind: the id of its row in the building table.</summary>
    public int BuildingId;

    /// <summary>The level, counted from 0; -1 during the first construction.</summary>
    public short Level;

    /// <summary>A <see cref="BuildingStatus"/>. Not used for the player's own island, where it stays None.</summary>
    public short Status;

    public ushort PosX;
    public ushort PosY;

    /// <summary>Total seconds that the next construction or upgrade takes.</summary>
    public int Duration;

    public BuildingInfo? aInfo;

    /// <summary>When the construction or upgrade ends, in server milliseconds; 0 for none. Time also passes while the game is suspended.</summary>
    private ulong _EndTime;

    /// <summary>Seconds until the construction or upgrade is done, 0 for none. Once the time is up, the next read completes the work.</summary>
    public float EndTime
    {
        get => UpdateEndTime();
        set
        {
            var seconds = (uint)Math.Max(0, value);
            if (seconds == 0)
            {
                Stop();
                return;
            }
            _EndTime = SysMgr.GetInstance().ServerTime_Millisecond + (seconds * 1000UL);
            SysTimer.GetInstance().AddOneSecondTimer(OnTimerEvent);
        }
    }

    /// <summary>Seconds until the construction or upgrade is done, 0 for none. Has no side effects, unlike <see cref="EndTime"/>.</summary>
    public float SecondsLeft => _EndTime <= SysMgr.GetInstance().ServerTime_Millisecond ? 0 : (_EndTime - SysMgr.GetInstance().ServerTime_Millisecond) / 1000f;

    public bool IsCenter => SchemeMgr.singleton.GetBuildingInfoMgr().IsCenterBuilding(BuildingId);

    public float UpdateEndTime()
    {
        if (_EndTime == 0)
        {
            return 0;
        }
        var now = SysMgr.GetInstance().ServerTime_Millisecond;
        if (_EndTime > now)
        {
            return (_EndTime - now) / 1000f;
        }
        Stop();
        if (BuildingSys.GetInstance().GetBuildingData(IndexId) == this)
        {
            SelfSceneController.GetInstance().UpgradeOverCallback(IndexId);
        }
        return 0;
    }

    private void OnTimerEvent(float seconds) => UpdateEndTime();

    private void Stop()
    {
        _EndTime = 0;
        SysTimer.GetInstance().RemoveOneSecondTimer(OnTimerEvent);
    }
}
