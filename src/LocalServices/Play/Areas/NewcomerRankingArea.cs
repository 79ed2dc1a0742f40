using RankMsg;
using Vantor.Game.Map;

namespace Vantor.LocalServices;

/// <summary>
/// The newcomer ranking: for a week from the first login, the player competes with simulated players in the expedition. Every day brings a reward for
/// yesterday's rank.
/// </summary>
internal sealed class NewcomerRankingArea : Area
{
    private const int _seasonDays = 7;

    /// <summary>Group of this ranking in the table of rewards by rank.</summary>
    private const int _rewardGroup = 2;
    private const int _rankingClosedText = 677183; // subject of the mail with the final reward
    private const int _rankReachedText = 677184; // content of this mail
    private const int _unclaimedRankText = 677186; // content of the mail with an unclaimed daily reward

    private readonly GameServer _server;

    public NewcomerRankingArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_QUERY_NOOB_SUMMARY>(_ =>
        {
            UpdateDay();
            Send(new MSG_RESP_QUERY_NOOB_SUMMARY
            {
                State = IsRunning ? 1 : 0,
                RefreshDate = Season.End,
                DailyExpires = Tomorrow,
                DailyRank = Standing.Rank,
                DailyRewardsStatus = RewardStatus,
                JoinFlag = Standing.HasJoined ? 1u : 0,
            });
        });
        On<MSG_REQUEST_LOAD_NOOB>(request => Send(List(request)));
        On<MSG_REQUEST_NOOB_DAILY_REWARD>(_ =>
        {
            var result = Claim();
            Send(new MSG_RESP_NOOB_DAILY_REWARD { RetCode = (int)result, DailyExpires = Tomorrow, DailyRank = (uint)Standing.Rank, DailyRewardsStatus = RewardStatus });
        });
        On<MSG_REQUEST_NOOB_JOIN_FLAG>(request =>
        {
            UpdateDay();
            Standing.HasJoined = IsRunning && request.JoinFlag == 1;
            Send(new MSG_RESP_NOOB_JOIN_FLAG { JoinFlag = Standing.HasJoined ? 1u : 0 });
        });
    }

    private NewcomerStanding Standing => Player.NewcomerStanding;

    private PlayerDays Season => PlayerDays.Of(Player.Registered, firstDay: 1, _seasonDays); // begins on the day of the registration

    private bool IsRunning => Season.Contains(Clock.Seconds) && Features.IsOpen(Tables, Player, Feature.NewcomerRanking);

    /// <summary>Index of the current day in the season; 0 is the first day.</summary>
    private long DayOfEvent => (Clock.Seconds - Season.Begin) / ServerClock.SecondsADay;

    /// <summary>When the next day of the season begins.</summary>
    private long Tomorrow => Season.Begin + ((DayOfEvent + 1) * ServerClock.SecondsADay);

    /// <summary>1 if the player can claim the daily reward, otherwise 0.</summary>
    private uint RewardStatus => IsRunning && Standing.HasReward ? 1u : 0;

    public override void Enter() => UpdateDay();

    /// <summary>Ends all days of the season that are over.</summary>
    private void UpdateDay()
    {
        while (Standing.Day < DayOfEvent && !Standing.IsOver)
        {
            EndDay();
        }
    }

    /// <summary>Ends a day of the season. Sends unclaimed rewards and the final reward by mail.</summary>
    private void EndDay()
    {
        if (Standing.HasReward && RewardOf(Standing.Rank) is { } unclaimed)
        {
            Mails.Send(EventWeeks.UnclaimedTitleText, _unclaimedRankText, unclaimed.DailyRewardList, (Standing.Rank + 1).ToString());
        }
        // A new player has day -1, which the first login ends at once. It brings no reward: the season begins with day 0.
        var hasCompeted = Standing.Day >= 0 && Standing.HasJoined && Player.Expedition.Data.CurStageId > 0;
        Standing.Rank = RankDay(Standing.Day).FindIndex(entry => entry.UserId == OwnId); // from 0; -1 if the player hasn't joined
        Standing.Day++;
        Standing.IsOver = Standing.Day >= _seasonDays;
        Standing.HasReward = hasCompeted && !Standing.IsOver;
        if (Standing.IsOver && hasCompeted && RewardOf(Standing.Rank) is { } reward)
        {
            Mails.Send(_rankingClosedText, _rankReachedText, reward.RewardList, (Standing.Rank + 1).ToString());
        }
    }

    private KingExpedtionRankInfo? RewardOf(int rank) =>
        Tables.Get<KingExpedtionRankTypeList>()._List[_rewardGroup]._List.Find(tier => tier.StartId <= rank && rank < tier.StopId);

    /// <summary>Returns the ranking on a day, the furthest player first.</summary>
    /// <param name="day">Day of the season, from 0.</param>
    private List<NOOB_ROLE_INFO> RankDay(long day)
    {
        const int lastStage = 100606; // the simulated players get no further, because later stages take longer than a week
        var stages = Tables.Get<KingExpedtionInfo>()._List.Values.SelectMany(static chapter => chapter.ExpStageInfoList.Keys).Where(static stage => stage <= lastStage).Order().ToList();
        // Simulated players begin at the second stage, with the index 1. Each day, they win as many stages as a third of their level.
        var all = _server.SimulatedPlayers.All.Select(simulatedPlayer => Describe(simulatedPlayer, stages[(int)Math.Min(stages.Count - 1, 1 + (simulatedPlayer.Role.Level * (day + 1) / 3))]))
            .Concat(Standing.HasJoined ? [Describe(Player, Player.Expedition.Data.CurStageId)] : []).OrderByDescending(static entry => entry.RaidsStage).ToList();
        for (var rank = 0; rank < all.Count; rank++)
        {
            all[rank].Rank = rank;
        }
        return all;
    }

    private static NOOB_ROLE_INFO Describe(PlayerState player, int stage) => new()
    {
        UserId = player.Role.UserId,
        Name = player.Role.Name,
        Level = (int)player.Role.Level,
        FightingPower = player.Power.Power,
        Face = player.Role.FaceId,
        OnlineFlag = true,
        RaidsStage = (uint)stage,
    };

    private MSG_RESP_LOAD_NOOB List(MSG_REQUEST_LOAD_NOOB request)
    {
        UpdateDay();
        var all = RankDay(DayOfEvent);
        return new()
        {
            TotalCount = (uint)all.Count,
            RankList = { all.Skip((int)Math.Min(request.Start, int.MaxValue)).Take((int)Math.Clamp(request.Stop - (long)request.Start, 0, int.MaxValue)) },
            OwnRank = all.Find(entry => entry.UserId == OwnId),
            RefreshDate = Season.End,
            AwardGroupId = _rewardGroup,
            State = IsRunning ? 1 : 0,
            DailyExpires = Tomorrow,
            DailyRank = Standing.Rank,
            DailyRewardsStatus = RewardStatus,
        };
    }

    private Refusal Claim()
    {
        UpdateDay();
        if (RewardStatus == 0 || RewardOf(Standing.Rank) is not { } reward)
        {
            return Refusal.Unspecified;
        }
        Standing.HasReward = false;
        Purse.Gain(reward.DailyRewardList);
        return Refusal.None;
    }
}
