using MapMsg;
using Vantor.PathFinding;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>
/// Finds the way of the player's home, so that it sets out without waiting for the server, and tells the server where it
/// wants to go.
/// </summary>
public sealed class PathFinderMgr
{
    private const int g_nCellSize = 99;
    private const int m_nMarchSpeed = 300;
    private const int MAX_MARCH_SPEED_BASE = 100;

    private JpsPlus? jpsInstance;

    /// <summary>Counts the requests, so that the server's answer finds the march that it belongs to.</summary>
    public int sequenceId { get; private set; }

    /// <summary>Whether ways can be found here; else only the server knows them.</summary>
    public bool isReady => jpsInstance is { IsReady: true };

    /// <summary>The cells of the map that block the way, and what has been computed from them.</summary>
    public void Init(AssetInfo obstacles, AssetInfo precomputed)
    {
        Free();
        jpsInstance = new JpsPlus();
        LoadData(jpsInstance, obstacles, precomputed);
    }

    public void Free() => (jpsInstance, sequenceId) = (null, 0);

    /// <summary>The home sets out, and the server hears of it.</summary>
    public void RequestMoveToTargetPos(Vector2Int start, Vector2Int target, int client_ret_arg)
    {
        sequenceId++;
        SearchTargetPosClient(start, target, client_ret_arg);
        RequestTargetPosServer(target, client_ret_arg);
    }

    /// <summary>Only shows the march.</summary>
    /// <returns>0, or why there is no way.</returns>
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

    /// <returns>False when no ways can be found with them.</returns>
    private static bool LoadData(JpsPlus ways, AssetInfo obstacles, AssetInfo precomputed)
    {
        if (Read(obstacles) is not { } cells || Read(precomputed) is not { } reach)
        {
            return false;
        }
        var result = ways.InitForStreamData(cells, reach, g_nCellSize);
        if (result != JpsPlus.Result.Success)
        {
            Log.Warning($"TestInitForStreamData - result:{(int)result}");
        }
        return result == JpsPlus.Result.Success;
    }

    /// <summary>The file itself isn't kept: it has megabytes, and is needed only here.</summary>
    private static byte[]? Read(AssetInfo asset)
    {
        var file = AssetBundleLoader.GetInstance().SyncLoadAsset<TextAsset>(asset.BundleName, asset.AssetName);
        return file == null ? null : file.Bytes;
    }
}
