using MapMsg;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>
/// The system that exchanges messages about teams, and about members who follow their captain (<c>Snake</c> in names). The teams
/// themselves are stored in <see cref="TeamController"/>.
/// </summary>
public sealed partial class TeamSys : LoggedSys<TeamSys>, ISubSys
{
    /// <summary>The OptType of an answer that refuses all invitations or applications. Other answers have 0.</summary>
    private const int _refuseAll = 1;

    private static TeamController Teams => TeamController.singleton;

    private static SimpleMemberInfo Self
    {
        get
        {
            var player = PlayerSys.GetInstance().GetPlayerData();
            return new() { userId = PlayerSys.OwnId, level = player.Level, name = player.Name, faceId = player.FaceId, faceFrame = player.FaceFrame };
        }
    }

    public void RequestTeamCreate() => Send(new MSG_REQUEST_MAP_TEAM_CREATE());

    public void RequestTeamInvite(ulong targetUserId) => Send(new MSG_REQUEST_MAP_TEAM_INVITE { TargetUserId = targetUserId });

    public void AcceptInvitation(ulong userId) => Send(new MSG_REQUEST_MAP_TEAM_INVITE_DEAL { UserId = userId });

    public void RefuseInvitation(ulong userId) => Send(new MSG_REQUEST_MAP_TEAM_INVITE_DEAL { UserId = userId, IsRefuse = true });

    public void RefuseAllInvitations() => Send(new MSG_REQUEST_MAP_TEAM_INVITE_DEAL { OptType = _refuseAll });

    /// <param name="targetUserId">Id of any member of the team.</param>
    public void RequestTeamJoin(ulong targetUserId) => Send(new MSG_REQUEST_MAP_TEAM_APPLY_JOIN { TargetUserId = targetUserId });

    public void AcceptApplication(ulong userId) => Send(new MSG_REQUEST_MAP_TEAM_APPLY_JOIN_DEAL { UserId = userId });

    public void RefuseApplication(ulong userId) => Send(new MSG_REQUEST_MAP_TEAM_APPLY_JOIN_DEAL { UserId = userId, IsRefuse = true });

    public void RefuseAllApplications() => Send(new MSG_REQUEST_MAP_TEAM_APPLY_JOIN_DEAL { OptType = _refuseAll });

    public void RequestTeamTransferCaptain(ulong userId) => Send(new MSG_REQUEST_MAP_TEAM_TRANSFER_CAPTAIN { TargetUserId = userId });

    public void RequestTeamExit() => Send(new MSG_REQUEST_MAP_TEAM_EXIT());

    public void RequestTeamKickout(ulong userId) => Send(new MSG_REQUEST_MAP_TEAM_KICK_OUT { TargetUserId = userId });

    /// <summary>Requests to follow the captain.</summary>
    public void RequestTeamSnakeJoin() => Send(new MSG_REQUEST_MAP_TEAM_SNAKE_JOIN());

    /// <summary>Requests to stop following the captain.</summary>
    public void RequestTeamSnakeExit() => Send(new MSG_REQUEST_MAP_TEAM_SNAKE_EXIT());

    /// <summary>Asks a member to follow the player, who is the captain.</summary>
    public void RequestTeamSnakeCaptainSetMemberJoin(ulong userId) => Send(new MSG_REQUEST_MAP_TEAM_SNAKE_JOIN_CAPTAIN { UserId = userId });

    /// <summary>Answers the captain, who has asked the player to follow.</summary>
    public void RequestTeamSnakeJoinCaptainDeal(bool isRefuse) => Send(new MSG_REQUEST_MAP_TEAM_SNAKE_JOIN_CAPTAIN_DEAL { IsRefuse = isRefuse });

    public void Clear() => Teams.ClearAllTeamInfo(MSG_MAP_TEAM_REASON.ETeamReasonNone);
}
