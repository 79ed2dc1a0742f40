using ArenaMsg;
using Vantor.Sys.Arena;

namespace Vantor.LocalServices;

/// <content>
/// The part of the showdown for rewards. There is a box for the rank held at the end of each day, and a reward for the highest grade of a season.
/// A grade is a step of a class.
/// </content>
internal sealed partial class ShowdownArea
{
    private long Today => Clock.Seconds / ServerClock.SecondsADay;

    /// <summary>Tells the client if there is a box to open. The message contains no rewards, because these are in the box.</summary>
    public override void TellAward()
    {
        CountDays();
        if (Player.ShowdownPlaces.Count > 0)
        {
            Send(new MSG_ARENA_AWARD_INFO());
        }
        base.TellAward();
    }

    /// <summary>Ends the player's last season, sends its reward by mail, and begins a new season without points.</summary>
    protected override void BeginSeason(long start)
    {
        const int seasonOverText = 675000;
        const int bestGradeText = 675001;
        CountDays();
        Player.ShowdownPlaces.ForEach(static award => award.IsNowSeason = false);
        if (Season.MaxSeasonGradeId > Player.ShowdownPaidGrade)
        {
            var ladder = new ArenaLadder(Tables.Get<ArenaInfo>());
            // If a wrong clock had ended this season before, a part of the reward was already paid.
            Mails.Send(seasonOverText, bestGradeText, ladder.RewardOf(Season.MaxSeasonGradeId).Subtract(Player.ShowdownPaidGrade == 0 ? [] : [.. ladder.RewardOf(Player.ShowdownPaidGrade)]));
        }
        Player.EndedShowdowns.Keep(new(Season, Player.ShowdownPoint, Player.ShowdownDays, Player.ShowdownDay, Season.MaxSeasonGradeId)); // for ResumeSeason
        Player.ShowdownPaidGrade = 0;
        // ShowdownDays has the player's points at the end of each day. Those of the ended season are kept, because the ranks of other players may still
        // depend on them.
        var firstDay = Season.StartTime / ServerClock.SecondsADay;
        Player.ShowdownDays = Player.ShowdownDays.Where(change => change.Key >= firstDay).ToDictionary();
        Player.Showdown = new() { StartTime = start, RemainFightCount = (uint)Rules.MaxNum };
        Player.ShowdownPoint = Player.ShowdownDays[Today] = 0;
        Player.ShowdownDay = Today;
    }

    /// <summary>Continues a season that has ended too early, because the machine's clock was wrong. Returns false if there is none with this start.</summary>
    protected override bool ResumeSeason(long start)
    {
        if (Player.EndedShowdowns.TakeUnfinished(season => season.Info.StartTime == start) is not { } season)
        {
            return false;
        }
        (Player.Showdown, Player.ShowdownPoint, Player.ShowdownDays, Player.ShowdownDay, Player.ShowdownPaidGrade) = season;
        return true;
    }

    /// <summary>Saves the player's rank for each day that is over. On a new day, the player can buy further challenges.</summary>
    private void CountDays()
    {
        if (Player.ShowdownPurchaseDay != Today)
        {
            Player.ShowdownPurchaseDay = Today;
            Season.AddFightCount = 0;
        }
        var first = Season.StartTime / ServerClock.SecondsADay;
        for (var day = Math.Max(first, Player.ShowdownDay); day < Math.Min(Today, first + Days); day++)
        {
            var end = day;
            var rank = ArenaRankingArea.PlaceOf(_server, Player, player => player.ShowdownPointOn(end));
            if (rank > 0)
            {
                Player.ShowdownPlaces.Add(new AWARD_RANK_DATA { SeasonDay = (uint)(day - first + 1), Ranking = rank, IsNowSeason = true });
            }
            Player.ShowdownDay = day + 1; // the first day that isn't counted yet
        }
    }

    /// <summary>Gives the rewards for all days whose ranks were saved.</summary>
    private void OpenBox()
    {
        var awards = Player.ShowdownPlaces;
        if (awards.Count == 0)
        {
            Send(new MSG_RESP_ARENA_GET_SHOWDOWN_REWARD { RetCode = (int)ArenaRetCode.Msg_Error_Arena_CanNotGetRwd });
            return;
        }
        var brackets = Tables.Get<ArenaInfo>().ArenaRankInfoList;
        Purse.Gain(awards.SelectMany(award => ArenaRankRewards.RewardsOf(brackets[ArenaRankRewards.BracketOf(brackets, (int)award.Ranking)], (int)award.SeasonDay - 1))
            .Select(static reward => new QuestReward { ItemId = reward.ItemId, Num = reward.ItemNum }).ToList());
        Send(new MSG_RESP_ARENA_GET_SHOWDOWN_REWARD { RankData = { awards } });
        awards.Clear();
    }
}
