using LeagueMsg;
using RankMsg;

namespace Assets.Scripts.Sys.RankList;

/// <summary>The system of the rankings of players and guilds, and of the player's league: a group of players who compete for weekly rewards.</summary>
public sealed partial class RankListSys : Sys_Singleton<RankListSys>, ISubSys
{
    /// <summary>The server's last notice about the league; null before the first one.</summary>
    private MSG_NOTICE_RANK_GROUP_REFRESH? groupRefreshData;

    /// <param name="IsGlobal">Whether all players are included. Otherwise only those with the player's language are.</param>
    /// <param name="start">The first rank, from 0.</param>
    /// <param name="stop">The last rank, from 0.</param>
    public void RequestTopList(bool IsGlobal, uint start, uint stop) =>
        Send(new MSG_REQUEST_RANK_TOP_PLAYERS_LOAD { IsGlobal = IsGlobal, Start = start, Stop = stop });

    /// <param name="language">The language of the guilds, as a value of <see cref="EM_LanguageType"/>. Has no effect if all guilds are included.</param>
    public void RequestTopGuild(bool IsGlobal, uint start, uint stop, int language) =>
        Send(new MSG_REQUEST_RANK_TOP_GUILD_LOAD { IsGlobal = IsGlobal, Start = start, Stop = stop, Language = language });

    /// <summary>Requests the players in the player's league, from one rank to another. Ranks are counted from 0.</summary>
    public void RequestGroupList(uint start, uint stop) =>
        Send(new MSG_REQUEST_RANK_GROUP_LOAD { Start = start, Stop = stop });

    /// <summary>Claims the league's reward for the player's rank in the previous week.</summary>
    /// <param name="tier">The tier of the reward, as the server sent it in <see cref="GOT_REWARDS"/>.</param>
    public void RequestRewards(LEAGUE_TIER_TYPE tier) =>
        SendOnce<MSG_RESP_RANK_GOT_REWARDS>(new MSG_REQUEST_RANK_GOT_REWARDS { Tier = tier });

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_RANK_TOP_GUILD_LOAD.Parser, static reply => Post(SysMessageTypes.SMT_RankList_TopGuild, reply.RetCode, reply));
        Hear(MSG_RESP_RANK_TOP_PLAYERS_LOAD.Parser, static reply => Post(SysMessageTypes.SMT_RankList_TopList, reply.RetCode, reply));
        Hear(MSG_RESP_RANK_GROUP_LOAD.Parser, static reply => Post(SysMessageTypes.SMT_RankList_GroupList, reply.RetCode, reply));
        Hear(MSG_RESP_RANK_GOT_REWARDS.Parser, ON_MSG_RESP_RANK_GOT_REWARDS);
        Hear(MSG_NOTICE_RANK_GROUP_REFRESH.Parser, ON_MSG_NOTICE_RANK_GROUP_REFRESH);
    }

    /// <summary>Does nothing, because the server sends a new notice about the league after each login.</summary>
    public void Clear()
    {
    }

    private void ON_MSG_RESP_RANK_GOT_REWARDS(MSG_RESP_RANK_GOT_REWARDS reply)
    {
        if (groupRefreshData != null)
        {
            groupRefreshData.GotRewards = false; // despite its name, it says whether a reward can still be claimed
        }
        Post(SysMessageTypes.SMT_RankList_Reward, reply.RetCode, null);
    }

    private void ON_MSG_NOTICE_RANK_GROUP_REFRESH(MSG_NOTICE_RANK_GROUP_REFRESH notice)
    {
        groupRefreshData = notice;
        Post(SysMessageTypes.SMT_Rank_Group_Refresh, 0, null);
    }
}
