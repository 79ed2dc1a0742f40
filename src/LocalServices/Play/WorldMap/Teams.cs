using System.Text.Json.Serialization;

namespace Vantor.LocalServices;

/// <summary>A team of players who sail and fight together on the world map. The first member is the captain.</summary>
internal sealed record Team(ulong Id, List<ulong> Members)
{
    public const int MaxMembers = 4;

    [JsonIgnore]
    public ulong Captain => Members[0];

    [JsonIgnore]
    public bool IsFull => Members.Count >= MaxMembers;
}

/// <summary>All teams. Teams are saved; open invitations and applications aren't.</summary>
internal sealed class Teams
{
    private const string _file = "teams";

    /// <summary>
    /// An island can begin to follow its captain from up to this distance on each axis, about 12 cells. This is far enough for members who have just
    /// jumped to their captain.
    /// </summary>
    private const int _maxDistance = 1200;

    private readonly GameServer _server;
    private readonly PlayerStore _store;
    private readonly List<Team> _teams;

    public Teams(GameServer server, PlayerStore store)
    {
        _server = server;
        _store = store;
        _teams = store.Load<List<Team>>(_file, static teams => teams.TrueForAll(static team => team.Members.Count > 0)) ?? [];
        _teams.ForEach(team => team.Members.RemoveAll(member => server.Find(member) == null));
        _teams.RemoveAll(static team => team.Members.Count == 0);
    }

    /// <summary>Open invitations, from one user to another.</summary>
    public HashSet<(ulong By, ulong User)> Invitations { get; } = [];

    /// <summary>Open applications: who wants to join which captain's team.</summary>
    public HashSet<(ulong User, ulong Captain)> Applications { get; } = [];

    public IEnumerable<Team> All => _teams;

    public Team? Of(ulong user) => _teams.Find(team => team.Members.Contains(user));

    public bool AreTogether(ulong user, ulong other) => Of(user)?.Members.Contains(other) == true;

    /// <summary>Whether a player is advanced enough for teams.</summary>
    public bool AreUnlockedFor(PlayerState player) => Features.IsOpen(_server.Tables, player, Feature.Teams);

    /// <summary>Creates a team with its captain as the only member.</summary>
    public Team Create(ulong captain)
    {
        var team = new Team(_teams.Select(static team => team.Id).Append(0ul).Max() + 1, [captain]);
        _teams.Add(team);
        StopAcceptingDuels(captain);
        Save();
        return team;
    }

    /// <summary>Adds a user to a team. Tells the other members about the user, and the user about the team.</summary>
    public void Join(Team team, ulong user)
    {
        Tell(team, user, EM_MAP_TEAM_TYPE.ETeamJoin);
        team.Members.Add(user);
        Invitations.RemoveWhere(invitation => invitation.User == user);
        Applications.RemoveWhere(application => application.User == user);
        StopAcceptingDuels(user);
        Save();
        _server.Tell(user, Describe(team));
        TellWhereCaptainIs(team, user);
    }

    /// <summary>Tells a member where the captain is, so that the member can jump there. Does nothing if they aren't on the same map.</summary>
    public void TellWhereCaptainIs(Team team, ulong user)
    {
        if (team.Captain != user && _server.Map.Find(team.Captain) is { } captain && captain.MapType == _server.Map.Find(user)?.MapType)
        {
            _server.Tell(user, captain);
        }
    }

    public MSG_PUSH_MAP_TEAM_INFO Describe(Team team) => new() { TeamId = team.Id, PlayerList = { team.Members.Select(DescribePlayer) } };

    /// <summary>Removes a user from their team, and tells the others.</summary>
    /// <param name="isExpelled">Whether the captain has expelled the user, who is then told, too.</param>
    public void Leave(ulong user, bool isExpelled = false)
    {
        if (Of(user) is not { } team)
        {
            return;
        }
        _server.Map.DissolveLine(user); // if others follow the user
        _server.Map.LeaveLine(user); // if the user follows a captain
        if (isExpelled)
        {
            Tell(team, user, EM_MAP_TEAM_TYPE.ETeamKickOut);
        }
        team.Members.Remove(user);
        Applications.RemoveWhere(application => application.Captain == user);
        if (!isExpelled)
        {
            Tell(team, user, EM_MAP_TEAM_TYPE.ETeamExit);
        }
        _teams.RemoveAll(static team => team.Members.Count == 0);
        Save();
    }

    /// <summary>Makes a member the captain. The line behind the former captain is dissolved, and no member follows the new captain yet.</summary>
    public void SetCaptain(Team team, ulong user)
    {
        _server.Map.DissolveLine(team.Captain);
        team.Members.Remove(user);
        team.Members.Insert(0, user);
        Tell(team, user, EM_MAP_TEAM_TYPE.ETeamTransferCaptain);
        Save();
    }

    /// <summary>Returns why a member can't sail behind the captain now, or no error if it is possible.</summary>
    public MapRetCode CheckFollow(ulong user)
    {
        if (Of(user) is not { } team)
        {
            return MapRetCode.Msg_Error_Map_PlayerNotJoinTeam;
        }
        if (_server.Map.Find(user) is not { } island || _server.Map.Find(team.Captain) is not { } captain)
        {
            return MapRetCode.Msg_Error_Map_CaptainNotExist;
        }
        if (team.Captain == user)
        {
            return MapRetCode.Msg_Error_Map_PlayerIsCaptain;
        }
        if (_server.Map.FindFollowedIsland(user) != null)
        {
            return MapRetCode.Msg_Error_Map_PlayerIsInSnakeTeam;
        }
        var isInBattle = island.Status > EM_PLAYER_CASTLE_STATUS.EMove || captain.Status > EM_PLAYER_CASTLE_STATUS.EMove;
        if (isInBattle)
        {
            return MapRetCode.Msg_Error_Map_PlayerCastleStatueNotNone;
        }
        var position = _server.Map.PositionOf(island);
        var captainPosition = _server.Map.PositionOf(captain);
        var isTooFar = Math.Abs(position.x - captainPosition.x) > _maxDistance || Math.Abs(position.y - captainPosition.y) > _maxDistance;
        return isTooFar ? MapRetCode.Msg_Error_Map_JoinSnakeTeamOutRange : MapRetCode.Msg_Error_Map_None;
    }

    /// <summary>Lets a member's island sail in a line behind the captain's. Doesn't check whether this is allowed; <see cref="CheckFollow"/> does.</summary>
    public void Follow(ulong user)
    {
        var team = Of(user)!;
        _server.Map.Follow(team.Captain, user);
        Tell(team, new MSG_PUSH_MAP_TEAM_SNAKE_JOIN { UserId = user, TargetUser = _server.Map.Find(team.Captain) });
    }

    /// <summary>Takes a user out of the captain's line. Returns false if the user doesn't follow a captain.</summary>
    public bool StopFollowing(ulong user)
    {
        if (Of(user) is not { } team || _server.Map.FindFollowedIsland(user) == null)
        {
            return false;
        }
        _server.Map.LeaveLine(user);
        Tell(team, new MSG_PUSH_MAP_TEAM_SNAKE_EXIT { ExitUser = _server.Map.Find(user), ExitCaptain = _server.Map.Find(team.Captain), IsExitSelf = true });
        return true;
    }

    public void Tell(Team team, Google.Protobuf.IMessage message) => team.Members.ForEach(member => _server.Tell(member, message));

    public ST_MAP_PLAYER_SIMPLE_INFO DescribePlayer(ulong user) => WorldMap.DescribePlayer(_server.Find(user)!);

    /// <summary>Lets a user no longer accept duels, because nobody can challenge players in a team.</summary>
    private void StopAcceptingDuels(ulong user)
    {
        if (_server.Map.Find(user) is { Info.IsPvp: true })
        {
            _server.Map.SetAcceptsDuels(user, acceptsDuels: false);
            _server.Tell(user, new MSG_RESP_MAP_PVP { IsPvp = false });
        }
    }

    /// <summary>Tells all members of a team about a change: who has joined, left or become captain.</summary>
    private void Tell(Team team, ulong user, EM_MAP_TEAM_TYPE change) =>
        Tell(team, new MSG_PUSH_MAP_TEAM_EVENT { EventType = change, User = DescribePlayer(user), TeamId = team.Id });

    private void Save() => _store.Save(_file, _teams);
}
