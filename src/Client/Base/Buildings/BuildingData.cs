namespace Vantor.Sys.Building.Data;

/// <summary>
/// A building of the player's island or of a guild's territory. On a territory, <see cref="aInfo"/> is null, and the position is only set for new
/// buildings.
/// </summary>
public partial class BuildingData
{
    /// <summary>The building's own id, given by the server.</summary>
    public int IndexId;

    /// <summary>The building's kind: the id of its row in the building table.</summary>
    public int BuildingId;

    /// <summary>The level, counted from 0; -1 during the first construction.</summary>
    public short Level;

    /// <summary>Whether a building on a guild's territory is being built or upgraded: a <see cref="BuildingStatus"/>.</summary>
    public short Status;

    /// <summary>Column of the building's first cell, which is the corner with the smallest coordinates.</summary>
    public ushort PosX;

    /// <summary>Row of the building's first cell.</summary>
    public ushort PosY;

    /// <summary>Total seconds of the construction or upgrade. On the player's island, known before the work begins.</summary>
    public int Duration;

    /// <summary>The values of this kind at this level, from the building table; null if the table has none. At level -1, those of level 0.</summary>
    public BuildingInfo? aInfo;

    /// <summary>When the construction or upgrade ends, in milliseconds of the server clock; 0 for none.</summary>
    private ulong _EndTime;

    /// <summary>
    /// Despite its name, the remaining seconds of the construction or upgrade; 0 for none. Reading it completes the work if its time is up, which sorts the
    /// list of buildings.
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

    /// <summary>Whether this is the core.</summary>
    public bool IsCenter => SchemeMgr.singleton.GetBuildingInfoMgr().IsCenterBuilding(BuildingId);

    /// <summary>Completes the construction or upgrade if its time is up. Returns the remaining seconds.</summary>
    public float UpdateEndTime()
    {
        var now = SysMgr.GetInstance().ServerTime_Millisecond;
        if (_EndTime > now)
        {
            return (_EndTime - now) / 1000f;
        }
        if (_EndTime != 0)
        {
            Stop();
            var isOnPlayersIsland = BuildingSys.GetInstance().GetBuildingData(IndexId) == this; // GuildBuildingSys completes buildings of a guild's territory
            if (isOnPlayersIsland)
            {
                SelfSceneController.GetInstance().UpgradeOverCallback(IndexId);
            }
        }
        return 0;
    }

    private void OnTimerEvent(float seconds) => UpdateEndTime();

    /// <summary>Ends the countdown.</summary>
    private void Stop()
    {
        _EndTime = 0;
        SysTimer.GetInstance().RemoveOneSecondTimer(OnTimerEvent);
    }
}
