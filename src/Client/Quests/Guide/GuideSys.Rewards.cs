using AccountMsg;
using GuideMsg;
using Vantor.Sys.KingExpedition;

namespace Vantor.Sys.Guide;

/// <content>
/// Some rewards that the player gets once, kept in the same record: for the survey, for rating the game, for tying the account to
/// another one, and for features that have opened.
/// </content>
public sealed partial class GuideSys
{
    private int GotBindReward;

    /// <summary>The survey: bit 0 once its page was opened, bit 1 once the reward was taken.</summary>
    public uint GetLinkFlag() => _GuideData?.GetLinkRwdFlag ?? 0;

    /// <summary>The reward for rating the game wasn't taken before this login.</summary>
    public bool CanAppRating() => _GuideData is null or { GetRatingRwdFlag: 0 };

    /// <summary>The reward for tying the account to another one was taken.</summary>
    public bool CheckAccountBindReward() => GotBindReward > 0;

    /// <summary>The reward for this feature's opening was taken.</summary>
    public bool CheckFuncionOpenReward(uint functionId) => _GuideData?.FunctionOpenIds.Contains(functionId) == true;

    /// <summary>A feature has opened whose reward wasn't taken.</summary>
    public bool CheckFuncionOpenReward()
    {
        var stage = KingExpeditionSys.GetInstance().GetCurStage();
        var opened = SchemeMgr.singleton.GetExpStageInfoMgr().GetFunctionList().TakeWhile(function => function.level <= stage).Count();
        return (_GuideData?.FunctionOpenIds.Count ?? 0) < opened;
    }

    /// <summary>The expedition has begun, and some reward of this kind is still to come or to be taken.</summary>
    public bool CheckFuncionOpenRewardOver() => KingExpeditionSys.GetInstance().GetCurStage() != 0
        && (_GuideData?.FunctionOpenIds.Count ?? 0) < SchemeMgr.singleton.GetExpStageInfoMgr().GetFunctionList().Count;

    /// <summary>Opens the survey for the server's record; when that was done, claims the reward.</summary>
    public void RequestLinkReward() =>
        SendOnce<MSG_RESP_GET_LINK_REWARD>(new MSG_REQUEST_GET_LINK_REWARD { Type = GetLinkFlag() == 0 ? EM_LINK_FLAG_TYPE.ELftClick : EM_LINK_FLAG_TYPE.ELftGetReward });

    public void RequestGetRatingReward()
    {
        SendOnce<MSG_RESP_GET_RATING_REWARD>(new MSG_REQUEST_GET_RATING_REWARD { Type = EM_LINK_FLAG_TYPE.ELftClick });
        SendOnce<MSG_RESP_GET_RATING_REWARD>(new MSG_REQUEST_GET_RATING_REWARD { Type = EM_LINK_FLAG_TYPE.ELftGetReward });
    }

    public void RequestBindReward() => SendOnce<MSG_RESP_GOT_BINGDING_AWARD>(new MSG_REQUEST_GOT_BINGDING_AWARD());

    public void RequestFunctionReward(uint functionId) => SendOnce<MSG_RESP_GET_FUNCTION_OPEN_REWARD>(new MSG_REQUEST_GET_FUNCTION_OPEN_REWARD { FunctionOpenId = functionId });

    private void HearOfRewards()
    {
        Hear(MSG_RESP_GET_LINK_REWARD.Parser, ON_MSG_RESP_GET_LINK_REWARD);
        Hear(MSG_RESP_GET_RATING_REWARD.Parser, ON_MSG_RESP_GET_RATING_REWARD);
        Hear(MSG_RESP_GOT_BINGDING_AWARD.Parser, ON_MSG_RESP_GOT_BINGDING_AWARD);
        Hear(MSG_NOTICE_GOT_BINGDING_AWARD.Parser, ON_MSG_NOTICE_GOT_BINGDING_AWARD);
        Hear(MSG_RESP_GET_FUNCTION_OPEN_REWARD.Parser, ON_MSG_RESP_GET_FUNCTION_OPEN_REWARD);
    }

    private void ON_MSG_RESP_GET_LINK_REWARD(MSG_RESP_GET_LINK_REWARD reply)
    {
        if (reply.RetCode == 0 && _GuideData != null)
        {
            _GuideData.GetLinkRwdFlag |= 1u << (int)reply.Type;
        }
        Post(SysMessageTypes.SMT_Guide_LinkReward, reply.RetCode);
    }

    /// <summary>Of both requests alike: the server says which of them has brought the reward.</summary>
    private static void ON_MSG_RESP_GET_RATING_REWARD(MSG_RESP_GET_RATING_REWARD reply) =>
        Post(SysMessageTypes.SMT_Guide_RatingReward, reply.RetCode);

    private void ON_MSG_RESP_GOT_BINGDING_AWARD(MSG_RESP_GOT_BINGDING_AWARD reply)
    {
        GotBindReward = 1;
        Post(SysMessageTypes.SMT_Guide_BindReward, reply.RetCode);
    }

    private void ON_MSG_NOTICE_GOT_BINGDING_AWARD(MSG_NOTICE_GOT_BINGDING_AWARD notice)
    {
        const int onlyTold = -1;
        GotBindReward = notice.GotTimes;
        Post(SysMessageTypes.SMT_Guide_BindReward, onlyTold);
    }

    private void ON_MSG_RESP_GET_FUNCTION_OPEN_REWARD(MSG_RESP_GET_FUNCTION_OPEN_REWARD reply)
    {
        if (reply.RetCode == 0)
        {
            _GuideData?.FunctionOpenIds.Add(reply.FunctionOpenId);
            Post(SysMessageTypes.SMT_Guide_FunctionOpenReward, (int)reply.FunctionOpenId);
        }
    }
}
