using Vantor.PathFinding;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

/// <summary>The world map as the player sees it, and the movements of the player's island.</summary>
internal sealed partial class MapArea : Area
{
    /// <summary>Width and height of the area that the client is told about, in cells. Larger than what it shows at once.</summary>
    private const int _viewSize = 40;

    private readonly WorldMap _map;
    private readonly Guilds _guilds;
    private readonly Teams _teams;

    /// <summary>The islands that the client knows, each as it was last told, by user id.</summary>
    private readonly Dictionary<ulong, CastleState> _sentHomes = [];

    private readonly Dictionary<ulong, MSG_PUSH_MAP_GUILD_BUILD_LAYOUT> _sentTerritories = [];

    /// <summary>The cell in the middle of the player's view; null while the player isn't on the map.</summary>
    private ST_MAP_POINT? _view;

    /// <summary>Whether a battle has taken the player away from the map. The view is kept, so that the player returns to the same place.</summary>
    private bool _isAway;

    public MapArea(Session session, GameServer server)
        : base(session)
    {
        _map = server.Map;
        _guilds = server.Guilds;
        _teams = server.Teams;
        On<MSG_REQUEST_MAP_VIEW_DETAIL_INFO>(request => Show(request.ViewPoint ?? new()));
        On<MSG_REQUEST_MAP_QUIT>(_ => _view = null);
        On<MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE>(March);
        On<MSG_REQUEST_MAP_PLAYER_CASTLE_STAY>(_ => Halt());
        On<MSG_REQUEST_MAP_JUMP>(Jump);
        On<MSG_REQUEST_MAP_SET_RET_ARG>(request => _map.Note(OwnHome, request.ClientRetArg));
        On<MSG_REQUEST_MAP_GUILD_LAND_POSITION>(_ => Send(_guilds.Of(Id) is { } guild && _map.FindTerritory(guild) is { } territory
            ? new MSG_RESP_MAP_GUILD_LAND_POSITION { StayPoint = territory.GuildPoint }
            : new MSG_RESP_MAP_GUILD_LAND_POSITION { RetCode = (int)MapRetCode.Msg_Error_Map_NotExitGuild }));
        On<MSG_REQUEST_MAP_GET_PLAYER_INFO>(request => Send(Describe(request.UserId)));
    }

    private ulong Id => Player.Role.UserId;

    private CastleState OwnHome => _map.Find(Id) ?? throw new InvalidOperationException("there is no world map");

    /// <summary>The record that shows the client where the player's island is: its own, or that of the captain whom it follows.</summary>
    private CastleState ShownHome => _map.FindShown(Id) ?? throw new InvalidOperationException("there is no world map");

    /// <summary>Whether the player looks at the map. After a battle, this is false until the player has read the result.</summary>
    public bool IsSeen => _view != null && !_isAway;

    /// <summary>Number of the server on which the player's island is.</summary>
    public int ServerId => OwnHome.MapType >> 16;

    public override void Enter() => _map.Show(Player);

    /// <summary>Notes that the player leaves the map for a battle.</summary>
    public void LookAway() => _isAway = true;

    /// <summary>Tells the client where the player's island is, even if nothing has changed.</summary>
    public void TellOwn()
    {
        if (_map.FindShown(Id) is { } shown)
        {
            NoteSent([shown]);
            Send(_sentHomes[Id] = shown);
        }
    }

    /// <summary>Moves the player's island to the same place on another server, among other players.</summary>
    public void ChangeServer(int server)
    {
        _map.ChangeServer(OwnHome, server);
        _sentHomes.Clear();
        _sentTerritories.Clear();
        TellOwn();
    }

    /// <summary>
    /// Sends the player's captain to attack a monster nearby. Returns false if the player follows no captain, or there is no monster near.
    /// </summary>
    public bool LetCaptainHunt() => _map.FindLeader(Id) is { } captain && _map.LetHunt(captain);

    /// <summary>Tells the client what has changed in the player's view since the last call.</summary>
    public void Beat()
    {
        _map.Show(Player);
        if (_sentHomes.TryGetValue(Id, out var known) && known != _map.FindShown(Id))
        {
            TellOwn();
        }
        var homes = InView().Where(home => _sentHomes.GetValueOrDefault(IdOf(home)) != home).ToArray();
        var territories = _view == null ? [] : _map.Territories.Where(territory => IsInView(territory.GuildPoint) && !territory.Equals(_sentTerritories.GetValueOrDefault(territory.GuildId))).ToArray();
        if (homes.Length + territories.Length > 0)
        {
            NoteSent(homes);
            foreach (var territory in territories)
            {
                _sentTerritories[territory.GuildId] = territory;
            }
            Send(new MSG_PUSH_MAP_EVENT { CastleMoveList = { homes }, GuildList = { territories } });
        }
        if (_view != null)
        {
            TellUnits();
            DropUnseen(static _ => true);
        }
    }

    /// <summary>
    /// Tells the client what is around a point, and which islands to remove. These are sailing, or have sailed away while the player didn't look. The
    /// client removes all others out of view by itself.
    /// </summary>
    private void Show(ST_MAP_POINT view)
    {
        var isBack = _view == null;
        _view = view;
        _isAway = false;
        var homes = InView().Append(ShownHome).ToArray();
        NoteSent(homes);
        _sentHomes[Id] = ShownHome;
        var reply = new MSG_RESP_MAP_VIEW_DETAIL_INFO { MapType = OwnHome.MapType, ViewPoint = view, ViewWidth = _viewSize, ViewHeight = _viewSize, PlayerCastleList = { homes } };
        ShowUnits(reply);
        Send(reply);
        DropUnseen(home => isBack || home.Status == EM_PLAYER_CASTLE_STATUS.EMove);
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

    /// <summary>Sends the player's island to a point. The client has already begun to move it, so it is always told the real position.</summary>
    private void March(MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE request)
    {
        var target = request.TargetPoint ?? new();
        var result = _map.March(OwnHome, new JPSWorldPoint(target.X, target.Y), request.ClientRetArg, request.MoveSeqId);
        Send(new MSG_RESP_MAP_PLAYER_CASTLE_MOVE { RetCode = (int)result, MoveSeqId = request.MoveSeqId });
        TellOwn();
    }

    private void Halt()
    {
        _map.Halt(OwnHome);
        Send(new MSG_RESP_MAP_PLAYER_CASTLE_STAY { StayPoint = OwnHome.Info.StayPoint, MapType = OwnHome.MapType });
        TellOwn();
    }

    /// <summary>Moves the player's island to a point at once. The client's argument is sent back only once, or the client would jump again.</summary>
    private void Jump(MSG_REQUEST_MAP_JUMP request)
    {
        var target = request.TargetPoint ?? new();
        var result = _map.Jump(OwnHome, new JPSWorldPoint(target.X, target.Y));
        if (result != MapRetCode.Msg_Error_Map_None)
        {
            Send(new MSG_RESP_MAP_JUMP { RetCode = (int)result });
            return;
        }
        NoteSent([OwnHome]);
        Send(new CastleState(OwnHome) { ClientRetArg = request.ClientRetArg });
    }

    /// <summary>The islands of others that the player sees, and those of the team wherever they are.</summary>
    private IEnumerable<CastleState> InView() => _map.Homes.Where(home => home != ShownHome && IsInView(home));

    private bool IsInView(CastleState home)
    {
        if (_teams.Of(Id)?.Members.Contains(IdOf(home)) == true)
        {
            return true;
        }
        var (x, y) = SeaChart.CellOf(_map.PlaceOf(home));
        return home.MapType == OwnHome.MapType && IsInView(new ST_MAP_POINT { X = x, Y = y });
    }

    private bool IsInView(ST_MAP_POINT cell) => _view != null && Math.Abs(cell.X - _view.X) <= _viewSize / 2 && Math.Abs(cell.Y - _view.Y) <= _viewSize / 2;

    private static ulong IdOf(CastleState home) => home.Info.BaseInfo.UserId;

    private void NoteSent(IEnumerable<CastleState> homes)
    {
        foreach (var home in homes)
        {
            _sentHomes[IdOf(home)] = home;
        }
    }

    /// <summary>
    /// Forgets what has left the view. Tells the client to remove the territories, and the islands for which the condition is true.
    /// </summary>
    private void DropUnseen(Func<CastleState, bool> isToBeTold)
    {
        var homes = _sentHomes.Values.Where(home => IdOf(home) != IdOf(ShownHome) && !IsInView(_map.FindShown(IdOf(home))!)).ToArray();
        var guilds = _sentTerritories.Values.Where(territory => !IsInView(territory.GuildPoint)).Select(static territory => territory.GuildId).ToArray();
        foreach (var home in homes)
        {
            _sentHomes.Remove(IdOf(home));
        }
        foreach (var guild in guilds)
        {
            _sentTerritories.Remove(guild);
        }
        var gone = new MSG_PUSH_MAP_RM_CACHE { PlayerCastleMoveIdList = { homes.Where(isToBeTold).SelectMany(static home => home.TeamSnakeList.Select(static follower => follower.BaseInfo.UserId).Append(IdOf(home))) }, GuildIdList = { guilds } };
        if (gone.CalculateSize() > 0)
        {
            Send(gone);
        }
    }
}
