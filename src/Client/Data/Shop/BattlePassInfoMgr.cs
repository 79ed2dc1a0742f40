namespace Vantor.Data.Scheme.Mgr;

/// <summary>
/// The design tables of passes, which give rewards in steps. The "next" step is the first that the player has not completed, or
/// the last one if all are completed.
/// </summary>
public sealed partial class BattlePassInfoMgr
{
    /// <summary>The passes whose points players get for quests, upgrades and harvested resources.</summary>
    public BattlePassInfoList aInfoList = SchemeTable.Read<BattlePassInfoList>();

    /// <summary>The pass for the best score in raids.</summary>
    public ArenaRankPassInfoList aArenaPassInfoList = SchemeTable.Read<ArenaRankPassInfoList>();

    /// <summary>The pass for victories in the Peak Arena.</summary>
    public TopArenaPassInfoList aTopArenaPassInfoList = SchemeTable.Read<TopArenaPassInfoList>();

    /// <param name="type">The feature of the pass, a FunctionOpenType.</param>
    public BattlePassInfo? GetBattlePassInfo(int type) => aInfoList._List.GetValueOrDefault(type);

    /// <summary>Returns the first step that needs more points than the player has. If there is none, returns the last step.</summary>
    /// <param name="type">The feature of the pass, a FunctionOpenType.</param>
    public BattlePassPointInfo? GetNextPointInfo(int type, int curPoints) =>
        GetBattlePassInfo(type) is { } pass ? Next(pass.PointList, step => step.Point > curPoints) : null;

    /// <summary>Returns the next step of the pass for the best score in raids. If all are completed, returns the last step.</summary>
    /// <param name="curSessionPoints">The player's best score of this season.</param>
    public ArenaRankPassPointInfo? GetNextArenaRankPointInfo(int curSessionPoints) =>
        Next(aArenaPassInfoList._ArenaRankPassInfo.PointList, step => step.ArenaPoint > curSessionPoints);

    /// <summary>
    /// Returns the first step of the Peak Arena's pass that needs more victories, or that opens later in the season. If there is none, returns the last
    /// step.
    /// </summary>
    /// <param name="startTime">Start of the season, in seconds of the server clock.</param>
    public TopArenaPassPointInfo? GetNextTopArenaPointInfo(long startTime, int winCnt)
    {
        var now = SysMgr.Now;
        return Next(aTopArenaPassInfoList._TopArenaPassInfo.PointList, step => winCnt < step.Point || startTime + step.Countdown > now);
    }

    private static T? Next<T>(List<T> steps, Predicate<T> isAhead) where T : class => steps.Find(isAhead) ?? steps.LastOrDefault();
}
