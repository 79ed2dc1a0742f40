namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet. Methods without the name of an arena are for the showdown.</content>
public sealed partial class ArenaInfoMgr
{
    /// <param name="ClassId">Index of the tier, from 0. The tier must exist.</param>
    public ArenaClassInfo GetArenaClassInfo(int ClassId) => _ArenaInfo.ArenaClassInfoList[ClassId];

    /// <param name="ServerClassId">Tier and step in one number, as the server sends them.</param>
    public ArenaSubClassInfo GetArenaSubClassInfo(int ServerClassId)
    {
        var (classId, subId) = ArenaLadder.Split(ServerClassId);
        return GetArenaClassInfo(classId).SubList[subId];
    }

    /// <summary>Returns the rewards for all steps up to this one, added up by item.</summary>
    /// <param name="ClassId">Index of the tier, from 0.</param>
    /// <param name="SubId">Index of the step in the tier, from 0.</param>
    public List<ArenaRewardInfo> GetAllReward(int ClassId, int SubId) => Showdown.GetAllReward(ClassId, SubId);

    /// <summary>Returns the rewards for all steps up to this one, added up by item.</summary>
    /// <param name="ServerClassId">Tier and step in one number, as the server sends them.</param>
    public List<ArenaRewardInfo> GetAllReward(int ServerClassId) => GetAllReward(Showdown, ServerClassId);

    /// <inheritdoc cref="GetAllReward(int, int)"/>
    public List<ArenaRewardInfo> GetAllReward_PeakArena(int ClassId, int SubId) => Peak.GetAllReward(ClassId, SubId);

    /// <inheritdoc cref="GetAllReward(int)"/>
    public List<ArenaRewardInfo> GetAllReward_PeakArena(int ServerClassId) => GetAllReward(Peak, ServerClassId);

    /// <inheritdoc cref="GetAllReward(int, int)"/>
    public List<ArenaRewardInfo> GetAllReward_PlunderArena(int ClassId, int SubId) => Plunder.GetAllReward(ClassId, SubId);

    /// <inheritdoc cref="GetAllReward(int)"/>
    public List<ArenaRewardInfo> GetAllReward_PlunderArena(int ServerClassId) => GetAllReward(Plunder, ServerClassId);

    /// <summary>Returns the tier and the step for a number of arena points.</summary>
    public ClassInfo GetClassId(int Point) => TierOf(Showdown, Point);

    private static List<ArenaRewardInfo> GetAllReward(ArenaLadder ladder, int grade)
    {
        var (classId, subId) = ArenaLadder.Split(grade);
        return ladder.GetAllReward(classId, subId);
    }

    private ArenaLadder Showdown => field ??= new(_ArenaInfo);
}
