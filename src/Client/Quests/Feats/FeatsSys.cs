using AccountMsg;

namespace Vantor.Sys.Quest;

/// <summary>
/// Feats: a ladder of ranks with steps, climbed one by one by whoever has come far enough with stages, level, core and power. Each
/// step pays something every day.
/// </summary>
public sealed partial class FeatsSys : Sys_Singleton<FeatsSys>, ISubSys
{
    /// <summary>A grade's number is its rank times this, and its step.</summary>
    private const int _aRank = 100;

    private ST_FEATS_DATA? FeatsData;

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_FEATS_INFO.Parser, push => FeatsData = push.Data);
        Hear(MSG_RESP_FEATS_GET_DAILY_REWARD.Parser, ON_MSG_RESP_FEATS_GET_DAILY_REWARD);
        Hear(MSG_RESP_FEATS_LEVEL_UP.Parser, ON_MSG_RESP_FEATS_LEVEL_UP);
    }

    public void Clear() => FeatsData = null;

    /// <param name="CurLevel">A grade's number; -1 for the player's own.</param>
    /// <returns>Rank and step; zeros while there is none.</returns>
    public (int x, int y) GetCurFeatsId(int CurLevel = -1)
    {
        var grade = FeatsData == null ? 0 : CurLevel == -1 ? FeatsData.CurFeatGradeId : CurLevel;
        return (grade / _aRank, grade % _aRank);
    }

    /// <summary>The next step is there, and the player has all that it asks for.</summary>
    public bool CheckUpgrade()
    {
        var current = GetCurFeatsId();
        var table = SchemeMgr.singleton.GetFeatsInfoMgr();
        var next = table.GetNextFeatsId(current);
        return FeatsData != null && next != current && table.GetFeatsInfo(next.x, next.y) is { } info && FeatsCondition.Of(info).All(static condition => condition.IsMet);
    }

    /// <summary>Today's reward waits.</summary>
    public bool CheckReward()
    {
        if (FeatsData is null or { GetDailyRewardTime: < 1 })
        {
            return FeatsData is { CurFeatGradeId: >= 1, GetDailyRewardTime: 0 };
        }
        return SysMgr.DayOf(FeatsData.GetDailyRewardTime) != SysMgr.Today;
    }

    public void RequestGetReward() => SendOnce<MSG_RESP_FEATS_GET_DAILY_REWARD>(new MSG_REQUEST_FEATS_GET_DAILY_REWARD());

    public void RequestLevelUp() => SendOnce<MSG_RESP_FEATS_LEVEL_UP>(new MSG_REQUEST_FEATS_LEVEL_UP());

    private void ON_MSG_RESP_FEATS_GET_DAILY_REWARD(MSG_RESP_FEATS_GET_DAILY_REWARD reply)
    {
        if (reply.RetCode == 0 && FeatsData != null)
        {
            FeatsData.GetDailyRewardTime = SysMgr.Now;
        }
        Post(SysMessageTypes.SMT_Feats_Reward, reply.RetCode);
    }

    /// <summary>A new grade pays at once, whatever was taken today.</summary>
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
