using Vantor.Game.GameResources;

namespace Vantor.Game.WorldMap;

/// <summary>The view of the terrain: a tile of sea for each chunk in view, even beyond the map's edge, and the land.</summary>
public sealed partial class TerrainLayerView : LayerView
{
    private const int oceanTile = 2056;
    private const float _tileScale = 337.5f;
    private const int _lookBeyondTheMap = 6;

    private static readonly PropertyId _look = "_Num";

    // The objects of each shown chunk. If a chunk's list has been removed or replaced while an object was loading, the object is destroyed.
    private readonly Dictionary<Vector2Int, List<SceneObject>> alreadyCreatedChunks = [];
    private readonly Dictionary<Vector2Int, List<SceneObject>> alreadyCreatedObstacles = [];

    public override void Free()
    {
        alreadyCreatedChunks.Clear();
        alreadyCreatedObstacles.Clear();
        base.Free();
    }

    public void SetChunkState(Vector2Int place, bool active)
    {
        if (!Change(alreadyCreatedChunks, place, active))
        {
            return;
        }
        Make(alreadyCreatedChunks, place, oceanTile, tile => OnInstantiateOceanTile(tile, place));
    }

    public void SetLandState(Vector2Int place, bool active)
    {
        if (!Change(alreadyCreatedObstacles, place, active))
        {
            return;
        }
        foreach (var land in Chunk(place)?.obstacles ?? [])
        {
            Make(alreadyCreatedObstacles, place, land.protoId, thing => OnInstantiateObstacle(thing, land));
        }
    }

    private void OnInstantiateOceanTile(Transform tile, Vector2Int place)
    {
        var size = logic.data.chunkSize;
        tile.LocalPosition = new Vector3((place.x + 0.5f) * size, 0, (place.y + 0.5f) * size);
        tile.LocalScale = new Vector3(_tileScale);
        tile.LocalEulerAngles = new Vector3(0, 180, 0);
        SetLook(tile, Chunk(place)?.tileIndex ?? _lookBeyondTheMap);
    }

    private static void OnInstantiateObstacle(Transform thing, TerrainChunkData.Obstacle land)
    {
        thing.Position = land.worldPos;
        thing.LocalScale = land.scale;
        thing.LocalEulerAngles = new Vector3(0, land.rotation, 0);
    }

    private TerrainChunkData? Chunk(Vector2Int place) => (TerrainChunkData?)logic.data.GetChunkDataUnClamped(place);

    /// <summary>Adds an empty chunk, or removes a chunk with its objects. Returns whether the chunk is new, so that it has to be filled.</summary>
    private static bool Change(Dictionary<Vector2Int, List<SceneObject>> chunks, Vector2Int place, bool active)
    {
        if (active)
        {
            return chunks.TryAdd(place, []);
        }
        if (chunks.Remove(place, out var things))
        {
            foreach (var thing in things)
            {
                ResourcesManager.Instance.Destroy(thing);
            }
        }
        return false;
    }

    private void Make(Dictionary<Vector2Int, List<SceneObject>> chunks, Vector2Int place, int asset, Action<Transform> put)
    {
        if (ResourcesMgr.GetInstance().GetWorldMapAssetInfo(asset) is not { } model)
        {
            return;
        }
        var things = chunks[place];
        ResourcesManager.Instance.InstantiateAsyncSlowly(model, (made, _) =>
        {
            if (made == null || chunks.GetValueOrDefault(place) != things)
            {
                ResourcesManager.Instance.Destroy(made);
                return;
            }
            things.Add(made);
            made.Transform.SetParent(Transform, keepWorld: false);
            put(made.Transform);
        }, null);
    }

    private static void SetLook(Transform tile, int look)
    {
        if (tile.Find("Plane") is var plane && plane != null && plane.GetComponent<MeshRenderer>() is var sea && sea != null)
        {
            var values = new PropertyBlock();
            values.SetFloat(_look, look);
            sea.SetPropertyBlock(values);
        }
    }
}
