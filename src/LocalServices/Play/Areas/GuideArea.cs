using GuideMsg;

namespace Vantor.LocalServices;

/// <summary>
/// The tutorial's progress, and rewards that are given once: for the survey, a rating, new features, and linking an account. In the names of messages,
/// "link" stands for the survey, and "bind" for linking an account.
/// </summary>
internal sealed class GuideArea : Area
{
    private const uint _surveyOpenedFlag = 1;
    private const uint _surveyRewardFlag = 2;

    /// <summary>
    /// Highest player level of beginners. When a player above this level enters the game, all guides for levels below the player's own count as completed,
    /// even those that an update has added.
    /// </summary>
    private const int _lastBeginnerLevel = 9;

    private readonly GameServer _server;

    public GuideArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_GUIDE_RECORD>(request => Send(new MSG_RESP_GUIDE_RECORD { RetCode = (int)Complete(request.GuideId), GuideId = request.GuideId }));
        On<MSG_REQUEST_GUIDE_UPDATE>(request => Player.Guide.NowGuideId = request.GuideId);
        On<MSG_REQUEST_GUIDE_RECORD_STEP>(static _ => { }); // only for statistics, which aren't kept here
        On<MSG_REQUEST_GET_LINK_REWARD>(request => Send(new MSG_RESP_GET_LINK_REWARD { RetCode = (int)AnswerSurvey(request.Type), Type = request.Type }));
        On<MSG_REQUEST_GET_RATING_REWARD>(request => Send(new MSG_RESP_GET_RATING_REWARD { RetCode = (int)Rate(request.Type), Type = request.Type }));
        On<MSG_REQUEST_GET_FUNCTION_OPEN_REWARD>(request =>
            Send(new MSG_RESP_GET_FUNCTION_OPEN_REWARD { RetCode = (int)RewardFeature(request.FunctionOpenId), FunctionOpenId = request.FunctionOpenId }));
        On<MSG_REQUEST_GOT_BINGDING_AWARD>(_ =>
        {
            Send(new MSG_RESP_GOT_BINGDING_AWARD { RetCode = (int)RewardAccountLink() });
            TellBindReward(); // the client regards the reward as received even after a refusal; this notice corrects that
        });
    }

    public override void Enter()
    {
        var hasSkippedTutorial = Player.Guide.GuideIds.Count == 0 && Player.Role.Level > 1;
        if (!_server.HasTutorial)
        {
            EndTutorial(upTo: int.MaxValue);
        }
        else if (hasSkippedTutorial || Player.Role.Level > _lastBeginnerLevel)
        {
            EndTutorial((int)Player.Role.Level - 1); // the player may have left during the guide for the current level
        }
        Send(Player.Guide);
        TellBindReward();
    }

    /// <summary>Tells the client whether the player has received the reward for linking an account.</summary>
    private void TellBindReward() => Send(new MSG_NOTICE_GOT_BINGDING_AWARD { GotTimes = Player.HasBindReward ? 1 : 0 });

    /// <summary>Marks the tutorial's guides as completed.</summary>
    /// <param name="upTo">Highest level whose guides count as completed. Guides for features that open later are still shown.</param>
    private void EndTutorial(int upTo)
    {
        const int levelGuide = 6; // type of the guides that begin at a player level, which is ValueList[0]
        var guides = Tables.Get<GuideTypeList>();
        var passedGuides = guides._List.Values.SelectMany(static list => list._List)
            .Where(guide => guide.Type != levelGuide || guide.ValueList[0] <= upTo).Select(static guide => guide.GuideId);
        var orderedGuides = guides.GuideIdList.Select(static id => (uint)id); // includes the opening story, which isn't in _List
        Player.Guide.GuideIds.Add(passedGuides.Concat(orderedGuides).Except(Player.Guide.GuideIds).ToList());
        Player.Guide.NowGuideId = 0;
    }

    /// <summary>Marks a guide as completed. The first battle is played without the server, so its reward is given here.</summary>
    private GuideRetCode Complete(uint guide)
    {
        const uint firstBattleGuide = 3001;
        const int medalItem = 1207;
        if (Player.Guide.GuideIds.Contains(guide))
        {
            return GuideRetCode.Msg_Error_Guide_Already_Completed;
        }
        Player.Guide.GuideIds.Add(guide);
        Player.Guide.NowGuideId = Player.Guide.NowGuideId == guide ? 0 : Player.Guide.NowGuideId;
        if (guide == firstBattleGuide)
        {
            Purse.Gain(new QuestReward { ItemId = medalItem, Num = 1 });
        }
        return GuideRetCode.Msg_Error_Guide_None;
    }

    /// <summary>Remembers that the player has opened the survey, or gives the reward when the player has returned from it.</summary>
    private GuideRetCode AnswerSurvey(EM_LINK_FLAG_TYPE stage)
    {
        if (stage == EM_LINK_FLAG_TYPE.ELftClick)
        {
            Player.Guide.GetLinkRwdFlag |= _surveyOpenedFlag;
            return GuideRetCode.Msg_Error_Guide_None;
        }
        if (Player.Guide.GetLinkRwdFlag != _surveyOpenedFlag)
        {
            return Player.Guide.GetLinkRwdFlag == 0 ? GuideRetCode.Msg_Error_Guide_Get_Link_Award_After_Click : GuideRetCode.Msg_Error_Guide_Already_Get_Link_Award;
        }
        Player.Guide.GetLinkRwdFlag |= _surveyRewardFlag;
        Purse.Gain(ResourceType.RT_Gem, GlobalInfo.LinkReward);
        return GuideRetCode.Msg_Error_Guide_None;
    }

    /// <summary>
    /// Gives the reward for a rating, once. The client sends two requests, ELftClick and ELftGetReward, and shows the reward for each that succeeds.
    /// Therefore, ELftClick is always refused.
    /// </summary>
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
        Purse.Gain(ResourceType.RT_Gem, GlobalInfo.LinkReward2);
        return GuideRetCode.Msg_Error_Guide_None;
    }

    /// <summary>Gives the reward for a feature that has opened, once.</summary>
    private GuideRetCode RewardFeature(uint feature)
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

    /// <summary>Gives the reward for linking an account, once.</summary>
    private GuideRetCode RewardAccountLink()
    {
        if (Player.HasBindReward)
        {
            return GuideRetCode.Msg_Error_Guide_Already_Get_Link_Award;
        }
        var hasUnlinkedAccount = _server.Accounts.IsBound(OwnId) == false;
        if (hasUnlinkedAccount)
        {
            return GuideRetCode.Msg_Error_Guide_Get_Link_Award_After_Click;
        }
        Player.HasBindReward = true;
        Purse.Gain(ResourceType.RT_Gem, GlobalInfo.AccountBindingAward);
        return GuideRetCode.Msg_Error_Guide_None;
    }
}
