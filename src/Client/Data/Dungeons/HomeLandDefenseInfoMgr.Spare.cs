namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class HomeLandDefenseInfoMgr
{
    /// <summary>Returns the rewards for several rounds of a stage, added up by item.</summary>
    /// <param name="RoundId">The last round.</param>
    /// <param name="CurRoundId">The first round.</param>
    public List<QuestReward> GetRewardWithStageRound(int StageId, int RoundId, int CurRoundId)
    {
        var last = Math.Min(RoundId, RoundCount(StageId));
        return Sum(Enumerable.Range(CurRoundId, Math.Max(last - CurRoundId + 1, 0)).Select(round => GetTowerRoundInfo(StageId, round)));
    }

    /// <summary>Returns the rewards for all rounds up to this one, also those of earlier stages, added up by item.</summary>
    public List<QuestReward> GetAllReward(int StageId, int RoundId)
    {
        var rounds = new List<TowerRoundInfo?>();
        for (var stage = StageId; stage >= 1; stage--)
        {
            for (var round = stage == StageId ? RoundId : RoundCount(stage); round >= 1; round--)
            {
                rounds.Add(GetTowerRoundInfo(stage, round));
            }
        }
        return Sum(rounds);
    }

    private static List<QuestReward> Sum(IEnumerable<TowerRoundInfo?> rounds)
    {
        var counts = new Dictionary<int, int>();
        foreach (var reward in rounds.SelectMany(round => round?.AwardList ?? []))
        {
            counts[reward.ItemId] = counts.GetValueOrDefault(reward.ItemId) + reward.Num;
        }
        return [.. counts.Select(item => new QuestReward { ItemId = item.Key, Num = item.Value })];
    }

    private int RoundCount(int stageId) => GetRoundInfoListByStageId(stageId)?.Count ?? 0;
}
