using MapMsg;
using Vantor.PathFinding;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>Finds the paths of the player's island, so that it can set out before the server answers. Also sends the targets to the server.</summary>
public sealed partial class PathFinderMgr
{
    /// <summary>Side length of a cell, in the units in which the server measures positions.</summary>
    private const int g_nCellSize = Sea.CellSize;

    /// <summary>Speed of islands in hundredths of a cell per second.</summary>
    private const int m_nMarchSpeed = Sea.CellsPerSecond * MAX_MARCH_SPEED_BASE;

    /// <summary>Converts <see cref="m_nMarchSpeed"/> to cells per second. Not a limit, despite the name.</summary>
    private const int MAX_MARCH_SPEED_BASE = 100;

    /// <summary>The search for paths. Null on maps where only the server can find them.</summary>
    private JpsPlus? jpsInstance;

    /// <summary>Number of the last march request. The server's answer repeats this number.</summary>
    public int sequenceId { get; private set; }

    /// <summary>Number of the last march request that the server has answered.</summary>
    public int AnsweredId { get; set; }

    /// <summary>Loads the data of a map: the cells that block the way, and the distances computed from them.</summary>
    public void Init(AssetInfo obstacles, AssetInfo precomputed)
    {
        Free();
        jpsInstance = new JpsPlus();
        LoadData(jpsInstance, obstacles, precomputed);
    }

    public void Free() => (jpsInstance, sequenceId, AnsweredId) = (null, 0, 0);

    /// <summary>Starts the march of the player's island, and sends its target to the server. Both positions are server positions.</summary>
    /// <param name="client_ret_arg">The purpose of the march, as a packed <see cref="PathData.ArrivedAttachment"/>.</param>
    public void RequestMoveToTargetPos(Vector2Int start, Vector2Int target, int client_ret_arg)
    {
        sequenceId++;
        SearchTargetPosClient(start, target, client_ret_arg);
        RequestTargetPosServer(target, client_ret_arg);
    }

    /// <summary>
    /// Starts the march of the player's island without telling the server. Returns 0 or, if there is no path, the reason: a
    /// <see cref="JpsPlus.Result"/>.
    /// </summary>
    public int SearchTargetPosClient(Vector2Int start, Vector2Int target, int client_ret_arg)
    {
        if (jpsInstance == null)
        {
            return (int)JpsPlus.Result.NotReady;
        }
        var result = jpsInstance.Request_Path2(new JPSWorldPoint(start.x, start.y), new JPSWorldPoint(target.x, target.y), out var steps);
        if (result != JpsPlus.Result.Success)
        {
            return (int)result;
        }
        var path = new PathData { unitId = PlayerSys.OwnId, attachment = PathData.ArrivedAttachment.Unpack(client_ret_arg), seqId = sequenceId };
        foreach (var step in steps)
        {
            path.points.Add(new Vector2Int(step.stWorldPoint.x, step.stWorldPoint.y));
        }
        var now = (long)SysMgr.GetInstance().ServerTime_Millisecond;
        path.startTime = path.currentTime = TimeHelper.GetTimeTicks(now);
        // The path's length is in thousandths of a server unit, so the duration is in milliseconds.
        path.endTime = TimeHelper.GetTimeTicks(now + (long)((float)steps[^1].lenth / (m_nMarchSpeed / MAX_MARCH_SPEED_BASE) / g_nCellSize));
        (WorldMapSystem.Instance.GetUnitLogic(EUnitType.Home, PlayerSys.OwnId) as HomeLogic)?.BeginMoveFollowPath(path);
        return 0;
    }

    private void RequestTargetPosServer(Vector2Int target, int client_ret_arg) => Send(new MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE
    {
        TargetPoint = new ST_WORLD_POINT { X = target.x, Y = target.y },
        ClientRetArg = client_ret_arg,
        MoveSeqId = sequenceId,
    });

    /// <summary>Loads the data for finding paths. Returns false if a file is missing or invalid.</summary>
    private static bool LoadData(JpsPlus pathFinder, AssetInfo obstacles, AssetInfo precomputed)
    {
        if (ReadFile(obstacles) is not { } cells || ReadFile(precomputed) is not { } distances)
        {
            return false;
        }
        var result = pathFinder.InitForStreamData(cells, distances, g_nCellSize);
        if (result != JpsPlus.Result.Success)
        {
            Log.Warning($"TestInitForStreamData - result:{(int)result}"); // the files of the map are invalid
        }
        return result == JpsPlus.Result.Success;
    }

    /// <summary>Reads a file; null if it is missing. The asset isn't cached, since it is read only once.</summary>
    private static byte[]? ReadFile(AssetInfo asset)
    {
        var file = AssetBundleLoader.GetInstance().SyncLoadAsset<TextAsset>(asset.BundleName, asset.AssetName);
        return file == null ? null : file.Bytes;
    }
}
