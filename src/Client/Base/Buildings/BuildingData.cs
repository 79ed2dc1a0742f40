namespace Vantor.Sys.Building.Data;

/// <summary>A building that stands, and the countdown of its next step.</summary>
public partial class BuildingData
{
    /// <summary>The building's own id, given by the server.</summary>
    public int IndexId;

    /// <summary>Its row in the building table.</summary>
    public int BuildingId;

    /// <summary>From 0; -1 while it is being built for the first time.</summary>
    public short Level;

    /// <summary>A <see cref="BuildingStatus"/>. Buildings of the player's own base leave it at none.</summary>
    public short Status;

    public ushort PosX;
    public ushort PosY;

    /// <summary>Seconds that the next step takes.</summary>
    public int Duration;

    public BuildingInfo? aInfo;

    /// <summary>The server's millisecond at which the step ends, so that it also runs while the game sleeps; 0 for none.</summary>
    private ulong _EndTime;

    /// <summary>
    /// Whole seconds until the step is done; 0 when nothing is being done. Reading it when the time is up ends the step.
    /// </summary>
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

    /// <summary>The same for whoever only wants to know: the countdown itself ends the step, once a second.</summary>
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
