namespace Vantor.Data.Scheme.Info;

/// <summary>The classes of an arena, starting with the lowest. Each class has steps, and each step covers a range of points.</summary>
public sealed class ArenaLadder
{
    /// <summary>Factor of the class in a grade, the number by which servers identify a step: 203 is the third step of the second class.</summary>
    private const int _classKey = 100;

    private readonly Step[][] _classes;

    public ArenaLadder(ArenaInfo showdown) => _classes = Number(showdown.ArenaClassInfoList.Select(static info =>
        info.SubList.Select(static step => new Step(step.MinFra, step.MaxFra, step.AreaRewardInfoList))));

    public ArenaLadder(PlunderArenaInfo raids) => _classes = Number(raids.aPlunderArenaClassInfoList.Select(static info =>
        info.AreaRewardInfoList.Select(static step => new Step(step.MinFra, step.MaxFra, step.AreaRewardInfoList))));

    public ArenaLadder(PeakArenaInfo peak) => _classes = Number(peak.PeekArenaClassInfoList.Select(static info =>
        info.AreaRewardInfoList.Select(static step => new Step(step.MinFra, step.MaxFra, step.AreaRewardInfoList))));

    public IEnumerable<Step> Steps => _classes.SelectMany(static steps => steps);

    /// <summary>Returns the indexes of class and step for a grade, both starting at 0.</summary>
    public static (int ClassId, int SubId) Split(int grade) => ((grade / _classKey) - 1, (grade % _classKey) - 1);

    /// <summary>
    /// Returns the step that contains the points. Points above all steps belong to the
    /// last one. If no step fits, returns the first one, or null if there are none.
    /// </summary>
    public Step? StepOf(int points) => Steps.LastOrDefault() is { } last && points >= last.MaxFra ? last
        : Steps.FirstOrDefault(step => step.MinFra <= points && points <= step.MaxFra) ?? Steps.FirstOrDefault();

    /// <summary>Returns the rewards of all steps up to the given one, each item once with its total. Items of higher steps come first.</summary>
    public List<ArenaRewardInfo> GetAllReward(int classId, int subId)
    {
        var counts = new Dictionary<int, int>();
        for (; classId >= 0 && _classes.Length > 0; classId--)
        {
            for (; subId >= 0; subId--)
            {
                foreach (var reward in _classes[classId][subId].Rewards)
                {
                    counts[reward.ItemId] = counts.GetValueOrDefault(reward.ItemId) + reward.ItemNum;
                }
            }
            subId = classId > 0 ? _classes[classId - 1].Length - 1 : -1;
        }
        return [.. counts.Select(static item => new ArenaRewardInfo { ItemId = item.Key, ItemNum = item.Value })];
    }

    private static Step[][] Number(IEnumerable<IEnumerable<Step>> classes) =>
        [.. classes.Select(static (steps, info) => steps.Select((step, index) => step with { Grade = ((info + 1) * _classKey) + index + 1 }).ToArray())];

    public sealed record Step(int MinFra, int MaxFra, List<ArenaRewardInfo> Rewards)
    {
        public int Grade { get; init; }

        public IEnumerable<QuestReward> Reward => Rewards.Select(static reward => new QuestReward { ItemId = reward.ItemId, Num = reward.ItemNum });
    }
}
