using ArenaMsg;
using Vantor.Sys.Arena;

namespace Vantor.LocalServices;

/// <content>
/// The part of the showdown for its two kinds of rewards. At the end of each day, the player's rank brings a box to open. At the end of the season, the
/// highest step that the player has reached with points brings a reward by mail.
/// </content>
internal sealed partial class ShowdownArea
{
    private long FirstDayOfSeason => ServerClock.DayOf(Season.StartTime);

    /// <summary>Tells the client if there is a box to open.</summary>
    public override void SendPastRewards()
    {
        EndPastDays();
        if (Player.ShowdownDayRanks.Count > 0)
        {
            Send(new MSG_ARENA_AWARD_INFO());
        }
        base.SendPastRewards(); // tells the client that there are no other rewards
    }

    /// <summary>Ends the player's last season, sends its reward by mail, and begins a new season without points.</summary>
    protected override void BeginSeason(long start)
    {
        EndPastDays();
        Player.ShowdownDayRanks.ForEach(static award => award.IsNowSeason = false);
        SendSeasonReward();
        KeepEndedSeason();

        Player.Showdown = new() { StartTime = start, RemainFightCount = (uint)Rules.MaxNum };
        Player.ShowdownPoint = Player.ShowdownPointsByDay[Clock.Today] = 0;
        Player.FirstUnrankedShowdownDay = Clock.Today;
        Player.ShowdownPaidGrade = 0;
    }

    /// <summary>Continues a season that ended too early because the device's clock was wrong. Returns false if there is no such season with this start.</summary>
    protected override bool ResumeSeason(long start)
    {
        if (Player.EndedShowdownSeasons.TakeUnfinished(season => season.Info.StartTime == start) is not { } season)
        {
            return false;
        }
        (Player.Showdown, Player.ShowdownPoint, Player.ShowdownPointsByDay, Player.FirstUnrankedShowdownDay, Player.ShowdownPaidGrade) = season;
        return true;
    }

    /// <summary>Sends the reward for the highest step of the season. If a wrong clock has already ended this season once, leaves out what was paid then.</summary>
    private void SendSeasonReward()
    {
        const int seasonOverText = 675000;
        const int bestTierText = 675001;
        var (bestGrade, paidGrade) = (Season.MaxSeasonGradeId, Player.ShowdownPaidGrade);
        if (bestGrade > paidGrade)
        {
            var ladder = new ArenaLadder(Tables.Get<ArenaInfo>());
            List<QuestReward> paid = paidGrade == 0 ? [] : [.. ladder.RewardOf(paidGrade)];
            Mails.Send(seasonOverText, bestTierText, ladder.RewardOf(bestGrade).Subtract(paid));
        }
    }

    /// <summary>Keeps the season that ends now, so that <see cref="ResumeSeason"/> can continue it.</summary>
    private void KeepEndedSeason()
    {
        var paidGrade = Season.MaxSeasonGradeId; // its reward was just sent
        Player.EndedShowdownSeasons.Keep(new(Season, Player.ShowdownPoint, Player.ShowdownPointsByDay, Player.FirstUnrankedShowdownDay, paidGrade));
        // Removes only the points of earlier seasons. Those of the season that ends now may still be necessary to calculate the daily ranks of other players.
        Player.ShowdownPointsByDay = Player.ShowdownPointsByDay.Where(points => points.Key >= FirstDayOfSeason).ToDictionary();
    }

    /// <summary>Saves the player's rank for each day that is over. On a new day, the player can buy further challenges.</summary>
    private void EndPastDays()
    {
        if (Player.ShowdownPurchaseDay != Clock.Today)
        {
            Player.ShowdownPurchaseDay = Clock.Today;
            Season.AddFightCount = 0;
        }
        var endOfSeason = FirstDayOfSeason + Days;
        for (var day = Math.Max(FirstDayOfSeason, Player.FirstUnrankedShowdownDay); day < Math.Min(Clock.Today, endOfSeason); day++)
        {
            SaveRank(day);
        }
    }

    /// <summary>
    /// Saves the rank that the player had at the end of a day. Does nothing without a rank: if a wrong clock has ended this day too early, the player can
    /// still get one.
    /// </summary>
    private void SaveRank(long day)
    {
        var rank = ArenaRankingArea.RankOf(_server, Player, player => player.ShowdownPointOn(day));
        if (rank > 0)
        {
            Player.ShowdownDayRanks.Add(new AWARD_RANK_DATA { SeasonDay = (uint)(day - FirstDayOfSeason + 1), Ranking = rank, IsNowSeason = true });
            Player.FirstUnrankedShowdownDay = day + 1;
        }
    }

    /// <summary>Gives the rewards for all days whose ranks were saved.</summary>
    private void OpenBox()
    {
        var ranks = Player.ShowdownDayRanks;
        if (ranks.Count == 0)
        {
            Send(new MSG_RESP_ARENA_GET_SHOWDOWN_REWARD { RetCode = (int)ArenaRetCode.Msg_Error_Arena_CanNotGetRwd });
            return;
        }
        var brackets = Tables.Get<ArenaInfo>().ArenaRankInfoList;
        Purse.Gain(ranks.SelectMany(rank => ArenaRankRewards.RewardsOf(brackets[ArenaRankRewards.BracketOf(brackets, (int)rank.Ranking)], (int)rank.SeasonDay - 1))
            .Select(static reward => new QuestReward { ItemId = reward.ItemId, Num = reward.ItemNum }).ToList());
        Send(new MSG_RESP_ARENA_GET_SHOWDOWN_REWARD { RankData = { ranks } });
        ranks.Clear();
    }
}
