namespace Vantor.LocalServices;

/// <summary>The activity pass. Each of its steps brings rewards for a number of points. All players have the same seasons.</summary>
internal sealed class PassArea : RewardPassArea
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
        On<MSG_REQUEST_REWARD_TOKEN_GET_REWARD>(request => Send(new MSG_RESP_REWARD_TOKEN_GET_REWARD { RetCode = (int)ClaimStep(request.Idx, request.Opt), Info = Player.Pass, ReqData = request }));
        On<MSG_REQUEST_REWARD_TOKEN_ONE_GET>(_ => Send(new MSG_RESP_REWARD_TOKEN_ONE_GET { RetCode = (int)ClaimAll(), Info = Player.Pass }));
        On<MSG_REQUEST_REWARD_TOKEN_BUY_POINT>(request => Send(new MSG_RESP_REWARD_TOKEN_BUY_POINT { RetCode = (int)BuyPoints(request.Points), Info = Player.Pass }));
    }

    protected override IReadOnlyList<Step> Steps =>
        [.. Info.PointList.Select(step => new Step(step.Rewards, IsReached: Player.Pass.StartTm != 0 && Player.Pass.CurValue >= (ulong)step.Point))];

    protected override (ulong Free, ulong Premium) ClaimedFlags
    {
        get => (Player.Pass.FreeRewardFlag, Player.Pass.PayRewardFlag);
        set => (Player.Pass.FreeRewardFlag, Player.Pass.PayRewardFlag) = value;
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
        SendPass();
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

    public override void UnlockPremium()
    {
        UpdateSeason();
        base.UnlockPremium();
    }

    public override void SendPass() => Send(new MSG_PUSH_REWARD_TOKEN_INFO { Info = Player.Pass });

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
        if (TakeUnclaimed() is { Count: > 0 } unclaimed)
        {
            Mails.Send(_lastSeasonText, _unclaimedRewardsText, unclaimed);
        }
        Player.EndedPasses.Keep(Player.Pass);
        return new() { StartTm = start };
    }

    /// <inheritdoc cref="RewardPassArea.Claim"/>
    private Refusal ClaimStep(int index, int kinds)
    {
        UpdateSeason();
        return IsRunning ? Claim(index, kinds) : Refusal.Unspecified;
    }

    private Refusal ClaimAll()
    {
        UpdateSeason();
        if (!IsRunning || TakeUnclaimed() is not { Count: > 0 } rewards)
        {
            return Refusal.Unspecified;
        }
        Purse.Gain(rewards);
        return Refusal.None;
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
