using GuideMsg;

namespace Vantor.LocalServices;

/// <summary>How far the tutorial is, and the rewards that are given once beside it.</summary>
internal sealed class GuideArea : Area
{
    private const int _gems = -(int)ResourceType.RT_Gem;
    private const uint _opened = 1;
    private const uint _claimed = 2;

    /// <summary>Who has come this far knows his way, also where the tutorial has got longer since.</summary>
    private const int _lastLevel = 9;

    private readonly GameServer _server;

    public GuideArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_GUIDE_RECORD>(request => Send(new MSG_RESP_GUIDE_RECORD { RetCode = (int)Record(request.GuideId), GuideId = request.GuideId }));
        On<MSG_REQUEST_GUIDE_UPDATE>(request => Player.Guide.NowGuideId = request.GuideId);
        On<MSG_REQUEST_GUIDE_RECORD_STEP>(static _ => { }); // for statistics, which nobody makes here
        On<MSG_REQUEST_GET_LINK_REWARD>(request => Send(new MSG_RESP_GET_LINK_REWARD { RetCode = (int)AnswerSurvey(request.Type), Type = request.Type }));
        On<MSG_REQUEST_GET_RATING_REWARD>(request => Send(new MSG_RESP_GET_RATING_REWARD { RetCode = (int)Rate(request.Type), Type = request.Type }));
        On<MSG_REQUEST_GET_FUNCTION_OPEN_REWARD>(request =>
            Send(new MSG_RESP_GET_FUNCTION_OPEN_REWARD { RetCode = (int)Welcome(request.FunctionOpenId), FunctionOpenId = request.FunctionOpenId }));
        On<MSG_REQUEST_GOT_BINGDING_AWARD>(_ =>
        {
            Send(new MSG_RESP_GOT_BINGDING_AWARD { RetCode = (int)Bind() });
            TellBindReward(); // the client takes any answer for the reward
        });
    }

    public override void Enter()
    {
        var hasPlayedWithout = Player.Guide.GuideIds.Count == 0 && Player.Role.Level > 1;
        if (!_server.HasTutorial)
        {
            EndTutorial(upTo: int.MaxValue);
        }
        else if (hasPlayedWithout || Player.Role.Level > _lastLevel)
        {
            EndTutorial((int)Player.Role.Level);
        }
        Send(Player.Guide);
        TellBindReward();
    }

    private void TellBindReward() => Send(new MSG_NOTICE_GOT_BINGDING_AWARD { GotTimes = Player.HasBindReward ? 1 : 0 });

    /// <param name="upTo">What opens at a later level is still shown then.</param>
    private void EndTutorial(int upTo)
    {
        const int forLevel = 6;
        var guides = Tables.Get<GuideTypeList>();
        var all = guides._List.Values.SelectMany(static list => list._List)
            .Where(guide => guide.Type != forLevel || guide.ValueList[0] <= upTo).Select(static guide => guide.GuideId);
        Player.Guide.GuideIds.Add(all.Concat(guides.GuideIdList.Select(static id => (uint)id)).Except(Player.Guide.GuideIds).ToList());
        Player.Guide.NowGuideId = 0;
    }

    /// <summary>The first battle is played without a server. What its result shows comes now.</summary>
    private GuideRetCode Record(uint guide)
    {
        const uint firstBattle = 3001;
        const int trophy = 1207;
        if (Player.Guide.GuideIds.Contains(guide))
        {
            return GuideRetCode.Msg_Error_Guide_Already_Completed;
        }
        Player.Guide.GuideIds.Add(guide);
        Player.Guide.NowGuideId = Player.Guide.NowGuideId == guide ? 0 : Player.Guide.NowGuideId;
        if (guide == firstBattle)
        {
            Purse.Gain(new QuestReward { ItemId = trophy, Num = 1 });
        }
        return GuideRetCode.Msg_Error_Guide_None;
    }

    /// <summary>The reward waits until the player comes back from the survey.</summary>
    private GuideRetCode AnswerSurvey(EM_LINK_FLAG_TYPE stage)
    {
        if (stage == EM_LINK_FLAG_TYPE.ELftClick)
        {
            Player.Guide.GetLinkRwdFlag |= _opened;
            return GuideRetCode.Msg_Error_Guide_None;
        }
        if (Player.Guide.GetLinkRwdFlag != _opened)
        {
            return Player.Guide.GetLinkRwdFlag == 0 ? GuideRetCode.Msg_Error_Guide_Get_Link_Award_After_Click : GuideRetCode.Msg_Error_Guide_Already_Get_Link_Award;
        }
        Player.Guide.GetLinkRwdFlag |= _claimed;
        Purse.Gain(new QuestReward { ItemId = _gems, Num = GlobalInfo.LinkReward });
        return GuideRetCode.Msg_Error_Guide_None;
    }

    /// <summary>The client takes every success for the reward.</summary>
    private GuideRetCode Rate(EM_LINK_FLAG_TYPE stage)
    {
        if (stage == EM_LINK_FLAG_TYPE.ELftClick)
        {
            return GuideRetCode.Msg_Error_Guide_Get_Link_Award_After_Click;
        }
        if (Player.Guide.GetRatingRwdFlag != 0)
        {
            return GuideRetCode.Msg_Error_Guide_Already_Get_Link_Award;
        }
        Player.Guide.GetRatingRwdFlag = 1;
        Purse.Gain(new QuestReward { ItemId = _gems, Num = GlobalInfo.LinkReward2 });
        return GuideRetCode.Msg_Error_Guide_None;
    }

    /// <summary>Features bring something when they open.</summary>
    private GuideRetCode Welcome(uint feature)
    {
        if (!Features.IsOpen(Tables, Player, (FunctionOpenType)feature))
        {
            return GuideRetCode.Msg_Error_Guide_Function_Not_Open;
        }
        if (Player.Guide.FunctionOpenIds.Contains(feature))
        {
            return GuideRetCode.Msg_Error_Guide_Already_Get_Function_Award;
        }
        Player.Guide.FunctionOpenIds.Add(feature);
        Purse.Gain(Tables.Get<AccountInfoList>().FunctionInfoList[(short)feature].AwardRes);
        return GuideRetCode.Msg_Error_Guide_None;
    }

    /// <summary>Players without an account are taken at their word.</summary>
    private GuideRetCode Bind()
    {
        if (Player.HasBindReward)
        {
            return GuideRetCode.Msg_Error_Guide_Already_Get_Link_Award;
        }
        if (_server.Accounts.IsBound(Player.Role.UserId) == false)
        {
            return GuideRetCode.Msg_Error_Guide_Get_Link_Award_After_Click;
        }
        Player.HasBindReward = true;
        Purse.Gain(new QuestReward { ItemId = _gems, Num = GlobalInfo.AccountBindingAward });
        return GuideRetCode.Msg_Error_Guide_None;
    }
}
