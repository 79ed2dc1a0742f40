using MapMsg;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <content>The part that handles the server's answers and notifications.</content>
public sealed partial class MainMapSys
{
    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_MAP_GUILD_LAND_POSITION.Parser, ON_MSG_RESP_MAP_GUILD_LAND_POSITION);
        Hear(MSG_PUSH_MAP_GUILD_BUILD_LAYOUT.Parser, ON_MSG_PUSH_MAP_GUILD_BUILD_LAYOUT);
        Hear(MSG_RESP_MAP_GET_PLAYER_INFO.Parser, ON_MSG_RESP_MAP_GET_PLAYER_INFO);
        Hear(MSG_RESP_MAP_ENTRY_DUPLICATE.Parser, ON_MSG_RESP_MAP_ENTRY_DUPLICATE);
        Hear(MSG_RESP_MAP_JUMP.Parser, ON_MSG_RESP_MAP_JUMP);
        Hear(MSG_RESP_MAP_ATK_PLAYER.Parser, ON_MSG_RESP_MAP_ATK_PLAYER);
        Hear(MSG_RESP_MAP_PVP.Parser, ON_MSG_RESP_MAP_PVP);
        // The bag needs the current treasure, to warn before a new treasure map replaces it.
        Hear(LoginMsg.MSG_RESP_LOGIN_FIRST_ENTRY_MAP.Parser, _ => AskForTreasures());
        RegisterMonsterSiege();
        RegisterTreasureMessageCallBack();
    }

    private void ON_MSG_PUSH_MAP_GUILD_BUILD_LAYOUT(MSG_PUSH_MAP_GUILD_BUILD_LAYOUT message)
    {
        if (map != null)
        {
            map.logic.guildLayerLogic.Replace(message.ConvertToGuildData());
        }
    }

    /// <summary>Moves the camera to the territory of the player's guild. Enters the map first if necessary.</summary>
    private void ON_MSG_RESP_MAP_GUILD_LAND_POSITION(MSG_RESP_MAP_GUILD_LAND_POSITION reply)
    {
        if (reply.RetCode != 0 || map == null)
        {
            return;
        }
        var cell = reply.StayPoint.ConvertToVector2Int();
        if (map.isEnter)
        {
            map.LocateHomePosByTruePos(cell);
        }
        else
        {
            WorldMapSystem.EnterAndRun(map => new LocateTask(map, cell));
        }
    }

    private static void ON_MSG_RESP_MAP_GET_PLAYER_INFO(MSG_RESP_MAP_GET_PLAYER_INFO reply)
    {
        if (reply.BaseInfo != null)
        {
            Post(SysMessageTypes.SMT_WorldMap_GetPlayerInfoResp, 0, reply.BaseInfo);
        }
    }

    private static void ON_MSG_RESP_MAP_ENTRY_DUPLICATE(MSG_RESP_MAP_ENTRY_DUPLICATE reply)
    {
        switch ((MapRetCode)reply.RetCode)
        {
            case MapRetCode.Msg_Error_Map_None: // no error
                TeamController.singleton.ClearAllTeamInfo(MSG_MAP_TEAM_REASON.ETeamReasonEntryDungeon); // the server then reports the team in the dungeon
                SceneController.singleton.EnterMultiDungeon(reply.DuplicateId);
                break;
            case MapRetCode.Msg_Error_Map_PlayerNotCaptain:
                Toast(_onlyCaptainWithTeamText);
                break;
            case MapRetCode.Msg_Error_Map_PlayerNotJoinTeam:
                Toast(_needsTeamText);
                break;
        }
    }

    /// <summary>Shows why the player's island couldn't jump. The server only answers jumps that it refuses.</summary>
    private static void ON_MSG_RESP_MAP_JUMP(MSG_RESP_MAP_JUMP reply) => MessagePanelMgr.GetInstance().ShowRefusal(
        reply.RetCode, $"传送回调 - 错误才响应 MSG_RESP_MAP_JUMP : ret_code:{reply.RetCode} ", WorldMapSystem.Instance.currentMap switch
        {
            MultiDungeonMap => SharedTexts.LeaveDungeonFirst,
            InstanceMap => TeamSys.EveryoneSailsAloneText,
            _ => 0,
        });

    private static void ON_MSG_RESP_MAP_ATK_PLAYER(MSG_RESP_MAP_ATK_PLAYER reply)
    {
        const int acceptsNoDuelsText = 306116;
        if (reply.RetCode == 0)
        {
            return;
        }
        var text = (MapRetCode)reply.RetCode switch
        {
            MapRetCode.Msg_Error_Map_PlayerNotPVP => acceptsNoDuelsText,
            MapRetCode.Msg_Error_Map_PlayerIsInSnakeTeam => SharedTexts.NotInTeam,
            MapRetCode.Msg_Error_Map_Invincible or MapRetCode.Msg_Error_Map_NotAttackTm => SharedTexts.TargetIsProtected,
            _ => 0,
        };
        MessagePanelMgr.GetInstance().ShowRefusal(reply.RetCode, $"Error Code = {reply.RetCode}", text);
    }

    private void ON_MSG_RESP_MAP_PVP(MSG_RESP_MAP_PVP reply)
    {
        if (reply.RetCode == 0)
        {
            // While the player is on the map, updates of their island set isPVP.
            if (!IsReady)
            {
                self?.isPVP = reply.IsPvp;
            }
            Post(SysMessageTypes.SMT_WorldMap_SetPvpState, reply.IsPvp ? 1 : 0);
        }
    }
}
