namespace Vantor.Game.WorldMap;

/// <summary>The fog over unexplored ground. Ground is explored when the player's island comes near. No map of the game has fog yet.</summary>
public sealed partial class FogOfWarLogic
{
    private const float mMinExploreRadius = 800;
    private const float mMaxExploreRadius = 1000;

    private readonly WorldMapLogic mapLogic;
    private readonly FogOfWarView view;

    /// <summary>Side length of a chunk, in scene units. Chunks are the squares into which the map is divided.</summary>
    private readonly float chunkSize;

    /// <summary>How far the player sees from the island, in scene units.</summary>
    private float mExploreRadius;

    /// <summary>Distance between the points that are marked as explored: half a cell's diagonal, so that no cell is skipped.</summary>
    private readonly float mStepDistance;

    /// <summary>Number of points that <see cref="SetExploredAreaByPosition"/> checks along each side of a square.</summary>
    private int mStepCount;

    /// <summary>Whether the fog has changed, so that it has to be painted again.</summary>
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

    /// <summary>Adapts the radius to the distance of the camera: from farther away, the player sees farther.</summary>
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

    /// <summary>Marks the ground around a point as explored, as far as the player sees.</summary>
    public void SetExploredAreaByPosition(Vector3 point)
    {
        var explored = mapLogic.data.exploredData;
        var (right, up) = GetDirections();
        var corner = point - ((right + up) * mExploreRadius); // the lower left corner of a square around the point
        corner = new Vector3(SnapToCell(corner.X, explored.CellSize), point.Y, SnapToCell(corner.Z, explored.CellSize)); // moved to the middle of a cell
        for (var i = 0; i < mStepCount; i++)
        {
            for (var j = 0; j < mStepCount; j++)
            {
                var position = corner + (right * (mStepDistance * i)) + (up * (mStepDistance * j));
                var isSeen = Vector3.DistanceSquared(position, point) <= mExploreRadius * mExploreRadius;
                if (isSeen)
                {
                    _hasChanged |= explored.SetExplored(position, explored: true);
                }
            }
        }
    }

    /// <summary>Destroys the objects that show the fog. Called when the map itself is destroyed.</summary>
    public void Free()
    {
        mapLogic.homeLayerLogic.onChunkStateChange -= OnChunkStateChange;
        _painting?.Wait(); // the background thread still uses the view
        view.Free();
    }

    private void SetExploreRadius(float radius) => (mExploreRadius, mStepCount) = (radius, (int)MathF.Ceiling(2 * radius / mStepDistance));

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

    /// <summary>Moves a coordinate to the middle of a cell.</summary>
    private static float SnapToCell(float coordinate, float cellSize) => cellSize * (MathF.Round(coordinate / cellSize) + 0.5f);
}
