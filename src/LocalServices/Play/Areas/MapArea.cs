using Vantor.PathFinding;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

/// <summary>The world map as the player sees it, and the movements of the player's island.</summary>
internal sealed partial class MapArea : Area
{
    /// <summary>Width and height of the part of the map that is sent to the client, in cells.</summary>
    private const int _viewSize = 40;

    private readonly WorldMap _map;
    private readonly Guilds _guilds;
    private readonly Teams _teams;

    /// <summary>
    /// The last record that was sent to the client about each island, by user id. The map creates a new record when an island changes, so an island has to
    /// be sent again when its record is another object. While the player follows a captain, the entry for the player's id is the captain's record.
    /// </summary>
    private readonly Dictionary<ulong, CastleState> _sentIslands = [];

    /// <summary>The last record that was sent to the client about each territory, by guild id. The map always creates new ones, so compare the contents.</summary>
    private readonly Dictionary<ulong, MSG_PUSH_MAP_GUILD_BUILD_LAYOUT> _sentTerritories = [];

    /// <summary>The cell in the middle of what the player sees; null while the player isn't on the map. Kept during battles, for the player's return.</summary>
    private ST_MAP_POINT? _view;

    public MapArea(Session session, GameServer server)
        : base(session)
    {
        _map = server.Map;
        _guilds = server.Guilds;
        _teams = server.Teams;
        On<MSG_REQUEST_MAP_VIEW_DETAIL_INFO>(request => Show(request.ViewPoint ?? new()));
        On<MSG_REQUEST_MAP_QUIT>(_ => _view = null);
        On<MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE>(MoveIsland);
        On<MSG_REQUEST_MAP_PLAYER_CASTLE_STAY>(_ => Halt());
        On<MSG_REQUEST_MAP_JUMP>(Jump);
        On<MSG_REQUEST_MAP_SET_RET_ARG>(request => _map.SetClientArgument(OwnIsland, request.ClientRetArg)); // the client's note about what to do on arrival
        On<MSG_REQUEST_MAP_GUILD_LAND_POSITION>(_ => Send(_guilds.Of(OwnId) is { } guild && _map.FindTerritory(guild) is { } territory
            ? new MSG_RESP_MAP_GUILD_LAND_POSITION { StayPoint = territory.GuildPoint }
            : new MSG_RESP_MAP_GUILD_LAND_POSITION { RetCode = (int)MapRetCode.Msg_Error_Map_NotExitGuild }));
        On<MSG_REQUEST_MAP_GET_PLAYER_INFO>(request => Send(Describe(request.UserId)));
    }

    private CastleState OwnIsland => _map.Find(OwnId) ?? throw new InvalidOperationException("the player's island isn't on the world map");

    /// <summary>The record that tells the client where the player's island is. If the island follows a captain, this is the captain's record.</summary>
    private CastleState ShownIsland => _map.FindOwnOrCaptainsIsland(OwnId) ?? throw new InvalidOperationException("the player's island isn't on the world map");

    /// <summary>Whether the player looks at the map. After a battle, this is false until the player has read the result.</summary>
    public bool IsPlayerOnMap => _view != null && !IsAway;

    /// <summary>Whether the player has left the world map, or a <see cref="SeparateMapArea">separate map</see>, for a battle.</summary>
    public bool IsAway { get; private set; }

    /// <summary>Number of the server on which the player's island is.</summary>
    public int ServerId => OwnIsland.MapType >> 16;

    public override void Enter() => _map.UpdatePlayer(Player);

    /// <summary>Remembers that the player leaves the map for a battle.</summary>
    public void LeaveForBattle() => IsAway = true;

    /// <summary>Remembers that the player looks at a map again.</summary>
    public void ReturnFromBattle() => IsAway = false;

    /// <summary>Tells the client where the player's island is, even if nothing has changed.</summary>
    public void SendOwnIsland()
    {
        if (_map.FindOwnOrCaptainsIsland(OwnId) is { } shown)
        {
            RememberSent([shown]);
            _sentIslands[OwnId] = shown;
            Send(shown);
        }
    }

    /// <summary>Moves the player's island to the same place on another server.</summary>
    public void ChangeServer(int server)
    {
        _map.ChangeServer(OwnIsland, server);
        _sentIslands.Clear();
        _sentTerritories.Clear();
        SendOwnIsland();
    }

    /// <summary>
    /// Sends the player's captain to attack a monster nearby. Returns false if the player follows no captain, or there is no monster near.
    /// </summary>
    public bool LetCaptainAttack() => _map.FindFollowedIsland(OwnId) is { } captain && _map.SailToNearbyMonster(captain);

    /// <summary>Sends what has changed since the last call in the part of the map that the player sees.</summary>
    public void Update()
    {
        _map.UpdatePlayer(Player);
        if (_sentIslands.TryGetValue(OwnId, out var lastSent) && lastSent != _map.FindOwnOrCaptainsIsland(OwnId))
        {
            SendOwnIsland();
        }
        var islands = IslandsInView().Where(island => _sentIslands.GetValueOrDefault(IdOf(island)) != island).ToArray();
        var territories = _view == null ? [] : _map.Territories.Where(territory => IsInView(territory.GuildPoint) && !territory.Equals(_sentTerritories.GetValueOrDefault(territory.GuildId))).ToArray();
        if (islands.Length + territories.Length > 0)
        {
            RememberSent(islands);
            foreach (var territory in territories)
            {
                _sentTerritories[territory.GuildId] = territory;
            }
            Send(new MSG_PUSH_MAP_EVENT { CastleMoveList = { islands }, GuildList = { territories } });
        }
        if (_view != null)
        {
            SendChangedUnits();
            ForgetUnseen(static _ => true);
        }
    }

    /// <summary>
    /// Sends everything around a point. The client then removes most islands outside this area by itself. It must be told to remove those that were
    /// sailing, and those that left the area while the player wasn't on the map.
    /// </summary>
    private void Show(ST_MAP_POINT view)
    {
        var isBack = _view == null;
        _view = view;
        ReturnFromBattle();
        var islands = IslandsInView().Append(ShownIsland).ToArray();
        RememberSent(islands);
        _sentIslands[OwnId] = ShownIsland;
        var reply = new MSG_RESP_MAP_VIEW_DETAIL_INFO { MapType = OwnIsland.MapType, ViewPoint = view, ViewWidth = _viewSize, ViewHeight = _viewSize, PlayerCastleList = { islands } };
        AddUnits(reply);
        Send(reply);
        ForgetUnseen(island => isBack || island.Status == EM_PLAYER_CASTLE_STATUS.EMove);
    }

    private MSG_RESP_MAP_GET_PLAYER_INFO Describe(ulong user)
    {
        if (_map.Find(user) is not { Info: var info })
        {
            return new() { RetCode = (int)MapRetCode.Msg_Error_Map_PlayerNotExist };
        }
        return new()
        {
            BaseInfo = info.BaseInfo,
            GuildInfo = _guilds.Of(user)?.Info is { } guild
                ? new() { GuildId = guild.Id, WarFlagIndex = (uint)guild.WarFlagIndex, Name = guild.Name, ShortName = guild.ShortName }
                : null,
            TeamId = _teams.Of(user)?.Id ?? 0,
        };
    }

    /// <summary>
    /// Lets the player's island sail to a point. Always sends the real position, because the client has already begun to move the island.
    /// </summary>
    private void MoveIsland(MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE request)
    {
        var target = request.TargetPoint ?? new();
        var result = _map.Sail(OwnIsland, new JPSWorldPoint(target.X, target.Y), request.ClientRetArg, request.MoveSeqId);
        Send(new MSG_RESP_MAP_PLAYER_CASTLE_MOVE { RetCode = (int)result, MoveSeqId = request.MoveSeqId });
        SendOwnIsland();
    }

    private void Halt()
    {
        _map.Halt(OwnIsland);
        Send(new MSG_RESP_MAP_PLAYER_CASTLE_STAY { StayPoint = OwnIsland.Info.StayPoint, MapType = OwnIsland.MapType });
        SendOwnIsland();
    }

    /// <summary>Moves the player's island to a point at once.</summary>
    private void Jump(MSG_REQUEST_MAP_JUMP request)
    {
        var target = request.TargetPoint ?? new();
        var npcId = request.ClientRetArg >> 16; // the lower 16 bits say why the island jumps
        var result = _map.Jump(OwnIsland, new JPSWorldPoint(target.X, target.Y), npcId);
        if (result != MapRetCode.Msg_Error_Map_None)
        {
            Send(new MSG_RESP_MAP_JUMP { RetCode = (int)result });
            return;
        }
        RememberSent([OwnIsland]);
        // The client shows a jump for each message with this ClientRetArg, so only this copy contains the value.
        Send(new CastleState(OwnIsland) { ClientRetArg = request.ClientRetArg });
    }

    /// <summary>Returns the other islands that the player sees, and those of the player's team on the whole map.</summary>
    private IEnumerable<CastleState> IslandsInView() => _map.Islands.Where(island => island != ShownIsland && IsInView(island));

    private bool IsInView(CastleState island)
    {
        if (_teams.Of(OwnId)?.Members.Contains(IdOf(island)) == true)
        {
            return true;
        }
        var (x, y) = SeaChart.CellOf(_map.PositionOf(island));
        return island.MapType == OwnIsland.MapType && IsInView(new ST_MAP_POINT { X = x, Y = y });
    }

    private bool IsInView(ST_MAP_POINT cell) => _view != null && Math.Abs(cell.X - _view.X) <= _viewSize / 2 && Math.Abs(cell.Y - _view.Y) <= _viewSize / 2;

    private static ulong IdOf(CastleState island) => island.Info.BaseInfo.UserId;

    private void RememberSent(IEnumerable<CastleState> islands)
    {
        foreach (var island in islands)
        {
            _sentIslands[IdOf(island)] = island;
        }
    }

    /// <summary>
    /// Forgets the islands and territories that the player no longer sees, and tells the client to remove them.
    /// </summary>
    /// <param name="mustTellClient">Whether the client must be told to remove an island. It removes the others by itself.</param>
    private void ForgetUnseen(Func<CastleState, bool> mustTellClient)
    {
        var islands = _sentIslands.Values.Where(island => IdOf(island) != IdOf(ShownIsland) && !IsInView(_map.FindOwnOrCaptainsIsland(IdOf(island))!)).ToArray();
        var guilds = _sentTerritories.Values.Where(territory => !IsInView(territory.GuildPoint)).Select(static territory => territory.GuildId).ToArray();
        foreach (var island in islands)
        {
            _sentIslands.Remove(IdOf(island));
        }
        foreach (var guild in guilds)
        {
            _sentTerritories.Remove(guild);
        }
        // The record of a captain's island includes the islands that follow it.
        var islandIds = islands.Where(mustTellClient).SelectMany(static island => island.TeamSnakeList.Select(static follower => follower.BaseInfo.UserId).Append(IdOf(island)));
        var removed = new MSG_PUSH_MAP_RM_CACHE { PlayerCastleMoveIdList = { islandIds }, GuildIdList = { guilds } };
        if (removed.CalculateSize() > 0)
        {
            Send(removed);
        }
    }
}
