namespace Vantor.Game.WorldMap;

/// <summary>
/// The fog over ground that the player's island hasn't been near. This part decides which ground is explored. The part in <c>FogOfWarLogic.Painting.cs</c>
/// shows the result as pictures.
/// </summary>
public sealed partial class FogOfWarLogic
{
    private const float mMinExploreRadius = 800;
    private const float mMaxExploreRadius = 1000;

    private readonly WorldMapLogic mapLogic;
    private readonly FogOfWarView view;
    private readonly float chunkSize;

    /// <summary>Distance between the points that are marked as explored: half a cell's diagonal, so that no cell is skipped.</summary>
    private readonly float mStepDistance;

    /// <summary>The active chunks, which are near the camera. Their explored ground is painted anew in each picture.</summary>
    private readonly HashSet<Vector2Int> mNeedRefreshSet = [];

    /// <summary>Radius of the area around an island that the player explores, in scene units.</summary>
    private float mExploreRadius;

    /// <summary>Number of points that are checked on each side of this area.</summary>
    private int mStepCount;

    /// <summary>Whether the fog has changed since the last picture of it was begun.</summary>
    private bool _hasChanged = true;

    public FogOfWarLogic(WorldMapLogic map)
    {
        mapLogic = map;
        chunkSize = map.data.homeLayerData.chunkSize;
        view = FogOfWarView.Create(map.view, chunkSize);
        mStepDistance = MathF.Sqrt(2) * map.data.exploredData.CellSize / 2;
        SetExploreRadius(mMinExploreRadius);
        map.homeLayerLogic.onChunkStateChange += OnChunkStateChange;
    }

    /// <summary>Adapts the radius in which ground is explored to the distance of the camera: from farther away, the player sees farther.</summary>
    public void UpdateExploreRadius()
    {
        var camera = WorldMapCameraImpl.GetInstance();
        var zoomedOut = (camera.currentCameraDistance - camera.minDistance) / (camera.maxDistance - camera.minDistance);
        SetExploreRadius(float.Lerp(mMinExploreRadius, mMaxExploreRadius, Math.Clamp(zoomedOut, 0, 1)));
    }

    /// <summary>Marks the ground around the player's island as explored.</summary>
    public void UpdateFogBySelf()
    {
        if (mapLogic.data.homeLayerData.self is { } self)
        {
            SetExploredAreaByPosition(mapLogic.map.GetClientWorldPosByServerWorldPos(new(self.posX, self.posY)));
        }
    }

    /// <summary>Starts to paint the explored ground of a chunk. Other chunks only show what was painted of them before.</summary>
    public void ActiveRefreshChunk(Vector2Int chunk) => _hasChanged |= mNeedRefreshSet.Add(chunk);

    /// <summary>Stops painting a chunk that is no longer near the camera.</summary>
    public void DeactiveChunk(Vector2Int chunk) => _hasChanged |= mNeedRefreshSet.Remove(chunk);

    /// <summary>Marks the ground around a point as explored, within the current radius. Samples a square whose sides are parallel to those of the screen.</summary>
    public void SetExploredAreaByPosition(Vector3 point)
    {
        var explored = mapLogic.data.exploredData;
        var (right, up) = GetDirections();
        var size = explored.CellSize;
        var corner = point - ((right + up) * mExploreRadius);
        corner = new Vector3(size * (MathF.Round(corner.X / size) + 0.5f), point.Y, size * (MathF.Round(corner.Z / size) + 0.5f));
        for (var i = 0; i < mStepCount; i++)
        {
            for (var j = 0; j < mStepCount; j++)
            {
                var position = corner + (right * (mStepDistance * i)) + (up * (mStepDistance * j));
                if (Vector3.DistanceSquared(position, point) <= mExploreRadius * mExploreRadius)
                {
                    _hasChanged |= explored.SetExplored(position, explored: true);
                }
            }
        }
    }

    public void Free()
    {
        mapLogic.homeLayerLogic.onChunkStateChange -= OnChunkStateChange;
        _painting?.Wait(); // the background thread still uses the view
        view.Free();
    }

    private void SetExploreRadius(float radius) => (mExploreRadius, mStepCount) = (radius, (int)MathF.Ceiling(2 * radius / mStepDistance));

    private void OnChunkStateChange(Vector2Int chunk, bool active)
    {
        if (active)
        {
            ActiveRefreshChunk(chunk);
        }
        else
        {
            DeactiveChunk(chunk);
        }
    }

    /// <summary>Returns the directions on the map that point right and up on the screen.</summary>
    private (Vector3 Right, Vector3 Up) GetDirections()
    {
        var planeCenter = mapLogic.homeLayerLogic.centerPos;
        mapLogic.GetPointOnLayerByViewPort(new Vector2(0, 0.5f), planeCenter, out var left);
        mapLogic.GetPointOnLayerByViewPort(new Vector2(1, 0.5f), planeCenter, out var right);
        mapLogic.GetPointOnLayerByViewPort(new Vector2(0.5f, 0), planeCenter, out var low);
        mapLogic.GetPointOnLayerByViewPort(new Vector2(0.5f, 1), planeCenter, out var high);
        return (Vector3.Normalize(right - left), Vector3.Normalize(high - low));
    }
}
