using ArenaMsg;

namespace Vantor.UI.Arena.Peak;

/// <summary>The player's result at the end of a season, kept until it has been shown. Tiers and steps count from 0.</summary>
/// <param name="LastGradeId">The player's tier at the end of the season. Unlike other grades, doesn't include the step.</param>
/// <param name="LastSubId">The player's step in the tier <paramref name="LastGradeId"/>.</param>
/// <param name="CurGradeId">The player's tier at the start of the next season, without the step.</param>
/// <param name="CurSubId">The player's step in the tier <paramref name="CurGradeId"/>.</param>
/// <param name="RewardType">Not used, always 0.</param>
/// <param name="Ranking">Not used, always 0.</param>
/// <param name="isNowSeason">Not used, always false.</param>
public sealed record SeasonRewardData(
    int LastGradeId, int LastSubId, int CurGradeId, int CurSubId, int RewardType, uint Ranking, bool isNowSeason, List<ArenaRewardInfo> RewardList)
{
    public SeasonRewardData(int lastGradeId, int lastSubId, int curGradeId, int curSubId, List<ArenaRewardInfo> rewardList)
        : this(lastGradeId, lastSubId, curGradeId, curSubId, 0, 0, false, rewardList)
    {
    }

    /// <summary>Creates the result from the server's message; returns null if it contains none.</summary>
    public static SeasonRewardData? Of(MSG_RESP_GET_AWARD award)
    {
        if (award.GradeData is not [var season, ..])
        {
            return null;
        }
        // The server's number for a step is, for example, 203 for the third step of the second tier.
        var (before, after) = ((int)season.BefGradeId, (int)season.AftGradeId);
        return new((before / 100) - 1, (before % 100) - 1, (after / 100) - 1, (after % 100) - 1,
            [.. award.ItemData.Select(static item => new ArenaRewardInfo { ItemId = (int)item.ItemId, ItemNum = (int)item.Count })]);
    }
}
