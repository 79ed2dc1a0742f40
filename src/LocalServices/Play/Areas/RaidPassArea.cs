namespace Vantor.LocalServices;

/// <summary>The raid pass, with rewards for the player's best score in a season of raids.</summary>
internal sealed class RaidPassArea : RewardPassArea
{
    public RaidPassArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_ARENA_REWARD_TOKEN_GET_REWARD>(request =>
        {
            var result = Claim(index: request.Idx, kinds: request.Opt); // kinds: free rewards, premium rewards or both
            SendPass(); // the answer doesn't contain it
            Send(new MSG_RESP_ARENA_REWARD_TOKEN_GET_REWARD { RetCode = (int)result, ReqData = request });
        });
    }

    protected override IReadOnlyList<Step> Steps => [.. Tables.Get<ArenaRankPassInfoList>()._ArenaRankPassInfo.PointList.Select(
        step => new Step(step.Rewards, IsReached: Features.IsOpen(Tables, Player, Feature.RaidPass) && Player.PlunderArena.MaxSeasonPoint >= step.ArenaPoint))];

    protected override (ulong Free, ulong Premium) ClaimedFlags
    {
        get => (Pass.FreeRewardFlag, Pass.PayRewardFlag);
        set => (Pass.FreeRewardFlag, Pass.PayRewardFlag) = value;
    }

    private ST_ARENA_REWARD_TOKEN Pass => Player.RaidPass;

    public override void Enter() => SendPass();

    public override void SendPass() => Send(new MSG_PUSH_ARENA_REWARD_TOKEN_INFO { Info = Pass });
}
