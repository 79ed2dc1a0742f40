using MapMsg;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <content>The part that handles the server's answers and notifications.</content>
public sealed partial class TeamSys
{
    /// <summary>The result of <see cref="SysMessageTypes.SMT_WorldMap_TeamChangeEvent"/> is the kind of change, plus its reason times this factor.</summary>
    internal const int ReasonFactor = 1000;

    /// <summary>Text id: on this map, everyone sails alone.</summary>
    internal const int EveryoneSailsAloneText = 670217;

    /// <summary>Text id: the captain is too far away.</summary>
    internal const int TooFarText = 150074;

    private const int _teamIsGoneText = 202022;
    private const int _teamIsFullText = 202023;
    private const int _refusesToTeamUpText = 202051;

    /// <summary>The texts for the server's answers to an invitation.</summary>
    private static readonly Dictionary<MapRetCode, int> _invitationTexts = new()
    {
        [MapRetCode.Msg_Error_Map_None] = 150081, // "Invitation sent."
        [MapRetCode.Msg_Error_Map_PlayerOffline] = 202050, // "This player is offline."
        [MapRetCode.Msg_Error_Map_PlayerAlreadyInTeam] = 202054, // "This player is already in a team."
        [MapRetCode.Msg_Error_Map_TeamRefuseJoin] = _refusesToTeamUpText,
        [MapRetCode.Msg_Error_Map_Not_Open] = 202018, // "This player hasn't unlocked teams yet."
    };

    /// <summary>Registers the handlers. Some answers are only logged: changes arrive as separate messages, and refusals aren't shown.</summary>
    public void RegisterMessageCallback()
    {
        Hear(MSG_PUSH_MAP_TEAM_EVENT.Parser, ON_MSG_PUSH_MAP_TEAM_EVENT);
        Hear(MSG_RESP_MAP_TEAM_CREATE.Parser, ON_MSG_RESP_MAP_TEAM_CREATE);
        Hear(MSG_RESP_MAP_TEAM_INVITE.Parser, ON_MSG_RESP_MAP_TEAM_INVITE);
        Hear(MSG_NOTICE_MAP_TEAM_INVITE.Parser, ON_MSG_NOTICE_MAP_TEAM_INVITE);
        Hear(MSG_RESP_MAP_TEAM_INVITE_DEAL.Parser, ON_MSG_RESP_MAP_TEAM_INVITE_DEAL);
        Hear(MSG_NOTICE_MAP_TEAM_APPLY_JOIN.Parser, ON_MSG_NOTICE_MAP_TEAM_APPLY_JOIN);
        Hear(MSG_RESP_MAP_TEAM_APPLY_JOIN.Parser, ON_MSG_RESP_MAP_TEAM_APPLY_JOIN);
        Hear(MSG_RESP_MAP_TEAM_APPLY_JOIN_DEAL.Parser, ON_MSG_RESP_MAP_TEAM_APPLY_JOIN_DEAL);
        Hear(MSG_RESP_MAP_TEAM_TRANSFER_CAPTAIN.Parser);
        Hear(MSG_RESP_MAP_TEAM_EXIT.Parser, ON_MSG_RESP_MAP_TEAM_EXIT);
        Hear(MSG_RESP_MAP_TEAM_KICK_OUT.Parser);
        Hear(MSG_RESP_MAP_TEAM_SNAKE_JOIN.Parser, ON_MSG_RESP_MAP_TEAM_SNAKE_JOIN);
        Hear(MSG_RESP_MAP_TEAM_SNAKE_EXIT.Parser);
        Hear(MSG_RESP_MAP_TEAM_SNAKE_JOIN_CAPTAIN.Parser, ON_MSG_RESP_MAP_TEAM_SNAKE_JOIN_CAPTAIN);
        Hear(MSG_PUSH_MAP_TEAM_INFO.Parser, ON_MSG_PUSH_MAP_TEAM_INFO);
        Hear(MSG_PUSH_MAP_TEAM_SNAKE_JOIN.Parser, ON_MSG_PUSH_MAP_TEAM_SNAKE_JOIN);
        Hear(MSG_PUSH_MAP_TEAM_SNAKE_EXIT.Parser, ON_MSG_PUSH_MAP_TEAM_SNAKE_EXIT);
        Hear(MSG_RESP_MAP_TEAM_SNAKE_JOIN_CAPTAIN_DEAL.Parser);
        Hear(MSG_RESP_MAP_TEAM_SNAKE_JOIN_CAPTAIN_DEAL_FOR_TARGET.Parser);
        Hear(MSG_NOTICE_MAP_TEAM_SNAKE_JOIN_CAPTAIN.Parser, ON_MSG_NOTICE_MAP_TEAM_SNAKE_JOIN_CAPTAIN);
    }

    private static void ON_MSG_NOTICE_MAP_TEAM_INVITE(MSG_NOTICE_MAP_TEAM_INVITE notice) => Post(SysMessageTypes.SMT_WorldMap_TeamInviter, 0, notice.User);

    private static void ON_MSG_NOTICE_MAP_TEAM_APPLY_JOIN(MSG_NOTICE_MAP_TEAM_APPLY_JOIN notice) => Post(SysMessageTypes.SMT_WorldMap_TeamApplication, 0, notice.User);

    private static void ON_MSG_RESP_MAP_TEAM_SNAKE_JOIN(MSG_RESP_MAP_TEAM_SNAKE_JOIN reply) => ShowFollowRefusal(reply.RetCode);

    private static void ON_MSG_RESP_MAP_TEAM_SNAKE_JOIN_CAPTAIN(MSG_RESP_MAP_TEAM_SNAKE_JOIN_CAPTAIN reply) => ShowFollowRefusal(reply.RetCode);

    private static void ON_MSG_NOTICE_MAP_TEAM_SNAKE_JOIN_CAPTAIN(MSG_NOTICE_MAP_TEAM_SNAKE_JOIN_CAPTAIN notice) => Post(SysMessageTypes.SMT_WorldMap_TeamInviteFollow);

    /// <summary>Shows why the player can't follow the captain now, or why a member can't follow the player.</summary>
    private static void ShowFollowRefusal(int code)
    {
        var reason = (MapRetCode)code switch
        {
            MapRetCode.Msg_Error_Map_JoinSnakeTeamOutRange => TooFarText,
            MapRetCode.Msg_Error_Map_PlayerCastleStatueNotNone => SharedTexts.CaptainFights,
            MapRetCode.Msg_Error_Map_Not_Open => EveryoneSailsAloneText,
            _ => 0,
        };
        if (reason != 0)
        {
            Toast(reason);
        }
    }

    /// <summary>Creates the player's team with all its members, beginning with the captain. If the team is already known, adds the new members.</summary>
    private static void ON_MSG_PUSH_MAP_TEAM_INFO(MSG_PUSH_MAP_TEAM_INFO team)
    {
        const int teamSentByServer = 1; // 0 is a team that the player has founded
        Teams.myTeamId = team.TeamId;
        foreach (var member in team.PlayerList.Select(static player => player.ConvertToTeamSimpleMemberInfo()).Append(Self))
        {
            if (!Teams.CreateTeam(team.TeamId, member))
            {
                Teams.JoinTeam(team.TeamId, member);
            }
        }
        if (WorldMapSystem.Instance.currentMap is MainMap)
        {
            MainMapSys.GetInstance().RequestShowTreasureMonster();
        }
        Post(SysMessageTypes.SMT_WorldMap_TeamCreate, teamSentByServer, team.Reason);
    }

    /// <summary>Creates the team that the player has founded.</summary>
    private static void ON_MSG_RESP_MAP_TEAM_CREATE(MSG_RESP_MAP_TEAM_CREATE reply)
    {
        const int foundedByPlayer = 0;
        if (reply.RetCode == 0 && Teams.CreateTeam(reply.TeamId, Self))
        {
            Teams.myTeamId = reply.TeamId;
            Post(SysMessageTypes.SMT_WorldMap_TeamCreate, foundedByPlayer, reply.Reason);
        }
    }

    /// <summary>Applies a change in the player's team.</summary>
    private static void ON_MSG_PUSH_MAP_TEAM_EVENT(MSG_PUSH_MAP_TEAM_EVENT change)
    {
        var member = change.User.ConvertToTeamSimpleMemberInfo();
        switch (change.EventType)
        {
            case EM_MAP_TEAM_TYPE.ETeamJoin:
                Teams.JoinTeam(Teams.myTeamId, member);
                break;
            case EM_MAP_TEAM_TYPE.ETeamTransferCaptain:
                Teams.TransferCaptain(Teams.myTeamId, member.userId);
                break;
            case EM_MAP_TEAM_TYPE.ETeamExit or EM_MAP_TEAM_TYPE.ETeamKickOut:
                Teams.ExitTeam(Teams.myTeamId, member.userId, change.Reason);
                MainMapSys.GetInstance().ClearLocalTreasureMonster();
                break;
        }
        Post(SysMessageTypes.SMT_WorldMap_TeamChangeEvent, ((int)change.Reason * ReasonFactor) + (int)change.EventType, member);
    }

    private static void ON_MSG_RESP_MAP_TEAM_EXIT(MSG_RESP_MAP_TEAM_EXIT reply)
    {
        if (reply.RetCode == 0)
        {
            Teams.ExitTeam(Teams.myTeamId, PlayerSys.OwnId, MSG_MAP_TEAM_REASON.ETeamReasonNone);
            MainMapSys.GetInstance().ClearLocalTreasureMonster();
            Post(SysMessageTypes.SMT_WorldMap_TeamExit);
        }
    }

    private static void ON_MSG_RESP_MAP_TEAM_INVITE(MSG_RESP_MAP_TEAM_INVITE reply)
    {
        if (_invitationTexts.TryGetValue((MapRetCode)reply.RetCode, out var text))
        {
            Toast(text);
            return;
        }
        MessagePanelMgr.GetInstance().ShowRefusal(reply.RetCode, $"Error Code = {reply.RetCode}");
    }

    /// <summary>Removes an invitation that the player has refused, or whose team is gone or full.</summary>
    private static void ON_MSG_RESP_MAP_TEAM_INVITE_DEAL(MSG_RESP_MAP_TEAM_INVITE_DEAL reply)
    {
        const int invitationHasEnded = 1;
        const int singleInvitation = 0;
        var answer = reply.Data;
        var refusal = (MapRetCode)reply.RetCode switch
        {
            MapRetCode.Msg_Error_Map_TeamNotExist => _teamIsGoneText,
            MapRetCode.Msg_Error_Map_TeamCntLimit => _teamIsFullText,
            _ => 0,
        };
        if (refusal != 0)
        {
            Toast(refusal);
        }
        if (refusal != 0 || (reply.RetCode == 0 && answer is { OptType: singleInvitation, IsRefuse: true }))
        {
            Post(SysMessageTypes.SMT_WorldMap_TeamInviter, invitationHasEnded, answer.UserId);
        }
        else if (reply.RetCode == 0 && answer.OptType == _refuseAll)
        {
            Post(SysMessageTypes.SMT_WorldMap_TeamInviter, invitationHasEnded);
        }
    }

    private static void ON_MSG_RESP_MAP_TEAM_APPLY_JOIN(MSG_RESP_MAP_TEAM_APPLY_JOIN reply)
    {
        var refusal = (MapRetCode)reply.RetCode switch
        {
            MapRetCode.Msg_Error_Map_TeamNotExist => _teamIsGoneText,
            MapRetCode.Msg_Error_Map_TeamCntLimit => _teamIsFullText,
            MapRetCode.Msg_Error_Map_TeamRefuseJoin => _refusesToTeamUpText,
            _ => 0,
        };
        if (refusal != 0)
        {
            Toast(refusal);
        }
    }

    private static void ON_MSG_RESP_MAP_TEAM_APPLY_JOIN_DEAL(MSG_RESP_MAP_TEAM_APPLY_JOIN_DEAL reply)
    {
        const int applicationHasEnded = 1;
        const int allApplicationsHaveEnded = 2;
        const int applicantHasTeam = 3;
        var answer = reply.Data;
        switch ((MapRetCode)reply.RetCode)
        {
            case MapRetCode.Msg_Error_Map_PlayerAlreadyInTeam:
                Post(SysMessageTypes.SMT_WorldMap_TeamApplication, applicantHasTeam, answer.UserId);
                break;
            case MapRetCode.Msg_Error_Map_PlayerNotExist:
                Toast(SharedTexts.TargetIsGone);
                Post(SysMessageTypes.SMT_WorldMap_TeamApplication, applicationHasEnded, answer.UserId);
                break;
            case MapRetCode.Msg_Error_Map_None when answer.OptType == _refuseAll:
                Post(SysMessageTypes.SMT_WorldMap_TeamApplication, allApplicationsHaveEnded);
                break;
            case MapRetCode.Msg_Error_Map_None when answer.IsRefuse:
                Post(SysMessageTypes.SMT_WorldMap_TeamApplication, applicationHasEnded, answer.UserId);
                break;
        }
    }

    /// <summary>Adds a member's island to the line of islands that follow the captain.</summary>
    private static void ON_MSG_PUSH_MAP_TEAM_SNAKE_JOIN(MSG_PUSH_MAP_TEAM_SNAKE_JOIN change)
    {
        const int follows = 0;
        var captain = change.TargetUser;
        MapSys.GetInstance().OnReceivePlayerCastleState(captain);
        Teams.JoinSnakeTeam(captain.Info.BaseInfo.UserId, change.UserId);
        Post(SysMessageTypes.SMT_WorldMap_TeamSnakeEvent, follows, change.UserId);
    }

    /// <summary>Removes a member's island from the line of islands that follow the captain.</summary>
    private static void ON_MSG_PUSH_MAP_TEAM_SNAKE_EXIT(MSG_PUSH_MAP_TEAM_SNAKE_EXIT change)
    {
        const int stopsFollowing = 1;
        var user = change.ExitUser.Info.BaseInfo.UserId;
        MapSys.GetInstance().OnReceivePlayerCastleState(change.ExitUser);
        MapSys.GetInstance().OnReceivePlayerCastleState(change.ExitCaptain);
        var map = WorldMapSystem.Instance.currentMap;
        if (!change.IsExitSelf && user == PlayerSys.OwnId && map != null)
        {
            map.delayTaskMgr.SetCacheParam(DelayJoinSnakeTask.IsSelfExitSnake, false);
            map.delayTaskMgr.PushCacheDelayTask(new DelayJoinSnakeTask(map)); // despite its name, only writes to the log
            map.delayTaskMgr.RegisterDelayTasks();
        }
        Teams.ExitSnakeTeam(change.ExitCaptain.Info.BaseInfo.UserId, user, MSG_MAP_TEAM_REASON.ETeamReasonNone);
        Post(SysMessageTypes.SMT_WorldMap_TeamSnakeEvent, stopsFollowing, user);
    }
}
