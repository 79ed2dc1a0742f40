namespace Vantor.LocalServices;

/// <summary>The activity pass. Each of its steps brings rewards for a number of points. All players have the same seasons.</summary>
internal sealed class PassArea : Area
{
    /// <summary>Id of the pass in its table.</summary>
    public const int PassId = 101;

    /// <summary>Points for each upgrade, and for each harvest of the island's resources.</summary>
    private const int _harvestOrUpgradePoints = 5;

    /// <summary>The most points that upgrades and harvests bring in a day.</summary>
    private const int _maxDailyPoints = 50;

    private const int _lastSeasonText = 686022; // subject of the mail with unclaimed rewards
    private const int _unclaimedRewardsText = 686023; // content of this mail

    public PassArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_GET_REWARD_TOKEN>(_ => Send(new MSG_RESP_GET_REWARD_TOKEN { Info = UpdateSeason() }));
        On<MSG_REQUEST_REWARD_TOKEN_GET_REWARD>(request => Send(new MSG_RESP_REWARD_TOKEN_GET_REWARD { RetCode = (int)Claim(request.Idx, request.Opt), Info = Player.Pass, ReqData = request }));
        On<MSG_REQUEST_REWARD_TOKEN_ONE_GET>(_ => Send(new MSG_RESP_REWARD_TOKEN_ONE_GET { RetCode = (int)ClaimAll(), Info = Player.Pass }));
        On<MSG_REQUEST_REWARD_TOKEN_BUY_POINT>(request => Send(new MSG_RESP_REWARD_TOKEN_BUY_POINT { RetCode = (int)BuyPoints(request.Points), Info = Player.Pass }));
    }

    /// <summary>
    /// The pass in its table. In seconds, TimeValue1 is the length of a season, and TimeValue2 the length of the break after it. Points are sold in the
    /// last TimeValue3 seconds of a season.
    /// </summary>
    private BattlePassInfo Info => Tables.Get<BattlePassInfoList>()._List[PassId];

    /// <summary>Whether a season is running. There is a break after each season.</summary>
    private bool IsRunning => Clock.Seconds <= Player.Pass.StartTm + Info.TimeValue1;

    private bool HasPremium => (Player.Pass.PayRewardFlag & PassFlags.PremiumUnlocked) != 0;

    /// <summary>
    /// Adds points to the pass. To be called for everything that counts as activity. Returns the points that were added: 0 before the player has the
    /// pass, and 0 between seasons.
    /// </summary>
    public int AddPoints(int points)
    {
        if (!Tables.Get<BattlePassInfoList>()._List.ContainsKey(PassId))
        {
            return 0;
        }
        var isOpen = Features.IsOpen(Tables, Player, Feature.ActivityPass) && Clock.Seconds >= Player.Registered + (Info.RegisterDay * ServerClock.SecondsADay);
        UpdateSeason();
        if (!isOpen || !IsRunning)
        {
            return 0;
        }
        Player.Pass.CurValue += (ulong)points;
        Send(new MSG_PUSH_REWARD_TOKEN_INFO { Info = Player.Pass });
        return points;
    }

    /// <summary>Adds the points for a harvest or an upgrade, up to a limit a day.</summary>
    public void AddPointsForHarvestOrUpgrade()
    {
        var today = Clock.Today;
        if (Player.PassDay != today)
        {
            Player.PassDay = today;
            Player.PassDayPoints = 0;
        }
        if (Player.PassDayPoints < _maxDailyPoints)
        {
            Player.PassDayPoints += AddPoints(_harvestOrUpgradePoints);
        }
    }

    /// <summary>Unlocks the premium rewards, which the player has bought.</summary>
    public void UnlockPremium()
    {
        UpdateSeason().PayRewardFlag |= PassFlags.PremiumUnlocked;
        Send(new MSG_PUSH_REWARD_TOKEN_INFO { Info = Player.Pass });
    }

    /// <summary>Returns the pass of the current season. Begins a new one when the last season has ended.</summary>
    private ST_REWARD_TOKEN UpdateSeason()
    {
        var length = Info.TimeValue1 + Info.TimeValue2; // a season and its break
        var start = Clock.Seconds / length * length;
        if (Player.Pass.StartTm != start)
        {
            Player.Pass = ResumeSeason(start) ?? BeginSeason(start);
        }
        return Player.Pass;
    }

    /// <summary>Returns the pass of a season that has ended too early, because the device's clock was wrong; null if there is none.</summary>
    private ST_REWARD_TOKEN? ResumeSeason(long start)
    {
        var pass = Player.EndedPasses.TakeUnfinished(pass => pass.StartTm == start);
        if (pass != null)
        {
            // The player keeps premium rewards that were bought in the wrong season.
            pass.PayRewardFlag |= Player.Pass.PayRewardFlag & PassFlags.PremiumUnlocked;
        }
        return pass;
    }

    /// <summary>Ends the last season, and returns the pass of a new one.</summary>
    private ST_REWARD_TOKEN BeginSeason(long start)
    {
        var unclaimed = Info.PointList.SelectMany(step => TakeRewards(step, FindUnclaimed(step))).ToList();
        if (unclaimed.Count > 0)
        {
            Mails.Send(_lastSeasonText, _unclaimedRewardsText, unclaimed);
        }
        Player.EndedPasses.Keep(Player.Pass);
        return new() { StartTm = start };
    }

    /// <summary>Returns what the player can claim of a step: <see cref="PassFlags.Free"/>, <see cref="PassFlags.Premium"/>, both, or 0.</summary>
    private int FindUnclaimed(BattlePassPointInfo step) => Player.Pass.StartTm == 0 || Player.Pass.CurValue < (ulong)step.Point ? 0
        : PassFlags.FindUnclaimed(Player.Pass.FreeRewardFlag, Player.Pass.PayRewardFlag, step.PointId - 1);

    /// <param name="index">Index of the step, from 0.</param>
    /// <param name="kinds">The rewards to claim: <see cref="PassFlags.Free"/>, <see cref="PassFlags.Premium"/>, or both.</param>
    private Refusal Claim(int index, int kinds)
    {
        UpdateSeason();
        if (!IsRunning || index < 0 || index >= Info.PointList.Count || kinds == 0 || (FindUnclaimed(Info.PointList[index]) & kinds) != kinds)
        {
            return Refusal.Unspecified;
        }
        Purse.Gain([.. TakeRewards(Info.PointList[index], kinds)]);
        return Refusal.None;
    }

    private Refusal ClaimAll()
    {
        UpdateSeason();
        var steps = Info.PointList.FindAll(step => IsRunning && FindUnclaimed(step) != 0);
        steps.ForEach(step => Purse.Gain([.. TakeRewards(step, FindUnclaimed(step))]));
        return steps.Count > 0 ? Refusal.None : Refusal.Unspecified;
    }

    /// <summary>Marks rewards of a step as claimed, and returns them.</summary>
    /// <param name="kinds"><see cref="PassFlags.Free"/>, <see cref="PassFlags.Premium"/>, or both.</param>
    private IEnumerable<QuestReward> TakeRewards(BattlePassPointInfo step, int kinds)
    {
        var (free, premium) = PassFlags.FlagsFor(kinds, step.PointId - 1);
        Player.Pass.FreeRewardFlag |= free;
        Player.Pass.PayRewardFlag |= premium;
        return PassFlags.RewardsOf(step.Rewards, kinds);
    }

    /// <summary>Sells points for gems. Only possible in the last days of a season, for players who have bought the premium rewards.</summary>
    private Refusal BuyPoints(int points)
    {
        UpdateSeason();
        var end = Player.Pass.StartTm + Info.TimeValue1;
        var isOnSale = end - Clock.Seconds <= Info.TimeValue3;
        if (!IsRunning || !HasPremium || points <= 0 || points > Info.PointList[^1].Point - (int)Player.Pass.CurValue || !isOnSale)
        {
            return Refusal.Unspecified;
        }
        if (!Purse.Pay(ResourceType.RT_Gem, (int)(Info.EXchange * points)))
        {
            return Refusal.TooExpensive;
        }
        Player.Pass.CurValue += (ulong)points;
        Player.Pass.BuyCnt++;
        return Refusal.None;
    }
}
