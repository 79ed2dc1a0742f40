using AccountMsg;

namespace Vantor.Sys.Quest;

/// <summary>
/// The system for feats: grades that the player reaches one after the other. A grade, such as "Captain 3", consists of a rank and a step. It brings a
/// reward every day.
/// </summary>
public sealed partial class FeatsSys : Sys_Singleton<FeatsSys>, ISubSys
{
    /// <summary>The id of a grade is its rank times this factor, plus its step.</summary>
    private const int _rankFactor = 100;

    private ST_FEATS_DATA? FeatsData;

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_FEATS_INFO.Parser, push => FeatsData = push.Data);
        Hear(MSG_RESP_FEATS_GET_DAILY_REWARD.Parser, ON_MSG_RESP_FEATS_GET_DAILY_REWARD);
        Hear(MSG_RESP_FEATS_LEVEL_UP.Parser, ON_MSG_RESP_FEATS_LEVEL_UP);
    }

    public void Clear() => FeatsData = null;

    /// <summary>Returns the rank to which a grade belongs, and the step within this rank; both are 0 if there is no grade.</summary>
    /// <param name="CurLevel">Id of a grade; -1 for the player's own.</param>
    public (int x, int y) GetCurFeatsId(int CurLevel = -1)
    {
        if (FeatsData == null)
        {
            return (0, 0);
        }
        var grade = CurLevel == -1 ? FeatsData.CurFeatGradeId : CurLevel;
        return (grade / _rankFactor, grade % _rankFactor);
    }

    /// <summary>Whether there is a next grade, and the player meets all of its conditions.</summary>
    public bool CheckUpgrade()
    {
        var current = GetCurFeatsId();
        var table = SchemeMgr.singleton.GetFeatsInfoMgr();
        var next = table.GetNextFeatsId(current);
        return FeatsData != null && next != current && table.GetFeatsInfo(next.x, next.y) is { } info && FeatsCondition.Of(info).All(static condition => condition.IsMet);
    }

    /// <summary>Whether today's reward can be claimed.</summary>
    public bool CheckReward()
    {
        if (FeatsData == null)
        {
            return false;
        }
        var lastClaim = FeatsData.GetDailyRewardTime; // 0 if no reward of the current grade was claimed yet
        return lastClaim == 0 ? FeatsData.CurFeatGradeId >= 1 : SysMgr.DayOf(lastClaim) != SysMgr.Today;
    }

    /// <summary>Claims the daily reward of the player's grade.</summary>
    public void RequestGetReward() => SendOnce<MSG_RESP_FEATS_GET_DAILY_REWARD>(new MSG_REQUEST_FEATS_GET_DAILY_REWARD());

    /// <summary>Asks the server for the next grade of feats.</summary>
    public void RequestLevelUp() => SendOnce<MSG_RESP_FEATS_LEVEL_UP>(new MSG_REQUEST_FEATS_LEVEL_UP());

    private void ON_MSG_RESP_FEATS_GET_DAILY_REWARD(MSG_RESP_FEATS_GET_DAILY_REWARD reply)
    {
        if (reply.RetCode == 0 && FeatsData != null)
        {
            FeatsData.GetDailyRewardTime = SysMgr.Now;
        }
        Post(SysMessageTypes.SMT_Feats_Reward, reply.RetCode);
    }

    /// <summary>Updates the player's grade. The new daily reward can be claimed at once.</summary>
    private void ON_MSG_RESP_FEATS_LEVEL_UP(MSG_RESP_FEATS_LEVEL_UP reply)
    {
        if (reply.RetCode == 0 && FeatsData != null)
        {
            FeatsData.CurFeatGradeId = reply.CurFeatGradeId;
            FeatsData.GetDailyRewardTime = 0;
        }
        Post(SysMessageTypes.SMT_Feats_LevelUp, reply.RetCode);
    }
}
