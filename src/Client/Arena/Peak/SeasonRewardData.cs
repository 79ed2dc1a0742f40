using ArenaMsg;

namespace Vantor.UI.Arena.Peak;

/// <summary>How a season has ended for the player, until he has been shown it. Classes and their steps count from 0.</summary>
/// <param name="LastGradeId">The class in which he was then.</param>
/// <param name="CurGradeId">Where the next season begins for him.</param>
public sealed record SeasonRewardData(
    int LastGradeId, int LastSubId, int CurGradeId, int CurSubId, int RewardType, uint Ranking, bool isNowSeason, List<ArenaRewardInfo> RewardList)
{
    public SeasonRewardData(int lastGradeId, int lastSubId, int curGradeId, int curSubId, List<ArenaRewardInfo> rewardList)
        : this(lastGradeId, lastSubId, curGradeId, curSubId, 0, 0, false, rewardList)
    {
    }

    /// <summary>Null for who had no class.</summary>
    public static SeasonRewardData? Of(MSG_RESP_GET_AWARD award)
    {
        if (award.GradeData is not [var season, ..])
        {
            return null;
        }
        var (before, after) = ((int)season.BefGradeId, (int)season.AftGradeId);
        return new((before / 100) - 1, (before % 100) - 1, (after / 100) - 1, (after % 100) - 1,
            [.. award.ItemData.Select(static item => new ArenaRewardInfo { ItemId = (int)item.ItemId, ItemNum = (int)item.Count })]);
    }
}
