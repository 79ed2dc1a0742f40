using AccountMsg;
using GuideMsg;
using Vantor.Sys.KingExpedition;

namespace Vantor.Sys.Guide;

/// <content>
/// Rewards that a player gets only once: for the survey, for rating the game, for linking the account to another one, and for opened features. They
/// are stored in the record of the tutorial. In names and messages, "link" stands for the survey, and "bind" for linking the account.
/// </content>
public sealed partial class GuideSys
{
    /// <summary>How often the reward for linking the account was claimed.</summary>
    private int GotBindReward;

    /// <summary>Returns the state of the survey: bit 0 is set once its page was opened, bit 1 once its reward was claimed.</summary>
    public uint GetLinkFlag() => _GuideData?.GetLinkRwdFlag ?? 0;

    /// <summary>Whether the reward for rating the game was still unclaimed at the last login. A later claim doesn't change this.</summary>
    public bool CanAppRating() => _GuideData is null or { GetRatingRwdFlag: 0 };

    /// <summary>Whether the reward for linking the account to another one was claimed.</summary>
    public bool CheckAccountBindReward() => GotBindReward > 0;

    /// <summary>Whether the reward for the opening of this feature was claimed.</summary>
    public bool CheckFuncionOpenReward(uint functionId) => _GuideData?.FunctionOpenIds.Contains(functionId) == true;

    /// <summary>Whether a feature has opened whose reward wasn't claimed.</summary>
    public bool CheckFuncionOpenReward()
    {
        var stage = KingExpeditionSys.GetInstance().GetCurStage();
        // A feature's level is the id of the stage that opens it.
        var opened = SchemeMgr.singleton.GetExpStageInfoMgr().GetFunctionList().TakeWhile(feature => feature.level <= stage).Count();
        return (_GuideData?.FunctionOpenIds.Count ?? 0) < opened;
    }

    /// <summary>
    /// Whether the expedition has begun, and some reward for a feature can still be claimed now or later. Contrary to the name, it is false when all
    /// rewards were claimed.
    /// </summary>
    public bool CheckFuncionOpenRewardOver() => KingExpeditionSys.GetInstance().GetCurStage() != 0
        && (_GuideData?.FunctionOpenIds.Count ?? 0) < SchemeMgr.singleton.GetExpStageInfoMgr().GetFunctionList().Count;

    /// <summary>Tells the server that the survey was opened. If the server has already been told, claims the reward.</summary>
    public void RequestLinkReward() =>
        SendOnce<MSG_RESP_GET_LINK_REWARD>(new MSG_REQUEST_GET_LINK_REWARD { Type = GetLinkFlag() == 0 ? EM_LINK_FLAG_TYPE.ELftClick : EM_LINK_FLAG_TYPE.ELftGetReward });

    /// <summary>Reports that the player has rated the game or written feedback, and claims the reward.</summary>
    public void RequestGetRatingReward()
    {
        // SendOnce sends both requests, because they differ.
        SendOnce<MSG_RESP_GET_RATING_REWARD>(new MSG_REQUEST_GET_RATING_REWARD { Type = EM_LINK_FLAG_TYPE.ELftClick });
        SendOnce<MSG_RESP_GET_RATING_REWARD>(new MSG_REQUEST_GET_RATING_REWARD { Type = EM_LINK_FLAG_TYPE.ELftGetReward });
    }

    /// <summary>Claims the reward for linking the account to another one.</summary>
    public void RequestBindReward() => SendOnce<MSG_RESP_GOT_BINGDING_AWARD>(new MSG_REQUEST_GOT_BINGDING_AWARD());

    /// <summary>Claims the reward for the opening of a feature.</summary>
    public void RequestFunctionReward(uint functionId) => SendOnce<MSG_RESP_GET_FUNCTION_OPEN_REWARD>(new MSG_REQUEST_GET_FUNCTION_OPEN_REWARD { FunctionOpenId = functionId });

    private void HearRewardMessages()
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

    /// <summary>Called for each of the two requests in <see cref="RequestGetRatingReward"/>. The return code is 0 only in the answer that brings the reward.</summary>
    private static void ON_MSG_RESP_GET_RATING_REWARD(MSG_RESP_GET_RATING_REWARD reply) =>
        Post(SysMessageTypes.SMT_Guide_RatingReward, reply.RetCode);

    private void ON_MSG_RESP_GOT_BINGDING_AWARD(MSG_RESP_GOT_BINGDING_AWARD reply)
    {
        GotBindReward = 1; // if the server has refused, the notice that follows corrects this
        Post(SysMessageTypes.SMT_Guide_BindReward, reply.RetCode);
    }

    private void ON_MSG_NOTICE_GOT_BINGDING_AWARD(MSG_NOTICE_GOT_BINGDING_AWARD notice)
    {
        const int noReward = -1; // tells the handlers that the player gets nothing now
        GotBindReward = notice.GotTimes;
        Post(SysMessageTypes.SMT_Guide_BindReward, noReward);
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
