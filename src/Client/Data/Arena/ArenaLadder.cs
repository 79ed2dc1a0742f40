namespace Vantor.Data.Scheme.Mgr;

/// <summary>The classes of an arena, the lowest first. Each has steps, which cover the points between two bounds.</summary>
internal sealed class ArenaLadder(IEnumerable<IEnumerable<ArenaLadder.Step>> classes)
{
    /// <summary>The server names a step by one number: 203 is the third step of the second class.</summary>
    private const int _classKey = 100;

    private readonly Step[][] _classes = [.. classes.Select(steps => steps.ToArray())];

    public static (int ClassId, int SubId) Split(int serverClassId) => ((serverClassId / _classKey) - 1, (serverClassId % _classKey) - 1);

    /// <summary>The last step for all who have more; the first for those who fit nowhere.</summary>
    public ClassInfo GetClassId(int points)
    {
        var found = new ClassInfo();
        if (_classes is [.., [.., var last]] && points >= last.MaxFra)
        {
            found.ClassId = _classes.Length - 1;
            found.SubId = _classes[^1].Length - 1;
            return found;
        }
        for (var i = 0; i < _classes.Length; i++)
        {
            var step = Array.FindIndex(_classes[i], step => step.MinFra <= points && points <= step.MaxFra);
            if (step >= 0)
            {
                found.ClassId = i;
                found.SubId = step;
                break;
            }
        }
        return found;
    }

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
        return [.. counts.Select(item => new ArenaRewardInfo { ItemId = item.Key, ItemNum = item.Value })];
    }

    public readonly record struct Step(int MinFra, int MaxFra, List<ArenaRewardInfo> Rewards);
}
