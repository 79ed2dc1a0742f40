using LoginMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.Sys.ChangeServer;

/// <summary>The system for changing the server. Each server has its own world map.</summary>
public sealed class ChangeServerSys : Sys_Singleton<ChangeServerSys>, ISubSys
{
    /// <summary>Type of the map on which the player is. In messages, it is called the type of the server.</summary>
    public int curServerType => PlayerSys.GetInstance().GetPlayerData().MapType;

    public void RequestServerList() => Send(new MSG_REQUEST_SERVER_LIST { ServerType = curServerType });

    public void RequestServerInfo(int serverId)
    {
        Log.Info($"查询指定服务器 serverId:{serverId}, serverType:{curServerType}"); // "asks about a server"
        Send(new MSG_REQUEST_GET_SERVER_INFO { ServerType = curServerType, ServerId = serverId });
    }

    /// <summary>Requests to move the player's island to another server.</summary>
    public void RequestChangeServer(int serverId)
    {
        Log.Info($"玩家切服 请求 serverId:{serverId}, serverType:{curServerType}"); // "asks to change the server"
        var island = MainMapSys.GetInstance().self;
        Send(new MSG_REQUEST_CHANGE_SERVER { ServerType = curServerType, ServerId = serverId, WorldX = island?.posX ?? 0, WorldY = island?.posY ?? 0 });
    }

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_SERVER_LIST.Parser, ON_MSG_RESP_SERVER_LIST);
        Hear(MSG_RESP_GET_SERVER_INFO.Parser, ON_MSG_RESP_GET_SERVER_INFO);
        Hear(MSG_RESP_CHANGE_SERVER.Parser, ON_MSG_RESP_CHANGE_SERVER);
        Hear(MSG_PUSH_MAP_SERVER_CLOSE.Parser, ON_MSG_PUSH_MAP_SERVER_CLOSE);
    }

    public void Clear()
    {
    }

    private static void ON_MSG_RESP_SERVER_LIST(MSG_RESP_SERVER_LIST reply)
    {
        if (reply.RetCode == 0)
        {
            Post(SysMessageTypes.SMT_ChangeServer_GetServerList, reply.ServerType, reply);
        }
    }

    private static void ON_MSG_RESP_GET_SERVER_INFO(MSG_RESP_GET_SERVER_INFO reply)
    {
        const int unknownServerText = 501052;
        Log.Info($"查询指定服务器返回 retCode:{reply.RetCode}"); // "answer about a server"
        Post(SysMessageTypes.SMT_ChangeServer_GetServerInfo, reply.RetCode, reply);
        if (reply.RetCode != 0)
        {
            Toast(unknownServerText);
        }
    }

    private static void ON_MSG_RESP_CHANGE_SERVER(MSG_RESP_CHANGE_SERVER reply)
    {
        if (reply.RetCode == 0 && reply.Data != null)
        {
            EnterServer(reply.Data);
        }
        Log.Info($"玩家切服_返回  retCode:{reply.RetCode}" + (reply.Data == null ? "" : $", serverId:{reply.Data.ServerId}, serverType:{reply.Data.ServerType}")); // "The answer to a change of server"
        Post(SysMessageTypes.SMT_ChangeServer_Changed, reply.RetCode, reply);
    }

    private static void ON_MSG_PUSH_MAP_SERVER_CLOSE(MSG_PUSH_MAP_SERVER_CLOSE notice)
    {
        Post(SysMessageTypes.SMT_ChangeServer_ServerClose, 0, notice);
        Log.Info($"serverId:{notice.ServerId}, serverType:{notice.ServerType}， reason:{notice.Reason}");
    }

    /// <summary>Shows the server to which the player has moved. The island keeps its place, and all other units are replaced.</summary>
    private static void EnterServer(MSG_REQUEST_CHANGE_SERVER server)
    {
        var map = MainMapSys.GetInstance().map;
        if (map != null)
        {
            map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, PlayerSys.OwnId)?.SetState(EUnitState.Idle);
            map.ForgetUnits();
            map.logic.guildLayerLogic.RemoveAll();
        }
        var player = PlayerSys.GetInstance().GetPlayerData();
        player.MapId = (short)server.ServerId; // each server has one main map, whose id is the server's id
        player.MapType = (short)server.ServerType;
        if (map != null)
        {
            MapSys.GetInstance().RequestMapViewInfo(map.currentViewPoint);
        }
        MainMapSys.GetInstance().AskForTreasures();
        MainMapSys.GetInstance().RemoveSiegeLord(unitId: 0); // all lords
    }
}
