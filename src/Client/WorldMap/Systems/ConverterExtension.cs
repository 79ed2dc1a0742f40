using MapMsg;
using Vantor.Game;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.Sys.WorldMap;

/// <summary>Converts the server's records into records of the world map. This part is about players' islands.</summary>
public static partial class ConverterExtension
{
    /// <summary>Converts a point; null becomes (0, 0).</summary>
    public static Vector2Int ConvertToVector2Int(this ST_MAP_POINT? point) => new(point?.X ?? 0, point?.Y ?? 0);

    /// <summary>Converts a point; null becomes (0, 0).</summary>
    public static Vector2Int ConvertToVector2Int(this ST_WORLD_POINT? point) => new(point?.X ?? 0, point?.Y ?? 0);

    public static EUnitState ConvertToUnitState(this EM_PLAYER_CASTLE_STATUS status) => status switch
    {
        EM_PLAYER_CASTLE_STATUS.EMove => EUnitState.Move,
        >= EM_PLAYER_CASTLE_STATUS.EAtkMonsterPrepare and <= EM_PLAYER_CASTLE_STATUS.EBeAtk => EUnitState.Attack,
        _ => EUnitState.Idle,
    };

    /// <summary>Whether an island is sailing along a path.</summary>
    public static bool IsSailing(this CastleState record) => record.Status == EM_PLAYER_CASTLE_STATUS.EMove && record.PathList.Count > 1;

    public static HomeData ConvertToHomeData(this CastleState record, MapBase map)
    {
        var isSailing = record.IsSailing();
        if (!isSailing && record.Info.StayPoint == null)
        {
            Log.Warning($"msg.Info.StayPoint == null !!!! Status:{record.Status}");
        }
        // With the status EMove, the path says where the island is. A path with a single point means that the island stays there.
        var hasPath = record.Status == EM_PLAYER_CASTLE_STATUS.EMove && record.PathList.Count > 0;
        var home = MakeHome(record.Info, hasPath ? record.PathList[0].Point : record.Info.StayPoint, map);
        home.s_status = record.Status;
        home.s_statusValue = record.StatusValue;
        switch (record.Status)
        {
            case EM_PLAYER_CASTLE_STATUS.EAtkMonsterPrepare or EM_PLAYER_CASTLE_STATUS.EAtkMonster:
                home.attackTargetType = EUnitType.Monster;
                AddTarget();
                break;
            case EM_PLAYER_CASTLE_STATUS.EAtkPlayerPrepare or EM_PLAYER_CASTLE_STATUS.EAtkPlayer:
                home.attackTargetType = EUnitType.Home;
                AddTarget();
                break;
            case EM_PLAYER_CASTLE_STATUS.EBeAtk:
                home.attackTargetType = EUnitType.Home;
                home.attackTargets.AddRange(record.BeAtkPlayerList);
                break;
        }
        // When an island begins to sail or jumps, its client sends the purpose. The server returns it in ClientRetArg.
        var purpose = PathData.ArrivedAttachment.Unpack(record.ClientRetArg).flag;
        var isJump = purpose is >= EPathSource.ToTransferNpc and <= EPathSource.ToTransferMonster;
        var status = record.Status == EM_PLAYER_CASTLE_STATUS.EMove && !isSailing ? EM_PLAYER_CASTLE_STATUS.ENone : record.Status;
        home.state = isJump ? EUnitState.Transfer : status.ConvertToUnitState();
        return home;

        void AddTarget()
        {
            if (record.StatusValue != 0)
            {
                home.attackTargets.Add(record.StatusValue);
            }
        }
    }

    /// <summary>Returns the islands that sail behind a captain's island, the first of the line first.</summary>
    public static List<HomeData> ConvertToSnakeTeamHomeData(this CastleState record, MapBase map) => [.. record.TeamSnakeList.Select(info =>
    {
        var home = MakeHome(info, info.StayPoint, map);
        home.state = EUnitState.Follow;
        return home;
    })];

    /// <summary>Returns the direction in which an island lies, which is that of the last section of its path; null if the record has no path.</summary>
    public static Vector3? FindHeading(this CastleState record, MapBase map) => record.PathList is [.., var from, var to] && !from.Point.Equals(to.Point)
        ? Vector3.Normalize(map.GetClientWorldPosByServerWorldPos(to.Point.ConvertToVector2Int()) - map.GetClientWorldPosByServerWorldPos(from.Point.ConvertToVector2Int()))
        : null;

    /// <summary>Returns the path of an island; null if it isn't sailing.</summary>
    public static PathData? ConvertToPathData(this CastleState record) => !record.IsSailing() ? null : MakePath(
        record.Info.BaseInfo.UserId, record.MarchStartTm, record.MarchEndTm, record.PathList, PathData.ArrivedAttachment.Unpack(record.ClientRetArg), record.MoveSeqId);

    private static PathData MakePath(ulong id, long start, long end, IEnumerable<ST_MAP_PATH_INFO> steps, PathData.ArrivedAttachment attachment, int seqId) => new()
    {
        unitId = id,
        startTime = TimeHelper.GetTimeTicks(start),
        currentTime = TimeHelper.GetTimeTicks((long)SysMgr.GetInstance().ServerTime_Millisecond),
        endTime = TimeHelper.GetTimeTicks(end),
        points = [.. steps.Select(static step => step.Point.ConvertToVector2Int())],
        attachment = attachment,
        seqId = seqId,
    };

    private static HomeData MakeHome(CastleState.Types.INNER_ST_PLAYER_INFO info, ST_WORLD_POINT? point, MapBase map)
    {
        var position = point.ConvertToVector2Int();
        var home = new HomeData { id = info.BaseInfo.UserId };
        home.Place(map, position);
        home.SetRole(new RoleData
        {
            userId = info.BaseInfo.UserId,
            mapId = 1, // not used
            posX = position.x,
            posY = position.y,
            level = info.BaseInfo.Lvl,
            coreLevel = info.CoreLvl,
            name = info.BaseInfo.Name,
            isPVP = info.IsPvp,
            skin = info.Skin,
            faceId = info.BaseInfo.FaceId,
            faceFrame = info.BaseInfo.FaceFrame,
            invinvibleEndTime = info.InvincibleEndTm,
            guild = info.GuildId == 0 ? null : new RoleData.GuildInfo(info.GuildId, info.GuildShortName, info.GuildFlagIndex),
        });
        return home;
    }

    /// <param name="position">A position in the server's coordinates, which are finer than cells.</param>
    private static void Place(this UnitData unit, MapBase map, Vector2Int position)
    {
        unit.worldPos = map.GetClientWorldPosByServerWorldPos(position);
        unit.cellPos = map.GetCellPosByServerWorldPos(position);
    }
}
