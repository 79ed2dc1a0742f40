using ArenaMsg;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design tables of raids, the showdown and the Peak Arena. The code also calls a tier a class.</summary>
public sealed partial class ArenaInfoMgr
{
    private const int _hoursADay = 24;

    /// <summary>The season, tiers and rewards of the showdown.</summary>
    public ArenaInfo _ArenaInfo
    {
        get => field ??= SchemeTable.Read<ArenaInfo>();
        set;
    }

    /// <summary>The opponents in the showdown that the game itself provides.</summary>
    public ArenaRobInfoList _ArenaRobInfoList
    {
        get => field ??= SchemeTable.Read<ArenaRobInfoList>();
        set;
    }

    public PeakArenaInfo _PeakArenaInfo
    {
        get => field ??= SchemeTable.Read<PeakArenaInfo>();
        set;
    }

    /// <summary>The season, tiers and rewards of the Sky Arena, in which players raid islands.</summary>
    public PlunderArenaInfo _PlunderArenaInfo
    {
        get => field ??= SchemeTable.Read<PlunderArenaInfo>();
        set;
    }

    /// <summary>The rules of the showdown.</summary>
    public ArenaBaseInfo ArenaBaseInfo => _ArenaInfo.BaseInfo;

    // The tiers of an arena from the lowest to the highest, with their points.
    private ArenaLadder Peak => field ??= new(_PeakArenaInfo);

    private ArenaLadder Plunder => field ??= new(_PlunderArenaInfo);

    /// <summary>Returns an opponent in the showdown that the game itself provides; null for an unknown id.</summary>
    public ArenaRobInfo? GetArenaRobInfo(int Id) => _ArenaRobInfoList._List.GetValueOrDefault(Id);

    /// <summary>Returns the daily rewards of the showdown for each range of ranks.</summary>
    public List<ArenaRankInfo> GetArenaRankInfoList() => _ArenaInfo.ArenaRankInfoList;

    /// <param name="ClassId">Index of the tier, starting at 0.</param>
    public PeakArenaClassInfo GetPeakArenaClassInfo(int ClassId) => _PeakArenaInfo.PeekArenaClassInfoList[ClassId];

    /// <param name="ClassId">Index of the tier, starting at 0.</param>
    public PlunderArenaClassInfo GetPlunderArenaClassInfo(int ClassId) => _PlunderArenaInfo.aPlunderArenaClassInfoList[ClassId];

    public int GetPeakArenaClassInfoCount() => _PeakArenaInfo.PeekArenaClassInfoList.Count;

    public int GetPlunderArenaClassInfoCount() => _PlunderArenaInfo.aPlunderArenaClassInfoList.Count;

    /// <summary>Returns the tier and the step for a number of points, both as indexes starting at 0.</summary>
    public ClassInfo GetPeakArenaClassId(int Point) => TierOf(Peak, Point);

    /// <summary>Returns the tier and the step for a number of points, both as indexes starting at 0.</summary>
    public ClassInfo GetPlunderArenaClassId(int Point) => TierOf(Plunder, Point);

    private static ClassInfo TierOf(ArenaLadder ladder, int points)
    {
        var (classId, subId) = ladder.StepOf(points) is { } step ? ArenaLadder.Split(step.Grade) : default; // a grade combines tier and step
        return new ClassInfo { ClassId = classId, SubId = subId };
    }

    /// <summary>Returns the name of a tier; an empty text for the showdown, whose tiers have no names.</summary>
    public string GetTextByClassId(int classId, EM_ARENA_TYPE arenaType) => arenaType switch
    {
        EM_ARENA_TYPE.EArenaPeak => Text(GetPeakArenaClassInfo(classId).Name),
        EM_ARENA_TYPE.EArenaPlunder => Text(GetPlunderArenaClassInfo(classId).Name),
        _ => "",
    };

    /// <summary>
    /// Returns the seconds until double points in the Peak Arena end. At other times, returns a negative number: minus the seconds until double points
    /// begin.
    /// </summary>
    public int GetDoublePointTime()
    {
        var hours = _PeakArenaInfo.aPeakArenaBaseInfo.DoublePointList;
        var now = SysMgr.GetInstance().ServerTime_Second;
        var hour = (int)(now / SysMgr.SecondsAnHour % _hoursADay);
        var elapsedSeconds = (int)(now % SysMgr.SecondsAnHour);
        if (hours.Contains((byte)hour))
        {
            return (GetDuration(hour) * SysMgr.SecondsAnHour) - elapsedSeconds;
        }
        var nextHour = hours.Select(start => start > hour ? start : start + _hoursADay).DefaultIfEmpty(_hoursADay).Min();
        return elapsedSeconds - ((nextHour - hour) * SysMgr.SecondsAnHour);
    }

    /// <summary>Returns the number of consecutive hours with double points, beginning with this hour.</summary>
    private int GetDuration(int Hour)
    {
        var hours = _PeakArenaInfo.aPeakArenaBaseInfo.DoublePointList;
        var count = 1;
        while (count < _hoursADay && hours.Contains((byte)((Hour + count) % _hoursADay)))
        {
            count++;
        }
        return count;
    }
}
