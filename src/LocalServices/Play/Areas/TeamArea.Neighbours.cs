namespace Vantor.LocalServices;

/// <summary>
/// The part of the team area for simulated players. They accept, follow and answer after a moment; now and then one of them applies, invites the
/// player, looks for members, or leaves.
/// </summary>
internal sealed partial class TeamArea
{
    private const int _secondsToFirstAction = 40;
    private const int _secondsBetweenActions = 80;
    private const int _secondsBetweenCalls = 900;
    private const int _secondsToAnswer = 3;
    private const int _secondsToFollow = 4;

    /// <summary>The monster for which simulated players look for members: too strong to be fought alone.</summary>
    private const int _teamMonster = 2003;

    /// <summary>When a simulated player last called for members; null for never. Keeps the chat from filling with the same call.</summary>
    private long? _lastCallTime;

    /// <summary>
    /// The player's captain when a simulated player last acted. For a new captain, the client itself asks the player whether to follow.
    /// </summary>
    private ulong? _lastCaptain;

    private IEnumerable<PlayerState> FreeNeighbours => _server.Neighbours.All
        .Where(neighbour => _server.IsOnline(neighbour.Role.UserId) && _teams.IsOpenTo(neighbour) && _teams.Of(neighbour.Role.UserId) == null
            && !Player.Friends.Blocked.Contains(neighbour.Role.UserId))
        .OrderBy(static _ => Random.Shared.Next());

    /// <summary>Lets some of the listeners apply to the player's team, after a call for members.</summary>
    public void LetApply(IEnumerable<PlayerState> listeners)
    {
        const int maxApplicants = 2;
        var seconds = 0;
        foreach (var neighbour in FreeNeighbours.Intersect(listeners).Take(maxApplicants).ToArray())
        {
            Later(seconds += _secondsToAnswer, () => ApplyToPlayer(neighbour.Role.UserId));
        }
    }

    private bool IsNeighbour(ulong user) => _server.Neighbours.Find(user) != null;

    private void LetAccept(ulong user)
    {
        if (IsNeighbour(user))
        {
            Later(_secondsToAnswer, () =>
            {
                if (_teams.Invitations.Remove((Id, user)) && Accept(Id, user) == MapRetCode.Msg_Error_Map_None)
                {
                    LetMemberGreet(user);
                }
            });
        }
    }

    private void LetTakeIn(ulong captain)
    {
        if (IsNeighbour(captain))
        {
            Later(_secondsToAnswer, () =>
            {
                if (_teams.Applications.Remove((Id, captain)) && Accept(captain, Id) == MapRetCode.Msg_Error_Map_None)
                {
                    LetCaptainGreet(captain);
                }
            });
        }
    }

    /// <summary>Lets a simulated player who is captain tell the player the plans, because the player has no say in where they sail.</summary>
    private void LetCaptainGreet(ulong captain)
    {
        if (IsNeighbour(captain))
        {
            Later(1, () => SendPhrase(captain, Chatter.Known.CaptainGreetings));
        }
    }

    private void LetMemberGreet(ulong user)
    {
        if (IsNeighbour(user))
        {
            Later(1, () => SendPhrase(user, Chatter.Known.TeamGreetings));
            LetFollow(user);
        }
    }

    private void LetNeighboursFollow() => Team?.Members.Where(member => member != Team.Captain).ToList().ForEach(member => LetFollow(member));

    /// <summary>
    /// Lets a simulated player follow the captain, from any distance. A simulated player who is fighting says so, and follows after the fight.
    /// </summary>
    /// <param name="isKnown">Whether the simulated player has already promised to come later.</param>
    private void LetFollow(ulong user, bool isKnown = false)
    {
        if (!IsNeighbour(user))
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
                if (!isKnown)
                {
                    SendPhrase(user, Chatter.Known.TeamDelays);
                }
                LetFollow(user, isKnown: true);
            }
        });
    }

    private void LetNeighbourAct()
    {
        Later(_secondsBetweenActions + Random.Shared.Next(_secondsBetweenActions), LetNeighbourAct);
        var isNew = _lastCaptain != Team?.Captain;
        _lastCaptain = Team?.Captain;
        if (!_server.IsLively || !_teams.IsOpenTo(Player) || Session.IsOccupied)
        {
            return;
        }
        const int averageActions = 7;
        if (Team is not { } team)
        {
            LetInvite();
        }
        else if (Random.Shared.Next(averageActions) == 0 && team.Members.Find(IsNeighbour) is var tired and not 0)
        {
            SendPhrase(tired, Chatter.Known.TeamFarewells);
            _teams.Leave(tired);
            LetNeighboursFollow();
        }
        else if (team.Captain == Id && !team.IsFull && FreeNeighbours.FirstOrDefault() is { } neighbour)
        {
            ApplyToPlayer(neighbour.Role.UserId);
        }
        else if (IsNeighbour(team.Captain) && !isNew && _server.Map.FindLeader(Id) == null)
        {
            Send(new MSG_NOTICE_MAP_TEAM_SNAKE_JOIN_CAPTAIN());
        }
    }

    private void ApplyToPlayer(ulong user)
    {
        if (Team is { IsFull: false } team && team.Captain == Id && _teams.Of(user) == null && _teams.Applications.Add((user, Id)))
        {
            Send(new MSG_NOTICE_MAP_TEAM_APPLY_JOIN { User = _teams.Introduce(user) });
        }
    }

    /// <summary>Lets a team of simulated players that isn't full invite the player, or call for members in the chat.</summary>
    private void LetInvite()
    {
        var team = _teams.All.FirstOrDefault(team => IsNeighbour(team.Captain) && !team.IsFull) ?? LetTeamUp();
        if (team == null || _server.Map.Find(team.Captain)?.MapType != _server.Map.Find(Id)?.MapType)
        {
            return; // the player couldn't follow them from another server
        }
        if (Random.Shared.Next(2) == 0 && _teams.Invitations.Add((team.Captain, Id)))
        {
            Send(new MSG_NOTICE_MAP_TEAM_INVITE { User = _teams.Introduce(team.Captain), TeamId = team.Id });
            return;
        }
        if (Clock.Seconds - _lastCallTime < _secondsBetweenCalls)
        {
            return;
        }
        _lastCallTime = Clock.Seconds;
        _server.Chat.Say(ChatRoom.Hall, _server.Chat.Describe(_server.Find(team.Captain)!, ChatRoom.CallAgainst(_teamMonster), ChatRoom.Link));
    }

    private Team? LetTeamUp()
    {
        if (FreeNeighbours.Take(2).Select(static neighbour => neighbour.Role.UserId).ToArray() is not [var captain, var other])
        {
            return null;
        }
        var team = _teams.Found(captain);
        _teams.Join(team, other);
        _teams.Follow(other);
        return team;
    }

    private void SendPhrase(ulong user, List<Phrase> words)
    {
        if (Team is { } team)
        {
            var talk = _server.Chat.Describe(_server.Find(user)!, Chatter.Pick(words).In(Player.Role.Language));
            _teams.Tell(team, new ChatMsg.MSG_PUSH_TALK { ChannelType = ChatArea.Team, TalkData = talk });
        }
    }
}
