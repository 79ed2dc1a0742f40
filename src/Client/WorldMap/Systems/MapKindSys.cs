using Google.Protobuf;
using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.Sys.WorldMap;

/// <summary>
/// The base of the systems that hold a kind of map. It puts homes where the server says; while the player isn't on the map, it
/// keeps what the server says until he comes.
/// </summary>
public abstract class MapKindSys<T, M> : LoggedSys<T>, IMapSys<M>, ICastleReceiver where T : class, new() where M : MapBase
{
    /// <summary>Whoever begins a march this near to where he is shown isn't moved back.</summary>
    private const float _near = 282;

    /// <summary>What has to wait until the map is entered, as it came.</summary>
    private readonly List<IMessage> mMsgCache = [];

    public M? map { get; private set; }

    MapBase? ICastleReceiver.map => map;

    public abstract EM_MAP_TYPE kind { get; }

    public virtual bool hasSelfUser => GetPlayerCacheMsg(PlayerSys.OwnId) != null;

    /// <summary>Whether a record of a home can be put on the map now.</summary>
    protected virtual bool IsReady => map != null;

    /// <summary>For the log, when a record has to wait; null where that is usual.</summary>
    protected virtual string? NotLoaded => null;

    /// <summary>
    /// Homes on this map take fewer steps: new ones don't jump in, a short way doesn't wait for the server, a march begins where the
    /// server says also for who is on his way already, and lines aren't put in order.
    /// </summary>
    protected virtual bool IsReduced => false;

    protected HomeLayerLogic mHomeLayerLogic => map!.logic.homeLayerLogic;

    private IEnumerable<CastleState> Records => mMsgCache.OfType<CastleState>();

    public void SetMap(M? newMap) => map = newMap;

    /// <summary>What was kept of a player, or of the captain whom he follows.</summary>
    public CastleState? GetPlayerCacheMsg(ulong userId) =>
        Records.FirstOrDefault(record => IdOf(record) == userId) ?? Records.FirstOrDefault(record => record.TeamSnakeList.Any(member => member.BaseInfo.UserId == userId));

    public void OnReceiveCastleMsg(CastleState record)
    {
        if (IsReady)
        {
            CommonAddRoleToWorldMap(record);
            return;
        }
        if (NotLoaded != null)
        {
            WorldMapSystem.LogError(NotLoaded);
        }
        Keep(record);
    }

    /// <summary>Called by the map while it is being entered.</summary>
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
                Replay(message);
            }
        }
    }

    public void RemoveHome(ulong userId)
    {
        Forget(userId);
        if (map != null)
        {
            TakeAway(userId);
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

    /// <summary>Puts a home, and those that follow it, on the map. One that is shown already sails to its new place, unless that is far.</summary>
    /// <returns>Null for whoever has left the map.</returns>
    public HomeLogic? CommonAddRoleToWorldMap(CastleState record)
    {
        WorldMapSystem.LogWarning("CommonAddRoleToWorldMap id:{0} Msg:{1} Snake:{2}", IdOf(record), record, record.TeamSnakeList.Count);
        var home = record.ConvertToHomeData(map!);
        var teams = TeamController.singleton;
        if (teams.IsTeamFollowState(home.id))
        {
            teams.ExitSnakeTeam(teams.GetSnakeCaptainId(home.id), home.id, MSG_MAP_TEAM_REASON.ETeamReasonNone); // first, since that would end a march
        }
        if (home.state == EUnitState.Idle && home.role.isOffline)
        {
            OnOffline(record);
            return null;
        }
        var shown = Find(home.id);
        if (shown != null)
        {
            Update(shown, home, record);
        }
        else
        {
            shown = mHomeLayerLogic.AddUnitLogic(home) as HomeLogic;
            if (home.state == EUnitState.Transfer && !IsReduced)
            {
                shown?.BeginTransferToTarget(home, AttachmentOf(record));
            }
            else
            {
                shown?.BeginMoveFollowPath(record.ConvertToPathData());
            }
        }
        foreach (var member in record.ConvertToSnakeTeamHomeData(map!))
        {
            AddFollower(home, member, AttachmentOf(record).flag);
        }
        return shown;
    }

    /// <summary>A home on the map sets out on this way.</summary>
    public void OnReceiveMovePathData(PathData path)
    {
        WorldMapSystem.LogWarning("接收到寻路响应 OnReceiveMovePathData: 路径点:{0}", path.points.Count);
        Find(path.unitId)?.BeginMoveFollowPath(path);
    }

    /// <summary>The server has told where a home's march ends.</summary>
    protected void OnReceiveMoveEndData(ulong userId, Vector2Int end) => Find(userId)?.NotifyMoveEnd(end);

    /// <summary>Until the map is entered.</summary>
    protected virtual void Keep(IMessage message) => mMsgCache.Add(message);

    /// <summary>Whatever was kept besides records of homes: that the server has closed the map. The player leaves as soon as he has come back to it.</summary>
    protected virtual void Replay(IMessage message) => LeaveAgain().Forget();

    /// <summary>A player has left the map, and with him all who sail behind him.</summary>
    protected virtual void OnOffline(CastleState record)
    {
        TakeAway(IdOf(record));
        foreach (var member in record.TeamSnakeList)
        {
            TakeAway(member.BaseInfo.UserId);
        }
    }

    protected void TakeAway(ulong userId)
    {
        mHomeLayerLogic.RemoveFromResidentRoleCache(EUnitType.Home, userId);
        mHomeLayerLogic.RemoveUnitLogic(EUnitType.Home, userId);
    }

    protected void Forget(ulong userId) => mMsgCache.RemoveAll(message => message is CastleState record && IdOf(record) == userId);

    /// <summary>The server tells no more of this map. Who had gone home was told of others until now.</summary>
    protected void ForgetAll() => mMsgCache.Clear();

    private async Task LeaveAgain()
    {
        await Tasks.NextFrame();
        Leave();
    }

    /// <summary>Leads away from the map, for those that the server closes.</summary>
    protected virtual void Leave()
    {
    }

    /// <summary>The server has closed the map. Who is in a battle stays there until it ends.</summary>
    protected void OnClosed(IMessage reply, E_ViewStatus view)
    {
        var isThere = SceneController.CurView == view;
        if (!isThere && map != null && WorldMapSystem.Instance.currentMap == map)
        {
            Keep(reply);
            return;
        }
        ForgetAll();
        Leave();
        if (isThere)
        {
            UIMgr.instance.ClosePanelImmediately<ConfirmPanel>(); // nobody needs to say any more whether he wants to leave
        }
    }

    /// <summary>The server tells anew of a home that is on the map.</summary>
    protected virtual void Update(HomeLogic shown, HomeData home, CastleState record)
    {
        var (from, to) = (map!.GetServerWorldPosByClientWorldPos(shown.data.worldPos), new Vector2Int(home.role.posX, home.role.posY));
        var isFar = MapSys.IsTooFar(from, to);
        var isOnTheWay = shown.data.state == EUnitState.Move;
        if (home.IsBattleState && !isFar)
        {
            SailTo(shown, home, from, to, record.ClientRetArg, isAgreed: !IsReduced);
        }
        else if (home.state == EUnitState.Transfer)
        {
            shown.BeginTransferToTarget(home, AttachmentOf(record));
        }
        else if (home.state == EUnitState.Move)
        {
            March(shown, home, record);
        }
        else if (!isFar)
        {
            SailTo(shown, home, from, to, record.ClientRetArg, isAgreed: !IsReduced || isOnTheWay);
        }
        else
        {
            mHomeLayerLogic.AddUnitLogic(home);
            if (isOnTheWay && shown.isOwn)
            {
                shown.moveState.NotifyArrived(AttachmentOf(record)); // somebody waits for it
            }
        }
    }

    /// <summary>Sends a home on its way from where it is shown. What else is new about it holds at once.</summary>
    protected void Sail(HomeLogic shown, HomeData home, PathData path)
    {
        OnReceiveMovePathData(path);
        home.MoveTo(shown.data);
        home.state = EUnitState.Move;
        shown.SetupData(home);
    }

    protected static ulong IdOf(CastleState record) => record.Info.BaseInfo.UserId;

    private static PathData.ArrivedAttachment AttachmentOf(CastleState record) => PathData.ArrivedAttachment.Unpack(record.ClientRetArg);

    /// <summary>
    /// The last bit of a way, or all of a short one. Who is there already and doesn't wait for it only hears the news; who jumps
    /// there hasn't appeared yet.
    /// </summary>
    /// <param name="isAgreed">The server needn't say any more that it ends there.</param>
    private void SailTo(HomeLogic shown, HomeData home, Vector2Int from, Vector2Int to, int client_ret_arg, bool isAgreed)
    {
        if (from == to && shown.data.state != EUnitState.Move)
        {
            home.state = home.state == EUnitState.Idle && shown.data.state == EUnitState.Transfer ? EUnitState.Transfer : home.state;
            shown.SetupData(home);
            return;
        }
        Sail(shown, home, MapSys.CreateSimulateClientPath(home.id, from, to, client_ret_arg));
        if (isAgreed)
        {
            OnReceiveMoveEndData(home.id, to);
        }
    }

    /// <summary>The player's own home has set out already when the server tells of its march.</summary>
    private void March(HomeLogic shown, HomeData home, CastleState record)
    {
        var path = record.ConvertToPathData()!;
        var (begin, end) = (path.points[0], path.points[^1]);
        WorldMapSystem.LogWarning(
            "接收到服务器寻路响应: ID:{0} 起点:({1},{2}) 终点:({3},{4}) 起始时间:{5} 序列号:{6}", home.id, begin.x, begin.y, end.x, end.y, record.MarchStartTm, path.seqId);
        var isOnTheWay = shown.data.state == EUnitState.Move;
        var isSame = isOnTheWay && shown.isOwn && shown.moveState.pathSeqId == path.seqId;
        if ((isOnTheWay && !IsReduced) || Vector3.DistanceSquared(home.worldPos, shown.data.worldPos) < _near * _near)
        {
            home.MoveTo(shown.data);
        }
        shown.SetupData(home);
        if (isSame)
        {
            WorldMapSystem.LogError(
                "Server PathData: start:{0} end:{1} startTime:{2} endTime:{3} costTime:{4}", begin, end, path.startTime, path.endTime, path.endTime - path.startTime);
            return;
        }
        shown.BeginMoveFollowPath(path);
    }

    /// <param name="purpose">Of the captain's own way.</param>
    private void AddFollower(HomeData captain, HomeData member, EPathSource purpose)
    {
        if (captain.state == EUnitState.Move)
        {
            member.MoveTo(captain);
        }
        var follower = Find(member.id);
        if (follower == null)
        {
            follower = mHomeLayerLogic.AddUnitLogic(member) as HomeLogic;
        }
        else if (!IsReduced)
        {
            member.MoveTo(follower.data);
            follower.SetupData(member);
        }
        TeamController.singleton.JoinSnakeTeam(captain.id, member.id);
        if (captain.state == EUnitState.Transfer)
        {
            if (!IsReduced)
            {
                member.MoveTo(captain);
            }
            follower?.BeginTransferToTarget(member, new PathData.ArrivedAttachment(purpose, 0));
        }
    }

    private HomeLogic? Find(ulong userId) => mHomeLayerLogic.GetUnitLogic(EUnitType.Home, userId) as HomeLogic;
}
