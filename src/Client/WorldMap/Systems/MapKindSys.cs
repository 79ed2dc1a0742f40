using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.Sys.WorldMap;

/// <summary>
/// The base of the systems that hold a kind of map. It puts homes where the server says; while the player isn't on the map, it
/// keeps what the server says until he comes.
/// </summary>
public abstract class MapKindSys<T, M> : Sys_Singleton<T>, IMapSys<M>, ICastleReceiver where T : class, new() where M : MapBase
{
    /// <summary>Whoever begins a march this near to where he is shown isn't moved back.</summary>
    private const float _near = 282;

    private readonly List<CastleState> mMsgCache = [];

    /// <summary>The server has closed the map while the player was in a battle: he leaves as soon as he is back.</summary>
    private bool _hasToLeave;

    public M? map { get; private set; }

    MapBase? ICastleReceiver.map => map;

    public abstract EM_MAP_TYPE kind { get; }

    public virtual bool hasSelfUser => GetPlayerCacheMsg(OwnId) != null;

    protected HomeLayerLogic mHomeLayerLogic => map!.logic.homeLayerLogic;

    private static ulong OwnId => PlayerSys.GetInstance().GetUserId();

    public void SetMap(M? newMap) => map = newMap;

    /// <summary>What was kept of a player, or of the captain whom he follows.</summary>
    public CastleState? GetPlayerCacheMsg(ulong userId) =>
        mMsgCache.Find(record => IdOf(record) == userId) ?? mMsgCache.Find(record => record.TeamSnakeList.Any(member => member.BaseInfo.UserId == userId));

    /// <summary>What left the server before it knew where the player wants to go now would turn his home back.</summary>
    public void OnReceiveCastleMsg(CastleState record)
    {
        if (map != null && IdOf(record) == OwnId && map.pathFinderMgr?.IsOutdated(record.MoveSeqId) == true)
        {
            return;
        }
        if (map != null && map.isEnter)
        {
            CommonAddRoleToWorldMap(record);
            return;
        }
        Forget(IdOf(record));
        mMsgCache.Add(record);
    }

    /// <summary>Called by the map while it is being entered.</summary>
    public virtual void OnMapEnter()
    {
        var records = mMsgCache.ToArray();
        mMsgCache.Clear();
        foreach (var record in records)
        {
            CommonAddRoleToWorldMap(record);
        }
        if (_hasToLeave)
        {
            _hasToLeave = false;
            LeaveAgain().Forget();
        }
    }

    public void RemoveHome(ulong userId)
    {
        Forget(userId);
        if (map != null)
        {
            mHomeLayerLogic.RemoveFromResidentRoleCache(EUnitType.Home, userId);
            mHomeLayerLogic.RemoveUnitLogic(EUnitType.Home, userId);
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
        _hasToLeave = false;
    }

    /// <summary>Puts a home, and those that follow it, on the map. One that is shown already sails to its new place, unless that is far.</summary>
    /// <returns>Null for whoever has left the map.</returns>
    public HomeLogic? CommonAddRoleToWorldMap(CastleState record)
    {
        var home = record.ConvertToHomeData(map!);
        if (home.state == EUnitState.Idle && home.role.isOffline)
        {
            RemoveHome(home.id);
            foreach (var member in record.TeamSnakeList)
            {
                RemoveHome(member.BaseInfo.UserId);
            }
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
            if (home.state == EUnitState.Transfer)
            {
                shown?.BeginTransferToTarget(home, AttachmentOf(record));
            }
            else
            {
                shown?.BeginMoveFollowPath(record.ConvertToPathData());
            }
        }
        var teams = TeamController.singleton;
        if (teams.IsTeamFollowState(home.id))
        {
            teams.ExitSnakeTeam(teams.GetSnakeCaptainId(home.id), home.id, MSG_MAP_TEAM_REASON.ETeamReasonNone);
        }
        foreach (var member in record.ConvertToSnakeTeamHomeData(map!))
        {
            AddFollower(home, member, AttachmentOf(record).flag);
        }
        return shown;
    }

    /// <summary>Once the map has been entered.</summary>
    private async Task LeaveAgain()
    {
        await Tasks.NextFrame();
        Leave();
    }

    /// <summary>Leads away from the map, for those that the server closes.</summary>
    protected virtual void Leave()
    {
    }

    /// <summary>The server has closed the map.</summary>
    protected void OnClosed(E_ViewStatus view)
    {
        if (SceneController.CurView == view)
        {
            UIMgr.instance.ClosePanelImmediately(typeof(ConfirmPanel).FullName!); // nobody needs to say any more whether he wants to leave
        }
        if (SceneController.CurView != view && map != null && WorldMapSystem.Instance.currentMap == map)
        {
            _hasToLeave = true;
            return;
        }
        Leave();
    }

    /// <summary>The server tells anew of a home that is on the map.</summary>
    protected virtual void Update(HomeLogic shown, HomeData home, CastleState record)
    {
        var (from, to) = (map!.GetServerWorldPosByClientWorldPos(shown.data.worldPos), new Vector2Int(home.role.posX, home.role.posY));
        var isFar = MapSys.IsTooFar(from, to);
        var isOnTheWay = shown.data.state == EUnitState.Move;
        if (home.IsBattleState && !isFar)
        {
            SailTo(shown, home, from, to, record.ClientRetArg);
        }
        else if (home.state == EUnitState.Transfer)
        {
            shown.BeginTransferToTarget(home, AttachmentOf(record));
        }
        else if (home.state == EUnitState.Move)
        {
            March(shown, home, record.ConvertToPathData()!);
        }
        else if (!isFar)
        {
            SailTo(shown, home, from, to, record.ClientRetArg);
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
    protected static void Sail(HomeLogic shown, HomeData home, PathData path)
    {
        shown.BeginMoveFollowPath(path);
        home.MoveTo(shown.data);
        home.state = EUnitState.Move;
        shown.SetupData(home);
    }

    private static ulong IdOf(CastleState record) => record.Info.BaseInfo.UserId;

    private static PathData.ArrivedAttachment AttachmentOf(CastleState record) => PathData.ArrivedAttachment.Unpack(record.ClientRetArg);

    /// <summary>
    /// The last bit of a way, or all of a short one. Who is there already and doesn't wait for it only hears the news; who jumps
    /// there hasn't appeared yet.
    /// </summary>
    private static void SailTo(HomeLogic shown, HomeData home, Vector2Int from, Vector2Int to, int client_ret_arg)
    {
        if (from == to && shown.data.state != EUnitState.Move)
        {
            home.state = home.state == EUnitState.Idle && shown.data.state == EUnitState.Transfer ? EUnitState.Transfer : home.state;
            shown.SetupData(home);
            return;
        }
        Sail(shown, home, MapSys.CreateSimulateClientPath(home.id, from, to, client_ret_arg));
        shown.NotifyMoveEnd(to);
    }

    /// <summary>The player's own home has set out already when the server tells of its march.</summary>
    private static void March(HomeLogic shown, HomeData home, PathData path)
    {
        var isOnTheWay = shown.data.state == EUnitState.Move;
        var isSame = isOnTheWay && shown.isOwn && shown.moveState.pathSeqId == path.seqId;
        if (isOnTheWay || Vector3.DistanceSquared(home.worldPos, shown.data.worldPos) < _near * _near)
        {
            home.MoveTo(shown.data);
        }
        shown.SetupData(home);
        if (!isSame)
        {
            shown.BeginMoveFollowPath(path);
        }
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
        else
        {
            member.MoveTo(follower.data);
            follower.SetupData(member);
        }
        TeamController.singleton.JoinSnakeTeam(captain.id, member.id);
        if (captain.state == EUnitState.Transfer)
        {
            member.MoveTo(captain);
            follower?.BeginTransferToTarget(member, new PathData.ArrivedAttachment(purpose, 0));
        }
    }

    private HomeLogic? Find(ulong userId) => mHomeLayerLogic.GetUnitLogic(EUnitType.Home, userId) as HomeLogic;

    private void Forget(ulong userId) => mMsgCache.RemoveAll(record => IdOf(record) == userId);
}
