namespace Vantor.Game.WorldMap;

/// <content>
/// The part that paints pictures of the fog on a background thread, one after another. The screen shows each of them unchanged until the next one is
/// finished. A picture has one pixel per cell. Red is the explored ground near the camera, which has no fog. Green is all explored ground, which keeps a
/// thin fog where the camera isn't near.
/// </content>
public sealed partial class FogOfWarLogic
{
    private const int mBlurIterations = 2;

    /// <summary>The least number of seconds from the beginning of one picture to the beginning of the next.</summary>
    private const float mUpdateFrequency = 0.15f;

    /// <summary>Seconds for which a picture has to be shown before the next one can replace it completely.</summary>
    private const float mTextureBlendTime = 0.1f;

    private readonly List<Vector2Int> _chunksToPaint = [];

    /// <summary>The first chunk that the texture covers.</summary>
    private Vector2Int startChunkPos;

    /// <summary>The value of <see cref="startChunkPos"/> for the picture before.</summary>
    private Vector2Int mLastStartChunkPos;

    /// <summary>Whether the fog is shown.</summary>
    private bool mActiveRender = true;

    /// <summary>What happens to the next picture.</summary>
    private EState mState = EState.Blending;

    /// <summary>Seconds until the next picture may be begun.</summary>
    private float mNextUpdate;

    /// <summary>The work on the next picture; null while none is being painted.</summary>
    private Task? _painting;

    /// <summary>Seconds that it took to paint the last picture.</summary>
    private float mElapsed;

    /// <summary>
    /// How much of the next picture will be seen when it replaces the current one. Grows from 0 to 1 within <see cref="mTextureBlendTime"/>, so it is usually
    /// 1 by then. If it is less, the two pictures are mixed.
    /// </summary>
    private float mBlendFactor;

    /// <summary>The steps from one picture to the next, in this order.</summary>
    private enum EState
    {
        /// <summary>The next picture hasn't been begun: it is too early, or nothing has changed.</summary>
        Blending,

        /// <summary>The next picture has been requested, and the background thread paints it.</summary>
        NeedUpdateBuffer,

        /// <summary>The next picture is finished, and has to be copied to the texture.</summary>
        UpdateTexture,
    }

    /// <summary>
    /// What the graphics card gets: the former picture in red and green, and the newest one in blue and alpha. It mixes them by
    /// <see cref="mBlendFactor"/>.
    /// </summary>
    private FogOfWarView.Pixel[] Blend => view.buffer0;

    /// <summary>The newest picture, in red and green.</summary>
    private FogOfWarView.Pixel[] Newest => view.buffer1;

    /// <summary>Whether the fog has changed, or the camera has moved to other chunks, since the last picture was begun.</summary>
    private bool IsOutOfDate => _hasChanged || mapLogic.homeLayerLogic.activeChunksBounds.Low != startChunkPos;

    /// <summary>Shows the next picture if it is finished. Otherwise begins one if the fog has changed.</summary>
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
        else if (mState == EState.Blending && mNextUpdate < 0 && IsOutOfDate)
        {
            BeginPicture();
        }
    }

    /// <summary>Shows the finished picture, possibly mixed with the one before. In that case, requests another picture, which replaces both.</summary>
    private void ShowPicture()
    {
        view.RefreshTransform(new Vector3(startChunkPos.x, 0, startChunkPos.y) * chunkSize);
        view.RefreshMaterial(mBlendFactor);
        mState = EState.Blending;
        _hasChanged |= mBlendFactor < 1;
        mBlendFactor = 0;
    }

    /// <summary>Starts to paint the next picture on a background thread.</summary>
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

    /// <summary>Paints the next picture, and measures how long it takes.</summary>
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

    /// <summary>Moves the pixels when the texture starts at another chunk, by means of two temporary buffers. What it no longer covers is lost.</summary>
    private void DoPixelOffset(Vector2Int offset)
    {
        var (movedBlend, movedNewest) = (view.buffer4, view.buffer5);
        Array.Clear(movedBlend);
        Array.Clear(movedNewest);
        const int side = FogOfWarView.textureSize;
        var (shiftX, shiftY) = (offset.x * ExploredChunkData.CellCount, offset.y * ExploredChunkData.CellCount);
        for (var y = Math.Max(0, shiftY); y < Math.Min(side, side + shiftY); y++)
        {
            for (var x = Math.Max(0, shiftX); x < Math.Min(side, side + shiftX); x++)
            {
                var (from, to) = (x + (y * side), x - shiftX + ((y - shiftY) * side));
                movedBlend[to] = Blend[from];
                movedNewest[to] = Newest[from];
            }
        }
        (view.buffer0, view.buffer4) = (movedBlend, Blend);
        (view.buffer1, view.buffer5) = (movedNewest, Newest);
    }

    /// <summary>Paints the active chunks. Before that, turns the newest picture into the former one, mixed with the one before it.</summary>
    private void UpdateBuffer()
    {
        // The value that mBlendFactor will have when this picture is finished, if painting takes as long as last time.
        var share = Math.Clamp(mBlendFactor + (mElapsed / mTextureBlendTime), 0, 1);
        for (var i = 0; i < Blend.Length; i++)
        {
            Blend[i] = FogOfWarView.Pixel.Lerp(Blend[i], Newest[i], share);
            Newest[i].r = 0; // green stays: it is the explored ground outside of the chunks that are painted now
        }
        _chunksToPaint.ForEach(PaintChunk);
        for (var i = 0; i < mBlurIterations; i++)
        {
            Blur();
        }
        for (var i = 0; i < Blend.Length; i++)
        {
            ref var newest = ref Newest[i];
            newest.g = Math.Max(newest.g, newest.r);
            (Blend[i].b, Blend[i].a) = (newest.r, newest.g);
        }
    }

    private void PaintChunk(Vector2Int index)
    {
        var chunk = mapLogic.data.exploredData.GetChunkDataUnClamped(index.x, index.y);
        var (column, row) = index - startChunkPos;
        for (var i = 0; i < ExploredChunkData.CellCountSqr; i++)
        {
            var (x, y) = ExploredChunkData.Index2Coordinates(i) + new Vector2Int(column * ExploredChunkData.CellCount, row * ExploredChunkData.CellCount);
            if ((uint)x < FogOfWarView.textureSize && (uint)y < FogOfWarView.textureSize)
            {
                Newest[x + (y * FogOfWarView.textureSize)] = new() { r = chunk?.GetExplored(i) == true ? byte.MaxValue : byte.MinValue };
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
                    sum += Newest[column + (row * side)].r;
                }
                blurred[x + (y * side)] = Newest[x + (y * side)] with { r = (byte)(sum / 9) };
            }
        }
        (view.buffer1, view.buffer2) = (blurred, Newest);
    }
}
