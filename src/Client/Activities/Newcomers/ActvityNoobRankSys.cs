using RankMsg;

namespace Vantor.Sys.Activity;

/// <summary>The system of the newcomer ranking, a competition of new players in the expedition. In names, <c>Nood</c> is a misspelt <c>Noob</c>.</summary>
public sealed class ActvityNoobRankSys : Sys_Singleton<ActvityNoobRankSys>, ISubSys
{
    /// <summary>The state of the season and of the daily reward, without the ranking.</summary>
    private MSG_RESP_QUERY_NOOB_SUMMARY? _summary;

    /// <summary>The last loaded part of the ranking, with the player's own rank.</summary>
    private MSG_RESP_LOAD_NOOB? _NoodData;

    /// <summary>Whether the player may join the current season of the newcomer ranking.</summary>
    public bool IsOpen => _summary is { RetCode: 0, State: 1 } && SecondsLeft > 0;

    /// <summary>Whether the player has joined the current season.</summary>
    public bool IsRunning => IsOpen && _summary!.JoinFlag == 1;

    /// <summary>Seconds until the season ends.</summary>
    public long SecondsLeft => SysMgr.GetInstance().SecondsUntil(_summary?.RefreshDate ?? 0);

    /// <summary>Whether the player can still claim the reward for yesterday's rank.</summary>
    public bool HasReward => IsRunning && _summary!.DailyRewardsStatus == 1;

    /// <summary>Returns the player's rank, from 0, as last loaded; -1 if it is unknown or the player hasn't joined.</summary>
    public int GetSelfNoodRank() => _NoodData?.OwnRank?.Rank ?? -1;

    /// <summary>Requests the state of the season and of the daily reward, without the ranking.</summary>
    public void RequestNoobSummary() => Send(new MSG_REQUEST_QUERY_NOOB_SUMMARY());

    /// <summary>Requests a part of the ranking.</summary>
    /// <param name="start">The first rank, from 0.</param>
    /// <param name="stop">The rank after the last one.</param>
    public void RequestNoob(int start, int stop) => Send(new MSG_REQUEST_LOAD_NOOB { Start = (uint)start, Stop = (uint)stop });

    /// <summary>Claims the reward for yesterday's rank.</summary>
    public void RequestReward() => SendOnce<MSG_RESP_NOOB_DAILY_REWARD>(new MSG_REQUEST_NOOB_DAILY_REWARD());

    /// <param name="join">True to take part in the current season, false to leave it.</param>
    public void RequestJoin(bool join)
    {
        Send(new MSG_REQUEST_NOOB_JOIN_FLAG { JoinFlag = join ? 1u : 0 });
        _summary?.JoinFlag = join ? 1u : 0; // without waiting for the server, because the event centre closes after two seconds without an event
    }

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
        // Ignores the answer to RequestJoin: the event centre, which opens after the request, asks for the new state.
        Hear(MSG_RESP_NOOB_JOIN_FLAG.Parser, static _ => { });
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
