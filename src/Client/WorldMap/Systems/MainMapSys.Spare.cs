using MapMsg;
using RankMsg;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MainMapSys
{
    /// <summary>Returns the seconds until the next siege.</summary>
    public long GetNextSiegeTimeLeft() => SysMgr.GetInstance().SecondsUntil(nextSiegeOpenTime);

    /// <param name="startIdx">The first rank that is requested. Ranks begin at 1.</param>
    /// <param name="stopIdx">The last rank that is requested.</param>
    public void RequestMonsterSiegeRank_Player(int startIdx, int stopIdx)
    {
        WorldMapSystem.LogWarning("MSG_REQUEST_RANK_SIEGE_PLAYER start:{0} stop:{1}", startIdx, stopIdx);
        Send(new MSG_REQUEST_RANK_SIEGE_PLAYER { Start = (uint)startIdx, Stop = (uint)stopIdx });
    }

    /// <param name="startIdx">The first rank that is requested. Ranks begin at 1.</param>
    /// <param name="stopIdx">The last rank that is requested.</param>
    /// <param name="guildId">The guild whose rank the answer contains in addition to the list; 0 for none.</param>
    public void RequestMonsterSiegeRank_Guild(int startIdx, int stopIdx, ulong guildId)
    {
        WorldMapSystem.LogWarning("MSG_REQUEST_RANK_SIEGE_GUILD start:{0} stop:{1} guild:{2}", startIdx, stopIdx, guildId);
        Send(new MSG_REQUEST_RANK_SIEGE_GUILD { Start = (uint)startIdx, Stop = (uint)stopIdx, GuildId = guildId });
    }

    public void RequestPlayerInfo(ulong userId) => Send(new MSG_REQUEST_MAP_GET_PLAYER_INFO { UserId = userId });

    /// <summary>Stops the player's island where it is.</summary>
    public void RequestAbortMove() => Send(new MSG_REQUEST_MAP_PLAYER_CASTLE_STAY());
}
