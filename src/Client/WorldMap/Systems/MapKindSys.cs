using Google.Protobuf;
using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.Sys.WorldMap;

/// <summary>
/// The base class of the systems that each hold one type of map. Puts islands where the server reports them, and stores the server's messages
/// while the player isn't on the map.
/// </summary>
public abstract class MapKindSys<T, M> : LoggedSys<T>, IMapSys<M>, IIslandReceiver where T : class, new() where M : MapBase
{
    /// <summary>Distance in units of the scene. An island farther than this from the start of its march is first moved to the start.</summary>
    private const float _nearDistance = 282;

    /// <summary>The messages to handle when the map is entered, in the order of their arrival.</summary>
    private readonly List<IMessage> mMsgCache = [];

    /// <summary>The map; null while it isn't loaded.</summary>
    public M? map { get; private set; }

    MapBase? IIslandReceiver.map => map;

    public abstract EM_MAP_TYPE mapType { get; }

    /// <inheritdoc/>
    public virtual bool HasLines => true;

    /// <summary>Whether a stored message describes the player's island, which then appears when the map is entered.</summary>
    public virtual bool hasSelfUser => GetPlayerCacheMsg(PlayerSys.OwnId) != null;

    /// <summary>Whether islands can be put on the map now.</summary>
    protected virtual bool IsReady => map != null;

    /// <summary>Log line for a record that arrives before the map is loaded; null on maps where that is normal.</summary>
    protected virtual string? NotLoadedLogLine => null;

    /// <summary>Whether followers jump together with their captain.</summary>
    protected virtual bool FollowersJump => true;

    /// <summary>Whether islands move smoothly on this map. The properties below say what depends on it.</summary>
    protected virtual bool SmoothsIslandMovement => true;

    /// <summary>Whether an island that jumps to this map appears with effects.</summary>
    private bool ShowsArrivingJumps => SmoothsIslandMovement;

    /// <summary>Whether a march to a near position ends there even if the server doesn't confirm this with a further message.</summary>
    private bool TreatsShortMarchesAsConfirmed => SmoothsIslandMovement;

    /// <summary>Whether a sailing island begins a new march at its displayed position, instead of the position that the server sends.</summary>
    private bool StartsMarchesAtShownPosition => SmoothsIslandMovement;

    /// <summary>Whether a captain's record also updates followers that are already on the map.</summary>
    private bool UpdatesFollowers => SmoothsIslandMovement;

    /// <summary>Whether an island that follows its captain leaves the line when its own record arrives.</summary>
    private bool OwnRecordsEndFollowing => SmoothsIslandMovement;

    protected HomeLayerLogic mHomeLayerLogic => map!.logic.homeLayerLogic;

    private IEnumerable<CastleState> Records => mMsgCache.OfType<CastleState>();

    public void SetMap(M? newMap) => map = newMap;

    /// <summary>Returns the stored record of a player, or else of the captain whom the player follows; null if there is neither.</summary>
    public CastleState? GetPlayerCacheMsg(ulong userId) =>
        Records.FirstOrDefault(record => IdOf(record) == userId) ?? Records.FirstOrDefault(record => record.TeamSnakeList.Any(member => member.BaseInfo.UserId == userId));

    /// <summary>Puts an island on the map. If that isn't possible yet, stores its record until the map is entered.</summary>
    public void OnReceiveCastleMsg(CastleState record)
    {
        if (IsReady)
        {
            CommonAddRoleToWorldMap(record);
            return;
        }
        if (NotLoadedLogLine != null)
        {
            WorldMapSystem.LogError(NotLoadedLogLine);
        }
        StoreMessage(record);
    }

    /// <summary>Handles the stored messages. Called by the map when it is entered.</summary>
    public virtual void OnMapEnter()
    {
        var messages = mMsgCache.ToArray();
        mMsgCache.Clear();
        foreach (var message in messages)
        {
            if (message is CastleState record)
            {
                CommonAddRoleToWorldMap(record);
            }
            else
            {
                HandleStoredMessage(message);
            }
        }
    }

    /// <summary>Removes a player's island from the map, and its stored records.</summary>
    public void RemoveIsland(ulong userId)
    {
        RemoveStoredRecords(userId);
        if (map != null)
        {
            RemoveFromMap(userId);
        }
    }

    public virtual void Clear()
    {
        if (map != null)
        {
            map.Exit(E_ViewStatus.eNONE);
            map.Free();
            map = null;
        }
        mMsgCache.Clear();
    }

    /// <summary>Puts an island and its followers on the map. Returns the island; null if its player has left the map.</summary>
    public HomeLogic? CommonAddRoleToWorldMap(CastleState record)
    {
        WorldMapSystem.LogWarning("CommonAddRoleToWorldMap id:{0} Msg:{1} Snake:{2}", IdOf(record), record, record.TeamSnakeList.Count);
        var home = record.ConvertToHomeData(map!);
        var teams = TeamController.singleton;
        if (OwnRecordsEndFollowing && teams.IsTeamFollowState(home.id))
        {
            // This also ends the island's march, so it must come before the new march begins.
            teams.ExitSnakeTeam(teams.GetSnakeCaptainId(home.id), home.id, MSG_MAP_TEAM_REASON.ETeamReasonNone);
        }
        if (home.role.isOffline && home.state is EUnitState.Idle or EUnitState.Transfer) // the record can still name an earlier jump
        {
            OnOffline(record);
            return null;
        }
        var shownIsland = FindHome(home.id);
        AnnounceAttack(home, lastStatus: shownIsland?.data.s_status);
        if (shownIsland != null)
        {
            UpdateHome(shownIsland, home, record);
        }
        else
        {
            shownIsland = mHomeLayerLogic.AddUnitLogic(home) as HomeLogic;
            if (shownIsland != null && record.FindHeading(map!) is { } heading)
            {
                shownIsland.moveState.currentDirection = heading;
            }
            if (home.state == EUnitState.Transfer && ShowsArrivingJumps) // Transfer is a jump: the island vanishes and appears elsewhere
            {
                shownIsland?.BeginTransferToTarget(home, PurposeOf(record));
            }
            else
            {
                shownIsland?.BeginMoveFollowPath(record.ConvertToPathData());
            }
        }
        foreach (var member in record.ConvertToSnakeTeamHomeData(map!))
        {
            AddFollower(home, member, PurposeOf(record));
        }
        if (!map!.isEnter && home.id != PlayerSys.OwnId) // the arrival of the player's own island is only reported when the map is shown
        {
            PlaceLine(record);
        }
        return shownIsland;
    }

    /// <summary>Makes an island sail along a path. Does nothing if the island isn't on the map.</summary>
    public void OnReceiveMovePathData(PathData path)
    {
        WorldMapSystem.LogWarning("接收到寻路响应 OnReceiveMovePathData: 路径点:{0}", path.points.Count); // "received a path with ... points"
        FindHome(path.unitId)?.BeginMoveFollowPath(path);
    }

    /// <summary>Marks the end of an island's march as confirmed by the server.</summary>
    protected void OnReceiveMoveEndData(ulong userId, Vector2Int end) => FindHome(userId)?.NotifyMoveEnd(end);

    /// <summary>Stores a message until the map is entered.</summary>
    protected virtual void StoreMessage(IMessage message) => mMsgCache.Add(message);

    /// <summary>
    /// Handles a stored message that isn't an island's record. Unless overridden, treats it as the news that the server has closed the map.
    /// </summary>
    protected virtual void HandleStoredMessage(IMessage message) => LeaveInNextFrame().Forget();

    /// <summary>Removes the island of a player who has left the map, and the islands that follow it.</summary>
    protected virtual void OnOffline(CastleState record)
    {
        RemoveFromMap(IdOf(record));
        foreach (var member in record.TeamSnakeList)
        {
            RemoveFromMap(member.BaseInfo.UserId);
        }
    }

    /// <summary>Removes an island from the map, even if it is one that always stays loaded.</summary>
    protected void RemoveFromMap(ulong userId)
    {
        mHomeLayerLogic.RemoveFromResidentRoleCache(EUnitType.Home, userId);
        mHomeLayerLogic.RemoveUnitLogic(EUnitType.Home, userId);
    }

    /// <summary>Removes the stored records of a player.</summary>
    protected void RemoveStoredRecords(ulong userId) => mMsgCache.RemoveAll(message => message is CastleState record && IdOf(record) == userId);

    /// <summary>Removes all stored messages. Called when the player has left the map for good.</summary>
    protected void RemoveStoredMessages() => mMsgCache.Clear();

    /// <summary>Tells the player when another island begins to attack theirs.</summary>
    /// <param name="lastStatus">The other island's status before this record; null if the island wasn't on the map.</param>
    private static void AnnounceAttack(HomeData home, EM_PLAYER_CASTLE_STATUS? lastStatus)
    {
        const int attackText = 310014;
        if (home.s_status == EM_PLAYER_CASTLE_STATUS.EAtkPlayerPrepare && lastStatus != home.s_status && home.s_statusValue == PlayerSys.OwnId)
        {
            Toast(Text(attackText, Label.Escape(home.role.name)));
        }
    }

    private async Task LeaveInNextFrame()
    {
        await Tasks.NextFrame();
        LeaveMap();
    }

    /// <summary>Shows another view instead of the map. Overridden for maps that the server can close.</summary>
    protected virtual void LeaveMap()
    {
    }

    /// <summary>Leaves a map that the server has closed. If the player is in a battle, this happens when the battle is over.</summary>
    protected void OnMapClosed(IMessage reply, E_ViewStatus view)
    {
        var isOnMap = SceneController.CurView == view;
        if (!isOnMap && map != null && WorldMapSystem.Instance.currentMap == map)
        {
            StoreMessage(reply);
            return;
        }
        RemoveStoredMessages();
        LeaveMap();
        if (isOnMap)
        {
            UIMgr.instance.ClosePanelImmediately<ConfirmPanel>(); // the dialog may ask whether the player wants to leave
        }
    }

    /// <summary>Updates an island that is already on the map. Begins the jump or the march that the server reports.</summary>
    /// <param name="shownIsland">The island as it is on the map.</param>
    /// <param name="home">The island as the server reports it, converted from the record.</param>
    protected virtual void UpdateHome(HomeLogic shownIsland, HomeData home, CastleState record)
    {
        var (from, to) = (map!.GetServerWorldPosByClientWorldPos(shownIsland.data.worldPos), new Vector2Int(home.role.posX, home.role.posY));
        var isNear = !MapSys.IsTooFar(from, to);
        var isOnTheWay = shownIsland.data.state == EUnitState.Move;
        if (home.IsBattleState && isNear) // comes first, since the island's record can still contain the jump that led to the battle
        {
            SailStraightTo(shownIsland, home, from, to, record.ClientRetArg, isConfirmed: TreatsShortMarchesAsConfirmed);
        }
        else if (home.state == EUnitState.Transfer)
        {
            // After a long jump, the island can't find out where its target is, since the units there aren't loaded yet.
            shownIsland.moveState.currentDirection = record.FindHeading(map) ?? shownIsland.moveState.currentDirection;
            shownIsland.BeginTransferToTarget(home, PurposeOf(record));
        }
        else if (home.state == EUnitState.Move)
        {
            StartMarch(shownIsland, home, record);
        }
        else if (isNear)
        {
            SailStraightTo(shownIsland, home, from, to, record.ClientRetArg, isConfirmed: TreatsShortMarchesAsConfirmed || isOnTheWay);
        }
        else
        {
            mHomeLayerLogic.AddUnitLogic(home); // updates the island, which appears in its new place at once
            if (isOnTheWay && shownIsland.isOwn)
            {
                shownIsland.moveState.NotifyArrived(PurposeOf(record)); // otherwise, the end of the march would never be reported
            }
        }
    }

    /// <summary>Makes an island sail along a path from its displayed position, and updates the rest of its record.</summary>
    protected void SailFromShownPosition(HomeLogic shownIsland, HomeData home, PathData path)
    {
        OnReceiveMovePathData(path);
        home.CopyPositionFrom(shownIsland.data);
        home.state = EUnitState.Move;
        shownIsland.SetupData(home);
    }

    /// <summary>Returns the id of the player to whom an island belongs.</summary>
    protected static ulong IdOf(CastleState record) => record.Info.BaseInfo.UserId;

    /// <summary>Returns the purpose of an island's march or jump.</summary>
    private static PathData.ArrivedAttachment PurposeOf(CastleState record) => PathData.ArrivedAttachment.Unpack(record.ClientRetArg);

    /// <summary>
    /// Makes an island sail straight to a near position. If the island is there already, only updates its record. A jump in progress continues.
    /// </summary>
    /// <param name="packedPurpose">The purpose of the march, as a packed <see cref="PathData.ArrivedAttachment"/>.</param>
    /// <param name="isConfirmed">Whether the server has already confirmed that the march ends there.</param>
    private void SailStraightTo(HomeLogic shownIsland, HomeData home, Vector2Int from, Vector2Int to, int packedPurpose, bool isConfirmed)
    {
        const int tolerance = 5; // so small a march would only turn the island, and the line of islands behind it
        var (x, y) = to - from;
        if (Math.Max(Math.Abs(x), Math.Abs(y)) <= tolerance && shownIsland.data.state != EUnitState.Move)
        {
            home.state = home.state == EUnitState.Idle && shownIsland.data.state == EUnitState.Transfer ? EUnitState.Transfer : home.state;
            shownIsland.SetupData(home);
            return;
        }
        SailFromShownPosition(shownIsland, home, MapSys.CreateSimulateClientPath(home.id, from, to, packedPurpose));
        if (isConfirmed)
        {
            OnReceiveMoveEndData(home.id, to);
        }
    }

    /// <summary>Starts a march that the server has reported, unless the player's own island has already set out on it or on a later one.</summary>
    private void StartMarch(HomeLogic shownIsland, HomeData home, CastleState record)
    {
        var path = record.ConvertToPathData()!;
        var (begin, end) = (path.points[0], path.points[^1]);
        // "Received a path from the server", with its start, end and start time, and the number of the request
        WorldMapSystem.LogWarning(
            "接收到服务器寻路响应: ID:{0} 起点:({1},{2}) 终点:({3},{4}) 起始时间:{5} 序列号:{6}", home.id, begin.x, begin.y, end.x, end.y, record.MarchStartTm, path.seqId);
        var isOnTheWay = shownIsland.data.state == EUnitState.Move;
        var isSameMarch = shownIsland.moveState.pathSeqId == path.seqId;
        // The player has chosen another target since, and the server hasn't answered yet. If it refuses, the island returns to its earlier march.
        var isOutdated = path.seqId > 0 && map!.pathFinderMgr is { } pathFinder && path.seqId < pathFinder.sequenceId && pathFinder.AnsweredId < pathFinder.sequenceId;
        if ((isOnTheWay && StartsMarchesAtShownPosition) || Vector3.DistanceSquared(home.worldPos, shownIsland.data.worldPos) < _nearDistance * _nearDistance)
        {
            home.CopyPositionFrom(shownIsland.data);
        }
        shownIsland.SetupData(home);
        if (isOnTheWay && shownIsland.isOwn && (isSameMarch || isOutdated))
        {
            // For developers, not an error.
            WorldMapSystem.LogError(
                "Server PathData: start:{0} end:{1} startTime:{2} endTime:{3} costTime:{4}", begin, end, path.startTime, path.endTime, path.endTime - path.startTime);
            return;
        }
        shownIsland.BeginMoveFollowPath(path);
    }

    /// <summary>Puts an island into the line behind its captain. Adds it to the map if necessary.</summary>
    /// <param name="purpose">Purpose of the captain's march or jump.</param>
    private void AddFollower(HomeData captain, HomeData member, PathData.ArrivedAttachment purpose)
    {
        if (captain.state == EUnitState.Move)
        {
            member.CopyPositionFrom(captain);
        }
        var follower = FindHome(member.id);
        if (follower == null)
        {
            follower = mHomeLayerLogic.AddUnitLogic(member) as HomeLogic;
        }
        else if (UpdatesFollowers)
        {
            member.CopyPositionFrom(follower.data);
            follower.SetupData(member);
        }
        if (!CanFollow(captain.id, member.id))
        {
            follower?.ClearFollowInfo();
            return;
        }
        TeamController.singleton.JoinSnakeTeam(captain.id, member.id);
        if (captain.state == EUnitState.Transfer && FollowersJump)
        {
            if (UpdatesFollowers)
            {
                member.CopyPositionFrom(captain);
            }
            follower?.BeginTransferToTarget(member, new PathData.ArrivedAttachment(purpose.flag, value: 0));
        }
    }

    /// <summary>Whether a player can follow this captain. A stored record can be older than the last change in the player's team.</summary>
    private static bool CanFollow(ulong captain, ulong member)
    {
        var teams = TeamController.singleton;
        var teamCaptain = teams.TryGetCaptainId(captain); // 0 for other teams, which aren't known
        return teams.TryGetCaptainId(member) == teamCaptain && (teamCaptain == 0 || teamCaptain == captain);
    }

    /// <summary>Moves an island and its followers to where they are by now. Without this, followers would only jump there once the map is shown.</summary>
    private void PlaceLine(CastleState record)
    {
        FindHome(IdOf(record))?.OnUpdate(0);
        foreach (var follower in record.TeamSnakeList) // in the order of the line, because each is placed behind the one ahead
        {
            FindHome(follower.BaseInfo.UserId)?.OnUpdate(0);
        }
    }

    private HomeLogic? FindHome(ulong userId) => mHomeLayerLogic.GetUnitLogic(EUnitType.Home, userId) as HomeLogic;
}
