using Vantor.PathFinding;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

/// <summary>The world map as one player sees it, and the ways of his home.</summary>
internal sealed partial class MapArea : Area
{
    /// <summary>Cells that the client is told about, more than it shows at once.</summary>
    private const int _viewSize = 40;

    private readonly WorldMap _map;
    private readonly Guilds _guilds;
    private readonly Teams _teams;

    /// <summary>The homes that the client knows, as it was told of them.</summary>
    private readonly Dictionary<ulong, CastleState> _told = [];

    private readonly Dictionary<ulong, MSG_PUSH_MAP_GUILD_BUILD_LAYOUT> _toldTerritories = [];

    /// <summary>The middle of what the player sees; null until he has looked.</summary>
    private ST_MAP_POINT? _view;

    /// <summary>A fight has led him away, but he wants to find everything there as he has left it.</summary>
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
        On<MSG_REQUEST_MAP_SET_RET_ARG>(request => _map.Note(Own, request.ClientRetArg));
        On<MSG_REQUEST_MAP_GUILD_LAND_POSITION>(_ => Send(_guilds.Of(Id) is { } guild && _map.FindTerritory(guild) is { } territory
            ? new MSG_RESP_MAP_GUILD_LAND_POSITION { StayPoint = territory.GuildPoint }
            : new MSG_RESP_MAP_GUILD_LAND_POSITION { RetCode = (int)MapRetCode.Msg_Error_Map_NotExitGuild }));
        On<MSG_REQUEST_MAP_GET_PLAYER_INFO>(request => Send(Describe(request.UserId)));
    }

    private ulong Id => Player.Role.UserId;

    private CastleState Own => _map.Find(Id) ?? throw new InvalidOperationException("there is no world map");

    /// <summary>The record with which the player hears where his home is.</summary>
    private CastleState Shown => _map.FindShown(Id) ?? throw new InvalidOperationException("there is no world map");

    /// <summary>He looks at it. Whoever has fought looks again once he has read the result.</summary>
    public bool IsSeen => _view != null && !_isAway;

    /// <summary>Of the sea on which his home is.</summary>
    public int ServerId => Own.MapType >> 16;

    public override void Enter() => _map.Show(Player);

    /// <summary>The player goes into a fight.</summary>
    public void LookAway() => _isAway = true;

    /// <summary>Tells the player where his home is, whether he knows or not.</summary>
    public void TellOwn()
    {
        if (_map.FindShown(Id) is { } shown)
        {
            Note([shown]);
            Send(_told[Id] = shown);
        }
    }

    /// <summary>The home comes to the same place of another sea, among other people.</summary>
    public void ChangeServer(int server)
    {
        _map.ChangeServer(Own, server);
        _told.Clear();
        _toldTerritories.Clear();
        TellOwn();
    }

    /// <returns>False if there is none.</returns>
    public bool LetCaptainHunt() => _map.FindLeader(Id) is { } captain && _map.LetHunt(captain);

    /// <summary>Tells what has changed in the player's view since the last time.</summary>
    public void Beat()
    {
        _map.Show(Player);
        if (_told.TryGetValue(Id, out var known) && known != _map.FindShown(Id))
        {
            TellOwn();
        }
        var homes = InView().Where(home => _told.GetValueOrDefault(IdOf(home)) != home).ToArray();
        var territories = _view == null ? [] : _map.Territories.Where(territory => IsInView(territory.GuildPoint) && !territory.Equals(_toldTerritories.GetValueOrDefault(territory.GuildId))).ToArray();
        if (homes.Length + territories.Length > 0)
        {
            Note(homes);
            foreach (var territory in territories)
            {
                _toldTerritories[territory.GuildId] = territory;
            }
            Send(new MSG_PUSH_MAP_EVENT { CastleMoveList = { homes }, GuildList = { territories } });
        }
        if (_view != null)
        {
            TellUnits();
            Forget(static _ => true);
        }
    }

    /// <summary>The client itself drops what it doesn't see any more, except for homes that sail, or have sailed away while nobody looked.</summary>
    private void Show(ST_MAP_POINT view)
    {
        var isBack = _view == null;
        _view = view;
        _isAway = false;
        var homes = InView().Append(Shown).ToArray();
        Note(homes);
        _told[Id] = Shown;
        var reply = new MSG_RESP_MAP_VIEW_DETAIL_INFO { MapType = Own.MapType, ViewPoint = view, ViewWidth = _viewSize, ViewHeight = _viewSize, PlayerCastleList = { homes } };
        ShowUnits(reply);
        Send(reply);
        Forget(home => isBack || home.Status == EM_PLAYER_CASTLE_STATUS.EMove);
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

    /// <summary>The client sails already, by its own reckoning. Whatever has become of its wish, it hears where it really is.</summary>
    private void March(MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE request)
    {
        var target = request.TargetPoint ?? new();
        var result = _map.March(Own, new JPSWorldPoint(target.X, target.Y), request.ClientRetArg, request.MoveSeqId);
        Send(new MSG_RESP_MAP_PLAYER_CASTLE_MOVE { RetCode = (int)result, MoveSeqId = request.MoveSeqId });
        TellOwn();
    }

    private void Halt()
    {
        _map.Halt(Own);
        Send(new MSG_RESP_MAP_PLAYER_CASTLE_STAY { StayPoint = Own.Info.StayPoint, MapType = Own.MapType });
        TellOwn();
    }

    /// <summary>The client hears of the jump with its own argument once: told again, it would jump again.</summary>
    private void Jump(MSG_REQUEST_MAP_JUMP request)
    {
        var target = request.TargetPoint ?? new();
        var result = _map.Jump(Own, new JPSWorldPoint(target.X, target.Y));
        if (result != MapRetCode.Msg_Error_Map_None)
        {
            Send(new MSG_RESP_MAP_JUMP { RetCode = (int)result });
            return;
        }
        Note([Own]);
        Send(new CastleState(Own) { ClientRetArg = request.ClientRetArg });
    }

    /// <summary>The homes of others that the player sees, and those of his team wherever they are.</summary>
    private IEnumerable<CastleState> InView() => _map.Homes.Where(home => home != Shown && IsInView(home));

    private bool IsInView(CastleState home)
    {
        if (_teams.Of(Id)?.Members.Contains(IdOf(home)) == true)
        {
            return true;
        }
        var (x, y) = SeaChart.CellOf(_map.PlaceOf(home));
        return home.MapType == Own.MapType && IsInView(new ST_MAP_POINT { X = x, Y = y });
    }

    private bool IsInView(ST_MAP_POINT cell) => _view != null && Math.Abs(cell.X - _view.X) <= _viewSize / 2 && Math.Abs(cell.Y - _view.Y) <= _viewSize / 2;

    private static ulong IdOf(CastleState home) => home.Info.BaseInfo.UserId;

    private void Note(IEnumerable<CastleState> homes)
    {
        foreach (var home in homes)
        {
            _told[IdOf(home)] = home;
        }
    }

    /// <summary>What has left the view is none of the player's business any more.</summary>
    private void Forget(Func<CastleState, bool> isToBeTold)
    {
        var homes = _told.Values.Where(home => IdOf(home) != IdOf(Shown) && !IsInView(_map.FindShown(IdOf(home))!)).ToArray();
        var guilds = _toldTerritories.Values.Where(territory => !IsInView(territory.GuildPoint)).Select(static territory => territory.GuildId).ToArray();
        foreach (var home in homes)
        {
            _told.Remove(IdOf(home));
        }
        foreach (var guild in guilds)
        {
            _toldTerritories.Remove(guild);
        }
        var gone = new MSG_PUSH_MAP_RM_CACHE { PlayerCastleMoveIdList = { homes.Where(isToBeTold).SelectMany(static home => home.TeamSnakeList.Select(static follower => follower.BaseInfo.UserId).Append(IdOf(home))) }, GuildIdList = { guilds } };
        if (gone.CalculateSize() > 0)
        {
            Send(gone);
        }
    }
}
