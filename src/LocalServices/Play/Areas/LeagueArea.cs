using LeagueMsg;
using RankMsg;

namespace Vantor.LocalServices;

/// <summary>The league, which ranks all players by power. The rank at the end of a week brings a reward, which can be claimed during the next week.</summary>
internal sealed class LeagueArea : SeasonalArea
{
    /// <summary>The group of the league's rewards in the table of rewards by rank.</summary>
    private const int _rewardGroup = 1;

    private readonly GameServer _server;

    public LeagueArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_RANK_GROUP_LOAD>(request => Send(List(request)));
        On<MSG_REQUEST_RANK_GOT_REWARDS>(_ => Send(new MSG_RESP_RANK_GOT_REWARDS { RetCode = (int)Claim() }));
    }

    protected override int Days => 7;

    protected override long PlayerSeasonStart => Player.LeagueStart; // start of the last week in which the player was online; 0 if there was none

    /// <summary>When the current week ends. While the player is online, <see cref="PlayerSeasonStart"/> is the start of the current week.</summary>
    private long End => PlayerSeasonStart + (Days * ServerClock.SecondsADay);

    private List<KingExpedtionRankInfo> RewardRows => Tables.Get<KingExpedtionRankTypeList>()._List[_rewardGroup]._List;

    /// <summary>The player's current rank, from 0.</summary>
    private int CurrentRank => _server.PowerRankOf(Player) - 1;

    /// <summary>Whether the player has an unclaimed reward for an earlier week.</summary>
    private bool HasReward => Player.LeagueReward is { Status: REWARDS_STATUS.RsAvailable };

    /// <summary>
    /// Ends a week, with a reward for the player's rank, and begins the next one. Uses the rank that was saved when the player was last online, because
    /// simulated players become stronger at the player's login.
    /// </summary>
    /// <remarks>
    /// If the device's clock is far ahead, a week ends too early, and its reward is paid. When the clock is right again, <see cref="ResumeSeason"/>
    /// continues that week. At its real end, it brings no second reward.
    /// </remarks>
    protected override void BeginSeason(long start)
    {
        SendUnclaimed(); // the reward for an earlier week, which is replaced below
        var rank = Player.PowerRankWhenLastOnline > 0 ? Player.PowerRankWhenLastOnline - 1 : CurrentRank; // from 0; the saved rank counts from 1
        var wasInLeague = PlayerSeasonStart != 0;
        var isRewarded = Player.IsLeagueWeekPaid;
        Player.EndedLeagueWeeks.Keep(new(PlayerSeasonStart, Player.LeagueReward, IsPaid: true)); // for ResumeSeason
        (Player.LeagueReward, Player.IsLeagueWeekPaid) = (null, false);
        if (wasInLeague && !isRewarded && RewardRows.Find(row => rank >= row.StartId && rank < row.StopId) is { } row)
        {
            // This server has only one tier, with all players.
            Player.LeagueReward = new() { Tier = LEAGUE_TIER_TYPE.LttTierI, Rank = (uint)rank, Status = REWARDS_STATUS.RsAvailable };
            Purse.AddToMessage(row.RewardList, Player.LeagueReward.ItemData, Player.LeagueReward.ResourceData);
        }
        Player.LeagueStart = start;
    }

    /// <summary>Continues a week that has ended too early, because the device's clock was wrong. Returns false if there is none with this start.</summary>
    protected override bool ResumeSeason(long start)
    {
        if (Player.EndedLeagueWeeks.TakeUnfinished(week => week.Start == start) is not { } week)
        {
            return false;
        }
        SendUnclaimed();
        (Player.LeagueStart, Player.LeagueReward, Player.IsLeagueWeekPaid) = week;
        return true;
    }

    /// <summary>Sends the reward by mail if the player hasn't claimed it.</summary>
    private void SendUnclaimed()
    {
        const int weeklyRankText = 675308;
        if (HasReward)
        {
            var reward = Player.LeagueReward!;
            reward.Status = REWARDS_STATUS.RsGot;
            var mail = Mails.Write(EventWeeks.UnclaimedTitleText, weeklyRankText, [], $"{reward.Rank + 1}");
            mail.ItemData.Add(reward.ItemData);
            mail.ResourceData.Add(reward.ResourceData);
            Mails.Send(OwnId, mail);
        }
    }

    /// <summary>Tells the client when the week ends. Despite its name, GotRewards says that there is a reward to claim.</summary>
    protected override void TellSeason() => Send(new MSG_NOTICE_RANK_GROUP_REFRESH { GroupRefreshDate = End, GotRewards = HasReward });

    private MSG_RESP_RANK_GROUP_LOAD List(MSG_REQUEST_RANK_GROUP_LOAD request)
    {
        var all = PowerRankingArea.Describe(_server.Ranking(), Player.GetPowerRankingBefore(Clock.Today));
        var list = new MSG_RESP_RANK_GROUP_LOAD
        {
            Tier = LEAGUE_TIER_TYPE.LttTierI,
            GroupSize = (uint)all.Count,
            OwnRank = all[CurrentRank],
            RankList = { PowerRankingArea.TakeRanks(all, request.Start, request.Stop) },
            GroupRefreshDate = End,
            RankRefreshDate = End,
            Rewards = { RewardRows.Select(Describe) },
        };
        if (HasReward)
        {
            list.GotRewards[(uint)Player.LeagueReward!.Tier] = Player.LeagueReward;
        }
        return list;
    }

    private static GROUP_REWARDS Describe(KingExpedtionRankInfo row)
    {
        var rewards = new GROUP_REWARDS { Start = (uint)row.StartId, Stop = (uint)row.StopId };
        Purse.AddToMessage(row.RewardList, rewards.ItemData, rewards.ResourceData);
        return rewards;
    }

    private RankRetCode Claim()
    {
        if (Player.LeagueReward is not { } reward)
        {
            return RankRetCode.Msg_Error_Rank_Rewards_NotAvailable;
        }
        if (reward.Status == REWARDS_STATUS.RsGot)
        {
            return RankRetCode.Msg_Error_Rank_Rewards_HasGot;
        }
        reward.Status = REWARDS_STATUS.RsGot;
        Purse.Gain(reward.ItemData, reward.ResourceData);
        return RankRetCode.Msg_Error_Rank_None;
    }
}
