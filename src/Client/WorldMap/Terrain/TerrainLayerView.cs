using Vantor.Game.GameResources;

namespace Vantor.Game.WorldMap;

/// <summary>The visible part of the terrain: the land, and a tile of sea for each chunk that the camera sees.</summary>
public sealed partial class TerrainLayerView : LayerView
{
    /// <summary>Id of the model of the sea in WorldMapRes.json.</summary>
    private const int oceanTile = 2056;

    private const float _tileScale = 337.5f;
    private const int _patternBeyondTheMap = 6; // plain water

    /// <summary>Shader value for the pattern of light and dark water in a tile of sea.</summary>
    private static readonly PropertyId _pattern = "_Num";

    /// <summary>The tile of sea in each shown chunk.</summary>
    private readonly Dictionary<Vector2Int, List<SceneObject>> alreadyCreatedChunks = [];

    /// <summary>The pieces of land in each shown chunk.</summary>
    private readonly Dictionary<Vector2Int, List<SceneObject>> alreadyCreatedObstacles = [];

    public override void Free()
    {
        alreadyCreatedChunks.Clear();
        alreadyCreatedObstacles.Clear();
        base.Free();
    }

    /// <summary>Shows or removes the sea in a chunk.</summary>
    public void SetChunkState(Vector2Int chunk, bool active)
    {
        if (!AddOrClearChunk(alreadyCreatedChunks, chunk, active))
        {
            return;
        }
        CreateModel(alreadyCreatedChunks, chunk, oceanTile, tile => OnInstantiateOceanTile(tile, chunk));
    }

    /// <summary>Shows or removes the land in a chunk. The code calls the pieces of land obstacles.</summary>
    public void SetLandState(Vector2Int chunk, bool active)
    {
        if (!AddOrClearChunk(alreadyCreatedObstacles, chunk, active))
        {
            return;
        }
        foreach (var obstacle in FindChunk(chunk)?.obstacles ?? [])
        {
            CreateModel(alreadyCreatedObstacles, chunk, obstacle.protoId, model => OnInstantiateObstacle(model, obstacle));
        }
    }

    private void OnInstantiateOceanTile(Transform tile, Vector2Int chunk)
    {
        var size = logic.data.chunkSize;
        tile.LocalPosition = new Vector3((chunk.x + 0.5f) * size, 0, (chunk.y + 0.5f) * size);
        tile.LocalScale = new Vector3(_tileScale);
        tile.LocalEulerAngles = new Vector3(0, 180, 0);
        SetPattern(tile, FindChunk(chunk)?.tileIndex ?? _patternBeyondTheMap);
    }

    private static void OnInstantiateObstacle(Transform model, TerrainChunkData.Obstacle obstacle)
    {
        model.Position = obstacle.worldPos;
        model.LocalScale = obstacle.scale;
        model.LocalEulerAngles = new Vector3(0, obstacle.rotation, 0);
    }

    /// <summary>Returns the data of a chunk; null beyond the edge of the map.</summary>
    private TerrainChunkData? FindChunk(Vector2Int index) => (TerrainChunkData?)logic.data.GetChunkDataUnClamped(index);

    /// <summary>Adds an empty chunk, or removes a chunk with its objects. Returns whether the chunk has to be filled.</summary>
    private static bool AddOrClearChunk(Dictionary<Vector2Int, List<SceneObject>> chunks, Vector2Int index, bool active)
    {
        if (active)
        {
            return chunks.TryAdd(index, []);
        }
        if (chunks.Remove(index, out var models))
        {
            foreach (var model in models)
            {
                ResourcesManager.Instance.Destroy(model);
            }
        }
        return false;
    }

    private void CreateModel(Dictionary<Vector2Int, List<SceneObject>> chunks, Vector2Int index, int asset, Action<Transform> onCreated)
    {
        if (ResourcesMgr.GetInstance().GetWorldMapAssetInfo(asset) is not { } model)
        {
            return;
        }
        var models = chunks[index];
        ResourcesManager.Instance.InstantiateAsyncSlowly(model, (copy, _) =>
        {
            var isChunkRemoved = chunks.GetValueOrDefault(index) != models; // also true if the chunk has been added again since
            if (copy == null || isChunkRemoved)
            {
                ResourcesManager.Instance.Destroy(copy);
                return;
            }
            models.Add(copy);
            copy.Transform.SetParent(Transform, keepWorld: false);
            onCreated(copy.Transform);
        }, null);
    }

    private static void SetPattern(Transform tile, int pattern)
    {
        if (tile.Find("Plane") is var plane && plane != null && plane.GetComponent<MeshRenderer>() is var sea && sea != null)
        {
            var values = new PropertyBlock();
            values.SetFloat(_pattern, pattern);
            sea.SetPropertyBlock(values);
        }
    }
}
