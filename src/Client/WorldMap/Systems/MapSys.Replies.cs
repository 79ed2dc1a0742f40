using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Sys.WorldMap;

/// <content>The part that handles the server's answers and notifications.</content>
public sealed partial class MapSys
{
    /// <summary>"Your captain called off the attack." Also shown if the player hasn't joined the captain's battle in time.</summary>
    private const int _attackCalledOffText = 150087;

    public void RegisterMessageCallback()
    {
        Hear(MSG_PUSH_MAP_EVENT.Parser, ON_MSG_PUSH_MAP_EVENT);
        Hear(MSG_RESP_MAP_VIEW_DETAIL_INFO.Parser, ON_MSG_RESP_MAP_VIEW_DETAIL_INFO);
        Hear(MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser, OnReceivePlayerCastleState);
        Hear(MSG_RESP_MAP_PLAYER_CASTLE_MOVE.Parser, ON_MSG_RESP_MAP_PLAYER_CASTLE_MOVE);
        Hear(MSG_RESP_MAP_PLAYER_CASTLE_STAY.Parser, ON_MSG_RESP_MAP_PLAYER_CASTLE_STAY);
        Hear(MSG_PUSH_MAP_RM_CACHE.Parser, ON_MSG_PUSH_MAP_RM_CACHE);
        Hear(MSG_RESP_MAP_GET_CASTLE_STATE.Parser); // only logged
        Hear(MSG_PUSH_MAP_ATK_QUIT_BY_CAPTAIN.Parser, ON_MSG_PUSH_MAP_ATK_QUIT_BY_CAPTAIN);
        HearMonsterMessages();
        Hear<(ulong, PathData.ArrivedAttachment)>(SysMessageTypes.SMT_WorldMap_MoveArrived, OnArrived);
        Hear<(ulong, PathData.ArrivedAttachment)>(SysMessageTypes.SMT_WorldMap_TransferArrived, OnArrived);
    }

    public void Clear()
    {
    }

    /// <summary>
    /// If the player's island has arrived, tells the server to forget the purpose of its march. This must happen before other handlers can start a new
    /// march.
    /// </summary>
    private void OnArrived((ulong Id, PathData.ArrivedAttachment) island)
    {
        if (island.Id == PlayerSys.OwnId)
        {
            RequestSetCastleStateClientParam(0); // 0: no purpose
        }
    }

    private void ON_MSG_PUSH_MAP_EVENT(MSG_PUSH_MAP_EVENT message)
    {
        var map = WorldMapSystem.Instance.currentMap;
        if (map == null)
        {
            return;
        }
        foreach (var record in message.CastleMoveList)
        {
            OnReceivePlayerCastleState(record);
        }
        foreach (var territory in message.GuildList)
        {
            map.logic.guildLayerLogic.Replace(territory.ConvertToGuildData());
        }
        foreach (var monster in message.MonsterSiegeList)
        {
            ShowSiegeMonster(monster, isNew: true);
        }
    }

    /// <summary>Updates the units around the camera. Removes all others, except those that must stay loaded.</summary>
    private void ON_MSG_RESP_MAP_VIEW_DETAIL_INFO(MSG_RESP_MAP_VIEW_DETAIL_INFO reply)
    {
        var map = GetMap((EM_MAP_TYPE)(reply.MapType & 0xFFFF)); // the upper 16 bits are the map's id
        if (map == null)
        {
            return;
        }
        var player = PlayerSys.GetInstance().GetPlayerData();
        player.MapId = GetMapId(reply.MapType);
        player.MapType = (short)reply.MapType;
        map.logic.OnRequestViewInfoRemoveCache(reply.ViewPoint.ConvertToVector2Int(), reply.ViewWidth, reply.ViewHeight, force: false);
        foreach (var record in reply.PlayerCastleList)
        {
            OnReceivePlayerCastleState(record);
        }
        var layer = map.logic.homeLayerLogic;
        foreach (var lord in reply.MonsterLordList)
        {
            layer.AddUnitLogic(lord.ConvertToLordMonsterData(map));
        }
        foreach (var guard in reply.MonsterLordGuardList)
        {
            layer.AddUnitLogic(guard.ConvertToLordGuardMonsterData(map));
        }
        foreach (var monster in reply.MonsterSiegeList)
        {
            (layer.AddUnitLogic(monster.ConvertToSiegeMonsterData(map)) as SiegeMonsterLogic)?.BeginMoveFollowPath(monster.ConvertToPathData());
        }
        foreach (var npc in reply.MonsterSiegeNpcList)
        {
            layer.AddUnitLogic(npc.ConvertToSiegeNpcData(map));
        }
    }

    /// <summary>Handles the answer to a march request. After a refusal, nothing has to be undone, since the server also reports where the island is.</summary>
    private static void ON_MSG_RESP_MAP_PLAYER_CASTLE_MOVE(MSG_RESP_MAP_PLAYER_CASTLE_MOVE reply)
    {
        const int cannotMoveText = 400039;
        WorldMapSystem.Instance.currentMap.IfThere(map => map.pathFinderMgr?.AnsweredId = reply.MoveSeqId);
        if (reply.RetCode == 0)
        {
            return;
        }
        Log.Warning($"寻路响应 失败, 返回码:{reply.RetCode}"); // "the march was refused, code ..."
        if (reply.RetCode == (int)MapRetCode.Msg_Error_Map_PlayerCastleStatueNotNone)
        {
            Toast(cannotMoveText);
        }
    }

    private static void ON_MSG_RESP_MAP_PLAYER_CASTLE_STAY(MSG_RESP_MAP_PLAYER_CASTLE_STAY reply) => Log.Warning("行军中断 ON_MSG_RESP_MAP_PLAYER_CASTLE_STAY"); // "the march was stopped"

    private static void ON_MSG_PUSH_MAP_ATK_QUIT_BY_CAPTAIN(MSG_PUSH_MAP_ATK_QUIT_BY_CAPTAIN message) => Toast(Text(_attackCalledOffText));

    /// <summary>
    /// Removes islands that are so far away that the server doesn't report them any more. Without this removal, these islands would seem to sail forever.
    /// </summary>
    private void ON_MSG_PUSH_MAP_RM_CACHE(MSG_PUSH_MAP_RM_CACHE message)
    {
        var map = WorldMapSystem.Instance.currentMap;
        if (map == null)
        {
            return;
        }
        foreach (var id in message.PlayerCastleMoveIdList)
        {
            WorldMapSystem.LogWarning("移除缓存-通知 服务器通知,移除客户端不可见的移动信息 家园 id:{0}", id); // "The server says that an island's march is out of view"
            FindMapSystem(PlayerSys.GetInstance().GetPlayerData().MapType)?.RemoveIsland(id);
        }
        foreach (var id in message.GuildIdList)
        {
            map.logic.guildLayerLogic.RemoveFromResidentRoleCache(EUnitType.Guild, id); // allows the territory to be unloaded when the camera is away
        }
    }
}
