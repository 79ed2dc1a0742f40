namespace Vantor.Data.Scheme.Info;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ArenaLadder
{
    /// <summary>Returns the rewards of all steps up to the given one, each item once with its total.</summary>
    /// <param name="classId">Index of the tier, from 0.</param>
    /// <param name="subId">Index of the step within the tier, from 0.</param>
    public List<ArenaRewardInfo> GetAllReward(int classId, int subId)
    {
        var counts = new Dictionary<int, int>();
        for (; classId >= 0 && _tiers.Length > 0; classId--)
        {
            for (; subId >= 0; subId--)
            {
                foreach (var reward in _tiers[classId][subId].Rewards)
                {
                    counts[reward.ItemId] = counts.GetValueOrDefault(reward.ItemId) + reward.ItemNum;
                }
            }
            subId = classId > 0 ? _tiers[classId - 1].Length - 1 : -1;
        }
        return [.. counts.Select(static item => new ArenaRewardInfo { ItemId = item.Key, ItemNum = item.Value })];
    }
}
