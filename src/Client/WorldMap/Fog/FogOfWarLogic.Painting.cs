namespace Vantor.Game.WorldMap;

/// <content>
/// The part that shows the fog. A background thread paints pictures of it, one after another. Each stays on the screen unchanged until the next one is
/// finished. A picture has one pixel per cell. Red is the explored ground near the camera, which has no fog. Green is all explored ground, which keeps a
/// thin fog where the camera isn't near.
/// </content>
public sealed partial class FogOfWarLogic
{
    /// <summary>The least number of seconds from the beginning of one picture to the beginning of the next.</summary>
    private const float mUpdateFrequency = 0.15f;

    /// <summary>Pictures of the fog that follow each other within this number of seconds are blended.</summary>
    private const float mTextureBlendTime = 0.1f;

    private const int mBlurIterations = 2;

    /// <summary>The present step of the work on a picture.</summary>
    private EState mState = EState.Blending;

    /// <summary>The work on the newest picture; null when it is finished.</summary>
    private Task? _painting;

    /// <summary>Seconds until the next picture may be begun.</summary>
    private float mNextUpdate;

    /// <summary>The share of the newest picture in the fog, from 0 to 1. The rest is the former picture.</summary>
    private float mBlendFactor;

    /// <summary>Seconds that painting took the last time.</summary>
    private float mElapsed;

    /// <summary>The chunks near the camera. Their ground is painted anew in each picture.</summary>
    private readonly HashSet<Vector2Int> mNeedRefreshSet = [];

    /// <summary>A copy of <see cref="mNeedRefreshSet"/> for the background thread.</summary>
    private readonly List<Vector2Int> _chunksToPaint = [];

    /// <summary>The chunk in the lower left corner of the newest picture.</summary>
    private Vector2Int startChunkPos;

    /// <summary>The value of <see cref="startChunkPos"/> for the former picture.</summary>
    private Vector2Int mLastStartChunkPos;

    /// <summary>Whether the fog is shown.</summary>
    private bool mActiveRender = true;

    /// <summary>What is done for a picture, in this order.</summary>
    private enum EState
    {
        /// <summary>Despite the name, nothing yet: it is too early for a new picture, or nothing has changed.</summary>
        Blending,

        /// <summary>The background thread already paints the picture into the buffer.</summary>
        NeedUpdateBuffer,

        /// <summary>The picture is finished, and has to be shown as the fog's texture.</summary>
        UpdateTexture,
    }

    /// <summary>Whether to begin the next picture now.</summary>
    private bool IsNextPictureDue => mState == EState.Blending && mNextUpdate < 0 && (_hasChanged || HasCameraMoved);

    /// <summary>Whether the camera has moved to other chunks since the newest picture was begun.</summary>
    private bool HasCameraMoved => mapLogic.homeLayerLogic.activeChunksBounds.Low != startChunkPos;

    /// <summary>The picture that is being painted or was painted last, in red and green.</summary>
    private FogOfWarView.Pixel[] NewestPicture => view.buffer1;

    /// <summary>The content of the fog's texture: the former picture in red and green, and the newest one in blue and alpha.</summary>
    private FogOfWarView.Pixel[] TexturePixels => view.buffer0;

    /// <summary>Shows the newest picture when it is finished, and begins another one when it is due. Called in every frame.</summary>
    /// <param name="deltaTime">Seconds since the last update.</param>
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
            _painting.GetAwaiter().GetResult(); // throws if the painting has failed
            _painting = null;
            mState = EState.UpdateTexture;
        }
        if (mState == EState.UpdateTexture)
        {
            ShowPicture();
        }
        else if (IsNextPictureDue)
        {
            BeginPicture();
        }
    }

    /// <summary>Starts to paint the ground of a chunk that is now near the camera.</summary>
    public void ActiveRefreshChunk(Vector2Int chunk) => _hasChanged |= mNeedRefreshSet.Add(chunk);

    /// <summary>Stops painting a chunk that is no longer near the camera. Its explored ground is then under a thin fog.</summary>
    public void DeactiveChunk(Vector2Int chunk) => _hasChanged |= mNeedRefreshSet.Remove(chunk);

    private void OnChunkStateChange(Vector2Int chunk, bool isNearCamera)
    {
        if (isNearCamera)
        {
            ActiveRefreshChunk(chunk);
        }
        else
        {
            DeactiveChunk(chunk);
        }
    }

    /// <summary>Lets the background thread paint a new picture.</summary>
    private void BeginPicture()
    {
        mState = EState.NeedUpdateBuffer;
        _hasChanged = false;
        mNextUpdate = mUpdateFrequency;
        startChunkPos = mapLogic.homeLayerLogic.activeChunksBounds.Low;
        _chunksToPaint.Clear();
        _chunksToPaint.AddRange(mNeedRefreshSet);
        _painting = Background.Run(DoThreadWork);
    }

    /// <summary>Shows the newest picture.</summary>
    private void ShowPicture()
    {
        view.RefreshTransform(new Vector3(startChunkPos.x, 0, startChunkPos.y) * chunkSize);
        view.RefreshMaterial(mBlendFactor);
        mState = EState.Blending;
        var isMixed = mBlendFactor < 1;
        _hasChanged |= isMixed; // if the fog now mixes two pictures, another picture has to follow
        mBlendFactor = 0;
    }

    /// <summary>Paints a picture on the background thread, and measures how long this takes.</summary>
    private void DoThreadWork()
    {
        var begin = System.Diagnostics.Stopwatch.GetTimestamp();
        if (startChunkPos != mLastStartChunkPos)
        {
            DoPixelOffset(startChunkPos - mLastStartChunkPos);
            mLastStartChunkPos = startChunkPos;
        }
        UpdateBuffer();
        mElapsed = (float)System.Diagnostics.Stopwatch.GetElapsedTime(begin).TotalSeconds;
    }

    /// <summary>Moves the pixels, because the picture now starts at another chunk.</summary>
    private void DoPixelOffset(Vector2Int offset)
    {
        var (movedTexturePixels, movedNewestPicture) = (view.buffer4, view.buffer5);
        Array.Clear(movedTexturePixels);
        Array.Clear(movedNewestPicture);
        const int side = FogOfWarView.textureSize;
        var (shiftX, shiftY) = (offset.x * ExploredChunkData.CellCount, offset.y * ExploredChunkData.CellCount);
        for (var y = Math.Max(0, shiftY); y < Math.Min(side, side + shiftY); y++)
        {
            for (var x = Math.Max(0, shiftX); x < Math.Min(side, side + shiftX); x++)
            {
                var (from, to) = (x + (y * side), x - shiftX + ((y - shiftY) * side));
                movedTexturePixels[to] = TexturePixels[from];
                movedNewestPicture[to] = NewestPicture[from];
            }
        }
        (view.buffer0, view.buffer4) = (movedTexturePixels, TexturePixels);
        (view.buffer1, view.buffer5) = (movedNewestPicture, NewestPicture);
    }

    /// <summary>Paints <see cref="NewestPicture"/> anew, and then updates <see cref="TexturePixels"/>.</summary>
    private void UpdateBuffer()
    {
        MixFormerPicture();
        _chunksToPaint.ForEach(PaintChunk);
        for (var i = 0; i < mBlurIterations; i++)
        {
            Blur();
        }
        for (var i = 0; i < TexturePixels.Length; i++)
        {
            ref var newest = ref NewestPicture[i];
            newest.g = Math.Max(newest.g, newest.r);
            (TexturePixels[i].b, TexturePixels[i].a) = (newest.r, newest.g);
        }
    }

    /// <summary>Mixes the newest picture into the former one, before the next picture is painted.</summary>
    private void MixFormerPicture()
    {
        // The value that mBlendFactor will probably have when the next picture is finished.
        var share = Math.Clamp(mBlendFactor + (mElapsed / mTextureBlendTime), 0, 1);
        for (var i = 0; i < TexturePixels.Length; i++)
        {
            TexturePixels[i] = FogOfWarView.Pixel.Lerp(TexturePixels[i], NewestPicture[i], share);
            NewestPicture[i].r = 0; // only the ground near the camera becomes red again; green stays
        }
    }

    /// <summary>Paints the explored cells of a chunk red.</summary>
    private void PaintChunk(Vector2Int index)
    {
        var chunk = mapLogic.data.exploredData.GetChunkDataUnClamped(index.x, index.y);
        var (column, row) = index - startChunkPos;
        for (var i = 0; i < ExploredChunkData.CellCountSqr; i++)
        {
            var (x, y) = ExploredChunkData.Index2Coordinates(i) + new Vector2Int(column * ExploredChunkData.CellCount, row * ExploredChunkData.CellCount);
            if ((uint)x < FogOfWarView.textureSize && (uint)y < FogOfWarView.textureSize)
            {
                NewestPicture[x + (y * FogOfWarView.textureSize)] = new() { r = chunk?.GetExplored(i) == true ? byte.MaxValue : byte.MinValue };
            }
        }
    }

    /// <summary>Blurs the red channel: sets each pixel to the mean of the pixels around it.</summary>
    private void Blur()
    {
        const int side = FogOfWarView.textureSize;
        var blurred = view.buffer2;
        for (var y = 0; y < side; y++)
        {
            for (var x = 0; x < side; x++)
            {
                var sum = 0;
                for (var neighbour = 0; neighbour < 9; neighbour++)
                {
                    var column = Math.Clamp(x + (neighbour % 3) - 1, 0, side - 1);
                    var row = Math.Clamp(y + (neighbour / 3) - 1, 0, side - 1);
                    sum += NewestPicture[column + (row * side)].r;
                }
                blurred[x + (y * side)] = NewestPicture[x + (y * side)] with { r = (byte)(sum / 9) };
            }
        }
        (view.buffer1, view.buffer2) = (blurred, NewestPicture);
    }
}
