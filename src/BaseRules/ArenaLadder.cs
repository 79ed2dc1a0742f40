namespace Vantor.Data.Scheme.Info;

/// <summary>The classes of an arena, the lowest first. Each has steps, which cover the points between two bounds.</summary>
public sealed class ArenaLadder
{
    /// <summary>The servers name a step by one number, its grade: 203 is the third step of the second class.</summary>
    private const int _classKey = 100;

    private readonly Step[][] _classes;

    public ArenaLadder(ArenaInfo showdown) => _classes = Number(showdown.ArenaClassInfoList.Select(static info =>
        info.SubList.Select(static step => new Step(step.MinFra, step.MaxFra, step.AreaRewardInfoList))));

    public ArenaLadder(PlunderArenaInfo raids) => _classes = Number(raids.aPlunderArenaClassInfoList.Select(static info =>
        info.AreaRewardInfoList.Select(static step => new Step(step.MinFra, step.MaxFra, step.AreaRewardInfoList))));

    public ArenaLadder(PeakArenaInfo peak) => _classes = Number(peak.PeekArenaClassInfoList.Select(static info =>
        info.AreaRewardInfoList.Select(static step => new Step(step.MinFra, step.MaxFra, step.AreaRewardInfoList))));

    public IEnumerable<Step> Steps => _classes.SelectMany(static steps => steps);

    /// <summary>Class and step, both from 0 on.</summary>
    public static (int ClassId, int SubId) Split(int grade) => ((grade / _classKey) - 1, (grade % _classKey) - 1);

    /// <summary>The last step for all who have more; the first for those who fit nowhere, and null if there is none.</summary>
    public Step? StepOf(int points) => Steps.LastOrDefault() is { } last && points >= last.MaxFra ? last
        : Steps.FirstOrDefault(step => step.MinFra <= points && points <= step.MaxFra) ?? Steps.FirstOrDefault();

    /// <summary>All rewards up to a step, each item once, those of the upper steps first.</summary>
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
        [.. classes.Select(static (steps, info) => steps.Select((step, place) => step with { Grade = ((info + 1) * _classKey) + place + 1 }).ToArray())];

    public sealed record Step(int MinFra, int MaxFra, List<ArenaRewardInfo> Rewards)
    {
        public int Grade { get; init; }

        public IEnumerable<QuestReward> Reward => Rewards.Select(static reward => new QuestReward { ItemId = reward.ItemId, Num = reward.ItemNum });
    }
}
