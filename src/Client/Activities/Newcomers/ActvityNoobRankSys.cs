using RankMsg;

namespace Vantor.Sys.Activity;

/// <summary>Newcomers race each other through the expedition. What the server answers goes to the screens as it is.</summary>
public sealed class ActvityNoobRankSys : Sys_Singleton<ActvityNoobRankSys>, ISubSys
{
    private MSG_RESP_QUERY_NOOB_SUMMARY? _summary;
    private MSG_RESP_LOAD_NOOB? _NoodData;

    /// <summary>The season runs, and the player is one of those whom it is for.</summary>
    public bool IsOpen => _summary is { RetCode: 0, State: 1 } && SecondsLeft > 0;

    /// <summary>He takes part.</summary>
    public bool IsRunning => IsOpen && _summary!.JoinFlag == 1;

    public long SecondsLeft => SysMgr.GetInstance().SecondsUntil(_summary?.RefreshDate ?? 0);

    /// <summary>Yesterday's place has a reward that wasn't claimed yet.</summary>
    public bool HasReward => IsRunning && _summary!.DailyRewardsStatus == 1;

    /// <summary>The player's place in the page that came last, from 0, or -1.</summary>
    public int GetSelfNoodRank() => _NoodData?.OwnRank?.Rank ?? -1;

    public void RequestNoobSummary() => Send(new MSG_REQUEST_QUERY_NOOB_SUMMARY());

    /// <param name="start">From 0.</param>
    /// <param name="stop">The place after the last one.</param>
    public void RequestNoob(int start, int stop) => Send(new MSG_REQUEST_LOAD_NOOB { Start = (uint)start, Stop = (uint)stop });

    public void RequestReward() => SendOnce<MSG_RESP_NOOB_DAILY_REWARD>(new MSG_REQUEST_NOOB_DAILY_REWARD());

    public void RequestJoin(bool join) => Send(new MSG_REQUEST_NOOB_JOIN_FLAG { JoinFlag = join ? 1u : 0 });

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_QUERY_NOOB_SUMMARY.Parser, reply =>
        {
            _summary = reply;
            Post(SysMessageTypes.SMT_KingExpedtion_NoobSummary, reply.RetCode, reply);
        });
        Hear(MSG_RESP_LOAD_NOOB.Parser, reply =>
        {
            _NoodData = reply;
            Post(SysMessageTypes.SMT_KingExpedtion_NoobRank, reply.RetCode, reply);
        });
        Hear(MSG_RESP_NOOB_DAILY_REWARD.Parser, ON_MSG_RESP_NOOB_DAILY_REWARD);
        Hear(MSG_RESP_NOOB_JOIN_FLAG.Parser, static _ => { }); // the activity centre, to which the player goes, asks how things stand
        HearNewDay(RequestNoobSummary);
    }

    public void Clear()
    {
        _summary = null;
        _NoodData = null;
    }

    private void ON_MSG_RESP_NOOB_DAILY_REWARD(MSG_RESP_NOOB_DAILY_REWARD reply)
    {
        if (reply.RetCode == 0 && _summary != null)
        {
            _summary.DailyRewardsStatus = reply.DailyRewardsStatus;
        }
        Post(SysMessageTypes.SMT_KingExpedtion_NoobReward, reply.RetCode, reply);
    }
}
