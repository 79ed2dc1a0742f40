namespace Vantor.LocalServices;

/// <summary>The pass for victories in the Peak Arena.</summary>
internal sealed class PeakPassArea : RewardPassArea
{
    public PeakPassArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_TOP_ARENA_REWARD_TOKEN_GET_REWARD>(request =>
        {
            // Idx is the index of the step, Opt says whether to claim its free rewards, the premium ones or both.
            var result = request.ActiveId == (int)Pass.ActiveId ? Claim(request.Idx, request.Opt) : Refusal.Unspecified;
            SendPass(); // the answer doesn't contain it
            Send(new MSG_RESP_TOP_ARENA_REWARD_TOKEN_GET_REWARD { RetCode = (int)result, ReqData = request });
        });
    }

    /// <summary>The steps of the pass. Each needs some victories, and can have a delay after the season's start.</summary>
    protected override IReadOnlyList<Step> Steps => [.. Tables.Get<TopArenaPassInfoList>()._TopArenaPassInfo.PointList.Select(
        step => new Step(step.Rewards, Pass.StartTm != 0 && Pass.WinCnt >= step.Point && Pass.StartTm + step.Countdown <= Clock.Seconds))];

    protected override (ulong Free, ulong Premium) ClaimedFlags
    {
        get => (Pass.FreeRewardFlag, Pass.PayRewardFlag);
        set => (Pass.FreeRewardFlag, Pass.PayRewardFlag) = value;
    }

    private ST_TOP_ARENA_REWARD_TOKEN Pass => Player.PeakPass;

    /// <summary>
    /// Sends the pass. Its StartTm is 0 while the arena or the pass isn't open. To be called after changes of the season, the victories or the level.
    /// </summary>
    public override void SendPass()
    {
        var season = Player.PeakArena;
        Pass.StartTm = season.IsOpen && Features.IsOpen(Tables, Player, Feature.PeakArenaPass) ? season.StartTime : 0;
        Pass.ActiveId = Pass.StartTm; // the start identifies the pass
        Send(new MSG_PUSH_TOP_ARENA_REWARD_TOKEN_INFO { Info = Pass });
    }
}
