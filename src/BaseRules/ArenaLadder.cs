namespace Vantor.Data.Scheme.Info;

/// <summary>The tiers of an arena, starting with the lowest. Each tier has steps, and each step covers a range of points.</summary>
public sealed partial class ArenaLadder
{
    /// <summary>A grade identifies a step: the number of the tier times this factor, plus the number of the step. 203 is the third step of tier 2.</summary>
    private const int _tierFactor = 100;

    private readonly Step[][] _tiers;

    public ArenaLadder(ArenaInfo showdown) => _tiers = AddGrades(showdown.ArenaClassInfoList.Select(static info =>
        info.SubList.Select(static step => new Step(step.MinFra, step.MaxFra, step.AreaRewardInfoList))));

    // Raids and the Peak Arena have two lists called AreaRewardInfoList: the steps of a tier, and the rewards of a step.
    public ArenaLadder(PlunderArenaInfo raids) => _tiers = AddGrades(raids.aPlunderArenaClassInfoList.Select(static info =>
        info.AreaRewardInfoList.Select(static step => new Step(step.MinFra, step.MaxFra, step.AreaRewardInfoList))));

    public ArenaLadder(PeakArenaInfo peak) => _tiers = AddGrades(peak.PeekArenaClassInfoList.Select(static info =>
        info.AreaRewardInfoList.Select(static step => new Step(step.MinFra, step.MaxFra, step.AreaRewardInfoList))));

    public IEnumerable<Step> Steps => _tiers.SelectMany(static steps => steps);

    /// <summary>Returns the indexes of tier and step for a grade, both starting at 0.</summary>
    public static (int ClassId, int SubId) Split(int grade) => ((grade / _tierFactor) - 1, (grade % _tierFactor) - 1);

    /// <summary>Returns the number of the tier in a grade, starting at 1.</summary>
    public static int TierOf(int grade) => grade / _tierFactor;

    /// <summary>
    /// Returns the step whose range contains the points. For points above all ranges, returns the last step.
    /// For all other points outside the ranges, returns the first step, or null if the arena has no steps.
    /// </summary>
    public Step? StepOf(int points)
    {
        if (Steps.LastOrDefault() is { } last && points >= last.MaxFra)
        {
            return last;
        }
        return Steps.FirstOrDefault(step => step.MinFra <= points && points <= step.MaxFra) ?? Steps.FirstOrDefault();
    }

    private static Step[][] AddGrades(IEnumerable<IEnumerable<Step>> classes) =>
        [.. classes.Select(static (steps, classId) => steps.Select((step, subId) => step with { Grade = ((classId + 1) * _tierFactor) + subId + 1 }).ToArray())];

    /// <summary>A step of a tier.</summary>
    /// <param name="MinFra">Lowest number of points in the step.</param>
    /// <param name="MaxFra">Highest number of points in the step.</param>
    public sealed record Step(int MinFra, int MaxFra, List<ArenaRewardInfo> Rewards)
    {
        /// <summary>The number by which servers identify the step: 203 is the third step of tier 2.</summary>
        public int Grade { get; init; }

        /// <summary>The entries of <see cref="Rewards"/>, as records that can be given to a player.</summary>
        public IEnumerable<QuestReward> Reward => Rewards.Select(static reward => new QuestReward { ItemId = reward.ItemId, Num = reward.ItemNum });
    }
}
