/*
 * Handles the client's team requests: the constructor binds them to handlers that check the
 * request, change the server's Teams and reply with a result code. Joining takes two steps,
 * because an invitation or application is first stored as an open pair, and the answer removes
 * that pair before Accept changes the team. Being in a team and sailing behind its captain are
 * separate states, so following has its own requests and checks. Simulated players send no
 * requests; the handlers call "Let" methods, which act for them after a delay through the same
 * pairs and checks.
 */
namespace Vantor.LocalServices;

/// <summary>
/// Teams on the world map: who is in one, and who sails behind the captain. Methods whose names begin with "Let" make simulated players act.
/// </summary>
internal sealed partial class TeamArea : Area
{
    private readonly GameServer _server;
    /// <summary>
    /// Its Invitations hold pairs of inviter and invited player, its Applications pairs of
    /// applicant and captain. Whoever asked comes first in both, and Remove finds a pair only if it
    /// is given in the same order as in Add.
    /// </summary>
    private readonly Teams _teams;

    public TeamArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        _teams = server.Teams;
        On<MSG_REQUEST_MAP_TEAM_CREATE>(_ => CreateTeam());
        On<MSG_REQUEST_MAP_TEAM_INVITE>(request => Send(new MSG_RESP_MAP_TEAM_INVITE { RetCode = (int)Invite(request.TargetUserId), TargetUserId = request.TargetUserId }));
        On<MSG_REQUEST_MAP_TEAM_INVITE_DEAL>(AnswerInvitation);
        On<MSG_REQUEST_MAP_TEAM_APPLY_JOIN>(request => Send(new MSG_RESP_MAP_TEAM_APPLY_JOIN { RetCode = (int)Apply(request.TargetUserId), TargetUserId = request.TargetUserId }));
        On<MSG_REQUEST_MAP_TEAM_APPLY_JOIN_DEAL>(AnswerApplication);
        On<MSG_REQUEST_MAP_TEAM_TRANSFER_CAPTAIN>(request =>
        {
            var result = CheckMember(request.TargetUserId);
            Send(new MSG_RESP_MAP_TEAM_TRANSFER_CAPTAIN { RetCode = (int)result });
            if (result == MapRetCode.Msg_Error_Map_None)
            {
                // Team can't be null here, because CheckMember returns Msg_Error_Map_None only for
                // the captain of an existing team.
                _teams.SetCaptain(Team!, request.TargetUserId);
                // Must come after the change, because it passes over whoever is captain at that
                // moment and sends the other simulated members behind the new one.
                LetSimulatedPlayersFollow();
            }
        });
        On<MSG_REQUEST_MAP_TEAM_KICK_OUT>(request =>
        {
            var result = CheckMember(request.TargetUserId);
            Send(new MSG_RESP_MAP_TEAM_KICK_OUT { RetCode = (int)result });
            if (result == MapRetCode.Msg_Error_Map_None)
            {
                _teams.Leave(request.TargetUserId, isExpelled: true);
            }
        });
        On<MSG_REQUEST_MAP_TEAM_EXIT>(_ =>
        {
            // The code is worked out before leaving. Afterwards Team would be null, and a
            // successful exit would be reported as Msg_Error_Map_PlayerNotJoinTeam.
            Send(new MSG_RESP_MAP_TEAM_EXIT { RetCode = (int)(Team == null ? MapRetCode.Msg_Error_Map_PlayerNotJoinTeam : MapRetCode.Msg_Error_Map_None) });
            _teams.Leave(OwnId);
            Session.Dungeons.Leave();
        });
        On<MSG_REQUEST_MAP_TEAM_SNAKE_JOIN>(_ => Send(new MSG_RESP_MAP_TEAM_SNAKE_JOIN { RetCode = (int)Follow(OwnId) }));
        On<MSG_REQUEST_MAP_TEAM_SNAKE_EXIT>(_ => Send(new MSG_RESP_MAP_TEAM_SNAKE_EXIT
        {
            RetCode = (int)(_teams.StopFollowing(OwnId) ? MapRetCode.Msg_Error_Map_None : MapRetCode.Msg_Error_Map_PlayerNotInSnakeTeam),
        }));
        On<MSG_REQUEST_MAP_TEAM_SNAKE_JOIN_CAPTAIN>(request => Send(new MSG_RESP_MAP_TEAM_SNAKE_JOIN_CAPTAIN { RetCode = (int)AskToFollow(request.UserId) }));
        On<MSG_REQUEST_MAP_TEAM_SNAKE_JOIN_CAPTAIN_DEAL>(AnswerRequestToFollow);
    }

    /// <summary>
    /// Looked up anew on each access, so it reflects a team that was created, joined or left a
    /// moment ago. Code that needs the same team for several steps keeps it in a local variable.
    /// </summary>
    private Team? Team => _teams.Of(OwnId);

    /// <summary>
    /// Starts a chain: LetSimulatedPlayerAct schedules its own next run, 80 to 159 seconds later,
    /// so it needs only this one call.
    /// </summary>
    public override void Enter() => Later(_secondsToFirstAction, LetSimulatedPlayerAct);

    /// <summary>Tells the client about the player's team when the player enters the map.</summary>
    public void SendOwnTeam()
    {
        if (Team is { } team)
        {
            var info = _teams.Describe(team);
            info.Reason = MSG_MAP_TEAM_REASON.ETeamReasonEntryMap; // so that the client doesn't ask whether to follow the captain
            Send(info);
            _teams.TellWhereCaptainIs(team, OwnId);
        }
    }

    private void CreateTeam()
    {
        var result = MapRetCode.Msg_Error_Map_None;
        if (!_teams.AreUnlockedFor(Player))
        {
            result = MapRetCode.Msg_Error_Map_Not_Open;
        }
        else if (Team != null)
        {
            result = MapRetCode.Msg_Error_Map_PlayerInTeam;
        }
        // The team is created while the reply is being built, and only if no check has failed; a
        // refusal carries the team ID 0.
        Send(new MSG_RESP_MAP_TEAM_CREATE { RetCode = (int)result, TeamId = result == MapRetCode.Msg_Error_Map_None ? _teams.Create(OwnId).Id : 0 });
    }

    /// <summary>Invites another player. If the player has no team, a new one is created when the other player accepts.</summary>
    private MapRetCode Invite(ulong user)
    {
        if (_server.Find(user) is not { } other || user == OwnId)
        {
            return MapRetCode.Msg_Error_Map_PlayerNotExist;
        }
        // The first matching arm decides. A captain with a full team who invites an offline player
        // gets Msg_Error_Map_TeamCntLimit, for example, not Msg_Error_Map_PlayerOffline. Without a
        // team, the two arms that look into it don't match, so such a player can invite too.
        var refusal = Team switch
        {
            _ when !_teams.AreUnlockedFor(Player) || !_teams.AreUnlockedFor(other) => MapRetCode.Msg_Error_Map_Not_Open,
            { } team when team.Captain != OwnId => MapRetCode.Msg_Error_Map_PlayerNotCaptain,
            { IsFull: true } => MapRetCode.Msg_Error_Map_TeamCntLimit,
            _ when !_server.IsOnline(user) => MapRetCode.Msg_Error_Map_PlayerOffline,
            _ when _teams.Of(user) != null => MapRetCode.Msg_Error_Map_PlayerAlreadyInTeam,
            _ when other.Friends.Blocked.Contains(OwnId) => MapRetCode.Msg_Error_Map_TeamRefuseJoin,
            _ => MapRetCode.Msg_Error_Map_None,
        };
        if (refusal == MapRetCode.Msg_Error_Map_None)
        {
            // Has to be stored before LetAccept, whose delayed action joins the team only if it
            // can still remove this pair.
            _teams.Invitations.Add((OwnId, user));
            _server.Tell(user, new MSG_NOTICE_MAP_TEAM_INVITE { User = _teams.DescribePlayer(OwnId), TeamId = Team?.Id ?? 0 });
            LetAccept(user);
        }
        return refusal;
    }

    private void AnswerInvitation(MSG_REQUEST_MAP_TEAM_INVITE_DEAL answer)
    {
        var result = MapRetCode.Msg_Error_Map_None;
        // IsRefuse isn't looked at in this case, and the result stays Msg_Error_Map_None even if
        // no invitation was open.
        if (answer.OptType != 0) // refuses all invitations
        {
            _teams.Invitations.RemoveWhere(invitation => invitation.User == OwnId);
        }
        else if (!_teams.Invitations.Remove((answer.UserId, OwnId)))
        {
            result = MapRetCode.Msg_Error_Map_TeamNotExist;
        }
        else if (!answer.IsRefuse)
        {
            // The invitation is used up by now, even if Accept fails because the team has filled
            // up or the player has joined another one since.
            result = Accept(answer.UserId, OwnId);
            if (result == MapRetCode.Msg_Error_Map_None)
            {
                LetCaptainGreet(answer.UserId);
            }
        }
        Send(new MSG_RESP_MAP_TEAM_INVITE_DEAL { RetCode = (int)result, Data = answer });
    }

    /// <summary>Adds a player to the captain's team, or to a new one if the captain has none.</summary>
    private MapRetCode Accept(ulong captain, ulong user)
    {
        // Looked up at the time of the answer, not of the invitation. If a captain without a team
        // invites two players, the first to accept causes the team to be created, and the second
        // joins that same team.
        var team = _teams.Of(captain);
        if (_teams.Of(user) != null)
        {
            return MapRetCode.Msg_Error_Map_PlayerAlreadyInTeam;
        }
        if (team is { IsFull: true })
        {
            return MapRetCode.Msg_Error_Map_TeamCntLimit;
        }
        if (team == null)
        {
            team = _teams.Create(captain);
            _server.Tell(captain, _teams.Describe(team));
        }
        _teams.Join(team, user);
        return MapRetCode.Msg_Error_Map_None;
    }

    /// <summary>Applies to another player's team. Its captain decides.</summary>
    private MapRetCode Apply(ulong user)
    {
        // The user may be any member of the team; the application is stored for and sent to the
        // team's captain.
        if (_teams.Of(user) is not { } team)
        {
            return MapRetCode.Msg_Error_Map_TeamNotExist;
        }
        var refusal = team switch
        {
            _ when !_teams.AreUnlockedFor(Player) => MapRetCode.Msg_Error_Map_Not_Open,
            _ when Team != null => MapRetCode.Msg_Error_Map_PlayerInTeam,
            { IsFull: true } => MapRetCode.Msg_Error_Map_TeamCntLimit,
            _ when _server.Find(team.Captain)!.Friends.Blocked.Contains(OwnId) => MapRetCode.Msg_Error_Map_TeamRefuseJoin,
            _ => MapRetCode.Msg_Error_Map_None,
        };
        if (refusal == MapRetCode.Msg_Error_Map_None)
        {
            _teams.Applications.Add((OwnId, team.Captain));
            _server.Tell(team.Captain, new MSG_NOTICE_MAP_TEAM_APPLY_JOIN { User = _teams.DescribePlayer(OwnId) });
            LetCaptainAccept(team.Captain);
        }
        return refusal;
    }

    private void AnswerApplication(MSG_REQUEST_MAP_TEAM_APPLY_JOIN_DEAL answer)
    {
        var result = MapRetCode.Msg_Error_Map_None;
        if (answer.OptType != 0) // refuses all applications
        {
            _teams.Applications.RemoveWhere(application => application.Captain == OwnId);
        }
        else if (!_teams.Applications.Remove((answer.UserId, OwnId)))
        {
            // No such application is open. The code tells the captain whether the applicant is in
            // a team by now or not.
            result = _teams.Of(answer.UserId) != null ? MapRetCode.Msg_Error_Map_PlayerAlreadyInTeam : MapRetCode.Msg_Error_Map_PlayerNotExist;
        }
        else if (!answer.IsRefuse)
        {
            // The roles are the reverse of those in AnswerInvitation: here this player is the
            // captain, and the one who asked is joining.
            result = Accept(OwnId, answer.UserId);
            if (result == MapRetCode.Msg_Error_Map_None)
            {
                LetMemberGreetAndFollow(answer.UserId);
            }
        }
        Send(new MSG_RESP_MAP_TEAM_APPLY_JOIN_DEAL { RetCode = (int)result, Data = answer });
    }

    /// <summary>Checks that the player is the captain, and that the user is another member of the team.</summary>
    private MapRetCode CheckMember(ulong user)
    {
        if (Team is not { } team)
        {
            return MapRetCode.Msg_Error_Map_PlayerNotJoinTeam;
        }
        if (team.Captain != OwnId)
        {
            return MapRetCode.Msg_Error_Map_PlayerNotCaptain;
        }
        // The captain doesn't count as a member here, so captains can't expel themselves, hand the
        // role to themselves or ask themselves to follow.
        return user == OwnId || !team.Members.Contains(user) ? MapRetCode.Msg_Error_Map_PlayerNotInThisTeam : MapRetCode.Msg_Error_Map_None;
    }

    /// <summary>
    /// Follows only if CheckFollow finds no obstacle at all. LetFollow is more lenient: it lets
    /// simulated players follow even when they are out of range.
    /// </summary>
    private MapRetCode Follow(ulong user)
    {
        var result = _teams.CheckFollow(user);
        if (result == MapRetCode.Msg_Error_Map_None)
        {
            _teams.Follow(user);
        }
        return result;
    }

    /// <summary>Asks a member to sail behind the player, who is the captain.</summary>
    private MapRetCode AskToFollow(ulong user)
    {
        var result = CheckMember(user);
        // A member who already follows someone isn't asked again, and the captain still gets
        // Msg_Error_Map_None.
        if (result != MapRetCode.Msg_Error_Map_None || _server.Map.FindFollowedIsland(user) != null)
        {
            return result;
        }
        _server.Tell(user, new MSG_NOTICE_MAP_TEAM_SNAKE_JOIN_CAPTAIN());
        // Answers in place of a simulated member; for other users it does nothing, and their
        // answer arrives in AnswerRequestToFollow.
        LetFollow(user);
        return result;
    }

    private void AnswerRequestToFollow(MSG_REQUEST_MAP_TEAM_SNAKE_JOIN_CAPTAIN_DEAL answer)
    {
        // Refusing is a valid answer, so it is reported as success and following isn't even
        // checked.
        var result = answer.IsRefuse ? MapRetCode.Msg_Error_Map_None : Follow(OwnId);
        Send(new MSG_RESP_MAP_TEAM_SNAKE_JOIN_CAPTAIN_DEAL { RetCode = (int)result });
        // The captain is told only of a refusal. The team is looked up again, because the player
        // may have left it before answering.
        if (answer.IsRefuse && Team is { } team)
        {
            _server.Tell(team.Captain, new MSG_RESP_MAP_TEAM_SNAKE_JOIN_CAPTAIN_DEAL_FOR_TARGET { UserId = OwnId, IsRefuse = true });
        }
    }
}
