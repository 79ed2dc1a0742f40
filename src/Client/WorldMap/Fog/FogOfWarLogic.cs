namespace Vantor.Game.WorldMap;

/// <summary>
/// Fog over all ground where the player's home has never been near. What is to be seen of it is painted beside the main thread,
/// one picture after the other.
/// </summary>
public sealed partial class FogOfWarLogic
{
    private const float mMinExploreRadius = 800;
    private const float mMaxExploreRadius = 1000;

    /// <summary>Seconds from one picture to the next, and for the change between them.</summary>
    private const float mUpdateFrequency = 0.15f;
    private const float mTextureBlendTime = 0.1f;

    private readonly WorldMapLogic mapLogic;
    private readonly FogOfWarView view;
    private readonly float chunkSize;

    /// <summary>From one place that is explored to the next: half the way across a cell, so that none is left out.</summary>
    private readonly float mStepDistance;

    /// <summary>Chunks whose ground is painted.</summary>
    private readonly HashSet<Vector2Int> mNeedRefreshSet = [];

    private float mExploreRadius;
    private int mStepCount;
    private EState mState = EState.Blending;
    private float mBlendFactor;
    private float mNextUpdate;
    private bool mActiveRender = true;

    /// <summary>The picture on the screen isn't the last word.</summary>
    private bool _hasChanged = true;
    private Task? _painting;

    public FogOfWarLogic(WorldMapLogic map)
    {
        mapLogic = map;
        chunkSize = map.data.homeLayerData.chunkSize;
        view = FogOfWarView.Create(map.view, chunkSize);
        mStepDistance = MathF.Sqrt(2) * map.data.exploredData.CellSize / 2;
        SetExploreRadius(mMinExploreRadius);
        map.homeLayerLogic.onChunkStateChange += OnChunkStateChange;
    }

    private enum EState
    {
        /// <summary>The picture is on the screen until it is time for the next.</summary>
        Blending,
        NeedUpdateBuffer,
        UpdateTexture,
    }

    /// <summary>From farther away, the player sees farther.</summary>
    public void UpdateExploreRadius()
    {
        var camera = WorldMapCameraImpl.GetInstance();
        var far = (camera.currentCameraDistance - camera.minDistance) / (camera.maxDistance - camera.minDistance);
        SetExploreRadius(float.Lerp(mMinExploreRadius, mMaxExploreRadius, Math.Clamp(far, 0, 1)));
    }

    /// <summary>The player's home lifts the fog around it.</summary>
    public void UpdateFogBySelf()
    {
        if (mapLogic.data.homeLayerData.self is { } self)
        {
            SetExploredAreaByPosition(mapLogic.map.GetClientWorldPosByServerWorldPos(new(self.posX, self.posY)));
        }
    }

    /// <summary>The player lifts the fog wherever he looks.</summary>
    public void UpdateFogByCameraView() => SetExploredAreaByPosition(WorldMapCameraImpl.GetInstance().currentTargetPosition);

    /// <summary>What has been explored meanwhile is known when the fog comes back.</summary>
    public void SetActiveRender(bool active)
    {
        mActiveRender = active;
        view.Owner.SetActive(active);
    }

    /// <summary>From now on the chunk's ground is painted. Of others only what is remembered is seen.</summary>
    public void ActiveRefreshChunk(Vector2Int chunk) => _hasChanged |= mNeedRefreshSet.Add(chunk);

    public void DeactiveChunk(Vector2Int chunk) => _hasChanged |= mNeedRefreshSet.Remove(chunk);

    /// <summary>Goes through a square that lies as the picture does, and takes what is near enough.</summary>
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
                var place = corner + (right * (mStepDistance * i)) + (up * (mStepDistance * j));
                if (Vector3.DistanceSquared(place, point) <= mExploreRadius * mExploreRadius)
                {
                    _hasChanged |= explored.SetExplored(place, true);
                }
            }
        }
    }

    /// <summary>Asks for a picture when there is something new to see, and shows it when it has been painted.</summary>
    /// <param name="deltaTime">Seconds.</param>
    public void OnUpdate(float deltaTime)
    {
        if (!mActiveRender)
        {
            return;
        }
        mBlendFactor = MathF.Min(mBlendFactor + (deltaTime / mTextureBlendTime), 1);
        mNextUpdate -= deltaTime;
        if (_painting is { IsCompleted: true })
        {
            _painting.GetAwaiter().GetResult();
            _painting = null;
            mState = EState.UpdateTexture;
        }
        if (mState == EState.UpdateTexture)
        {
            view.RefreshTransform(new Vector3(startChunkPos.x, 0, startChunkPos.y) * chunkSize);
            view.RefreshMaterial(mBlendFactor);
            mState = EState.Blending;
            _hasChanged |= mBlendFactor < 1; // it came so soon that the last one still shines through
            mBlendFactor = 0;
        }
        else if (mState == EState.Blending && mNextUpdate < 0 && (_hasChanged || mapLogic.homeLayerLogic.activeChunksBounds.Low != startChunkPos))
        {
            mState = EState.NeedUpdateBuffer;
            _hasChanged = false;
            mNextUpdate = mUpdateFrequency;
            BeginPicture();
        }
    }

    public void Free()
    {
        mapLogic.homeLayerLogic.onChunkStateChange -= OnChunkStateChange;
        _painting?.Wait();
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

    /// <summary>Where right and up in the picture lead on the map.</summary>
    private (Vector3 Right, Vector3 Up) GetDirections()
    {
        var plane = mapLogic.homeLayerLogic.centerPos;
        mapLogic.GetPointOnLayerByViewPort(new Vector2(0, 0.5f), plane, out var left);
        mapLogic.GetPointOnLayerByViewPort(new Vector2(1, 0.5f), plane, out var right);
        mapLogic.GetPointOnLayerByViewPort(new Vector2(0.5f, 0), plane, out var low);
        mapLogic.GetPointOnLayerByViewPort(new Vector2(0.5f, 1), plane, out var high);
        return (Vector3.Normalize(right - left), Vector3.Normalize(high - low));
    }
}
