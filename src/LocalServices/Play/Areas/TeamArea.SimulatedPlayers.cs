namespace Vantor.LocalServices;

/// <content>
/// The part of TeamArea for simulated players. They answer the player's requests after a moment. Now and then, one of them also applies to the
/// player's team, invites the player, looks for members in the chat, or leaves.
/// </content>
internal sealed partial class TeamArea
{
    private const int _secondsToFirstAction = 40;
    private const int _secondsBetweenActions = 80;
    private const int _secondsBetweenCallsForMembers = 900;
    private const int _secondsToAnswer = 3;
    private const int _secondsToFollow = 4;

    /// <summary>The monster for which simulated players look for members: too strong to be fought alone.</summary>
    private const int _teamMonster = 2003;

    /// <summary>When a simulated player last looked for members in the chat; null for never.</summary>
    private long? _lastCallTime;

    /// <summary>The player's captain when a simulated player last acted; null without a team.</summary>
    private ulong? _lastCaptain;

    private IEnumerable<PlayerState> FreeSimulatedPlayers => _server.SimulatedPlayers.All
        .Where(simulatedPlayer => _server.IsOnline(simulatedPlayer.Role.UserId) && _teams.AreUnlockedFor(simulatedPlayer) && _teams.Of(simulatedPlayer.Role.UserId) == null
            && !Player.Friends.Blocked.Contains(simulatedPlayer.Role.UserId))
        .OrderBy(static _ => Random.Shared.Next());

    /// <summary>Lets some simulated players apply to the player's team, after the player has called for members in the chat.</summary>
    /// <param name="readers">The simulated players who have read the call.</param>
    public void LetApply(IEnumerable<PlayerState> readers)
    {
        const int maxApplicants = 2;
        var seconds = 0;
        foreach (var simulatedPlayer in FreeSimulatedPlayers.Intersect(readers).Take(maxApplicants).ToArray())
        {
            Later(seconds += _secondsToAnswer, () => ApplyToPlayer(simulatedPlayer.Role.UserId));
        }
    }

    private bool IsSimulated(ulong user) => _server.SimulatedPlayers.Find(user) != null;

    /// <summary>Lets an invited player accept after a moment. Does nothing if the player isn't simulated.</summary>
    private void LetAccept(ulong user)
    {
        if (IsSimulated(user))
        {
            Later(_secondsToAnswer, () =>
            {
                if (_teams.Invitations.Remove((OwnId, user)) && Accept(OwnId, user) == MapRetCode.Msg_Error_Map_None)
                {
                    LetMemberGreetAndFollow(user);
                }
            });
        }
    }

    /// <summary>Lets a captain accept the player's application after a moment. Does nothing if the captain isn't simulated.</summary>
    private void LetCaptainAccept(ulong captain)
    {
        if (IsSimulated(captain))
        {
            Later(_secondsToAnswer, () =>
            {
                if (_teams.Applications.Remove((OwnId, captain)) && Accept(captain, OwnId) == MapRetCode.Msg_Error_Map_None)
                {
                    LetCaptainGreet(captain);
                }
            });
        }
    }

    /// <summary>Lets a simulated captain greet the player, and say what the team is going to do.</summary>
    private void LetCaptainGreet(ulong captain)
    {
        if (IsSimulated(captain))
        {
            Later(1, () => SendPhrase(captain, Chatter.Shared.CaptainGreetings));
        }
    }

    private void LetMemberGreetAndFollow(ulong user)
    {
        if (IsSimulated(user))
        {
            Later(1, () => SendPhrase(user, Chatter.Shared.TeamGreetings));
            LetFollow(user);
        }
    }

    private void LetSimulatedPlayersFollow() => Team?.Members.Where(member => member != Team.Captain).ToList().ForEach(member => LetFollow(member));

    /// <summary>Lets a simulated player follow the captain from any distance, as soon as neither is in a battle.</summary>
    /// <param name="hasAnnouncedDelay">Whether the simulated player has already said that they come later.</param>
    private void LetFollow(ulong user, bool hasAnnouncedDelay = false)
    {
        if (!IsSimulated(user))
        {
            return;
        }
        Later(_secondsToFollow, () =>
        {
            var obstacle = _teams.CheckFollow(user);
            if (obstacle is MapRetCode.Msg_Error_Map_None or MapRetCode.Msg_Error_Map_JoinSnakeTeamOutRange)
            {
                _teams.Follow(user);
            }
            else if (obstacle == MapRetCode.Msg_Error_Map_PlayerCastleStatueNotNone)
            {
                var isInBattle = _server.Map.Find(user)!.Status > EM_PLAYER_CASTLE_STATUS.EMove; // false if only the captain is in a battle
                if (isInBattle && !hasAnnouncedDelay)
                {
                    SendPhrase(user, Chatter.Shared.TeamDelays);
                }
                LetFollow(user, hasAnnouncedDelay || isInBattle);
            }
        });
    }

    /// <summary>Lets a simulated player do something about teams now, and again after a while.</summary>
    private void LetSimulatedPlayerAct()
    {
        Later(_secondsBetweenActions + Random.Shared.Next(_secondsBetweenActions), LetSimulatedPlayerAct);
        var isNewCaptain = _lastCaptain != Team?.Captain;
        _lastCaptain = Team?.Captain;
        if (!_server.AreSimulatedPlayersActive || !_teams.AreUnlockedFor(Player) || Session.IsInBattleOrDungeon)
        {
            return;
        }
        const int actionsPerFarewell = 7;
        if (Team is not { } team)
        {
            LetInvite();
        }
        else if (Random.Shared.Next(actionsPerFarewell) == 0 && team.Members.Find(IsSimulated) is var leaving and not 0)
        {
            SendPhrase(leaving, Chatter.Shared.TeamFarewells);
            _teams.Leave(leaving);
            LetSimulatedPlayersFollow();
        }
        else if (team.Captain == OwnId && !team.IsFull && FreeSimulatedPlayers.FirstOrDefault() is { } simulatedPlayer)
        {
            ApplyToPlayer(simulatedPlayer.Role.UserId);
        }
        else if (IsSimulated(team.Captain) && !isNewCaptain && _server.Map.FindFollowedIsland(OwnId) == null)
        {
            // Asks the player to follow the captain. When the captain is new, the client asks by itself.
            Send(new MSG_NOTICE_MAP_TEAM_SNAKE_JOIN_CAPTAIN());
        }
    }

    private void ApplyToPlayer(ulong user)
    {
        if (Team is { IsFull: false } team && team.Captain == OwnId && _teams.Of(user) == null)
        {
            // An application that is still open is sent again, because the client forgets applications on some maps.
            _teams.Applications.Add((user, OwnId));
            Send(new MSG_NOTICE_MAP_TEAM_APPLY_JOIN { User = _teams.DescribePlayer(user) });
        }
    }

    /// <summary>Lets a team of simulated players that isn't full invite the player, or call for members in the chat.</summary>
    private void LetInvite()
    {
        var team = _teams.All.FirstOrDefault(team => IsSimulated(team.Captain) && !team.IsFull) ?? CreateSimulatedTeam();
        if (team == null || _server.Map.Find(team.Captain)?.MapType != _server.Map.Find(OwnId)?.MapType)
        {
            return; // there is no team, or it is on another map or server, where the player couldn't follow
        }
        if (Random.Shared.Next(2) == 0)
        {
            // An invitation that is still open is sent again, because the client forgets invitations when the player creates a team.
            _teams.Invitations.Add((team.Captain, OwnId));
            Send(new MSG_NOTICE_MAP_TEAM_INVITE { User = _teams.DescribePlayer(team.Captain), TeamId = team.Id });
            return;
        }
        if (Clock.Seconds - _lastCallTime < _secondsBetweenCallsForMembers)
        {
            return;
        }
        _lastCallTime = Clock.Seconds;
        _server.Chat.AddMessage(ChatRooms.TeamSearch, _server.Chat.CreateMessage(_server.Find(team.Captain)!, ChatRooms.CreateCallForTeam(_teamMonster), ChatRooms.Link));
    }

    /// <summary>Creates a team of two simulated players. Returns null if too few are free.</summary>
    private Team? CreateSimulatedTeam()
    {
        if (FreeSimulatedPlayers.Take(2).Select(static simulatedPlayer => simulatedPlayer.Role.UserId).ToArray() is not [var captain, var other])
        {
            return null;
        }
        var team = _teams.Create(captain);
        _teams.Join(team, other);
        _teams.Follow(other);
        return team;
    }

    private void SendPhrase(ulong user, List<Phrase> phrases)
    {
        if (Team is { } team)
        {
            var message = _server.Chat.CreateMessage(_server.Find(user)!, Chatter.Pick(phrases).In(Player.Role.Language));
            _teams.Tell(team, new ChatMsg.MSG_PUSH_TALK { ChannelType = ChatArea.Team, TalkData = message });
        }
    }
}
