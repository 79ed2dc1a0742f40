using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>Things that stand between two layers of the interface, and smooth edges for what isn't drawn on the screen itself.</summary>
public sealed unsafe partial class Gpu
{
    private readonly DrawList _embedded = new();
    private readonly Material _over = new(Shader.Own("Over"));

    /// <summary>Room for any picture with several samples a pixel, each of which is copied out of it at once.</summary>
    private GpuTarget? _smooth;
    private double _smoothUsed;

    /// <summary>The things between two layers of the interface, with smooth edges.</summary>
    private RenderTexture? _finished;

    /// <summary>What stands in the interface has left no depths behind, as glows and sparks don't: the next things need no clearing.</summary>
    private bool _isDepthClear;

    /// <summary>
    /// Smooth figures on a screen without smooth edges take a second picture. Whoever has had to give up his samples, or has no graphics
    /// card and sees the world as well, has no time for it.
    /// </summary>
    private bool HasTimeForFigures => GraphicsQuality.Samples > 1 && (!IsSoftware || Drawn.Calls == 0);

    /// <summary>Draws things that stand between two layers of the interface, before all that is there.</summary>
    internal void DrawEmbedded(Camera camera, ReadOnlySpan<Renderer> renderers)
    {
        _embedded.Begin(camera);
        foreach (var renderer in renderers)
        {
            renderer.Collect(_embedded, camera);
        }
        _embedded.End();
        var calls = CollectionsMarshal.AsSpan(_embedded.Calls);
        var view = Begin(_embedded, camera, Light.Main);
        var isSolid = WriteDepth(calls);
        if (isSolid && ScreenTarget.Samples <= 1 && HasTimeForFigures && DrawSmoothly(calls, view, PlaceOf(renderers, view)))
        {
            return;
        }
        Aim(null);
        if (!_isDepthClear)
        {
            _state.SetDepthWriting(true);
            Gl.Clear(Gl.DepthBufferBit);
        }
        DrawCalls(calls, view, null);
        _isDepthClear = !isSolid;
    }

    /// <summary>
    /// A screen without smooth edges shows them on figures all the same: these are drawn aside, with several samples a pixel.
    /// </summary>
    /// <returns>False if there is too much of them for that.</returns>
    private bool DrawSmoothly(ReadOnlySpan<DrawCall> calls, in GpuView view, Rect place)
    {
        const int samples = 4;
        const float most = 0.4f; // of the screen: a figure or two, no scenes
        var screen = ScreenTarget;
        if (place.Width <= 0 || place.Height <= 0 || place.Width * place.Height > most * screen.Width * screen.Height)
        {
            return false;
        }
        var (x, y, width, height) = ((int)place.X, (int)place.Y, (int)place.Width, (int)place.Height);
        var smooth = RoomFor(width, height, samples);
        if (_finished == null || _finished.Width < width || _finished.Height < height)
        {
            EngineObject.DestroyNow(_finished);
            _finished = new RenderTexture(smooth.Width, smooth.Height, hasDepth: false);
        }
        Gl.BindFramebuffer(Gl.Framebuffer, smooth.Id);
        Gl.Viewport(-x, -y, screen.Width, screen.Height);
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(0, 0, width, height);
        Gl.ClearColor(0, 0, 0, 0);
        _state.SetDepthWriting(true);
        Gl.Clear(Gl.DepthBufferBit | Gl.ColorBufferBit);
        DrawCalls(calls, view, null);
        Copy(smooth.Id, new Rect(0, 0, width, height), OnGpu(_finished).Id, width, height);
        Aim(null);
        GraphicsQuality.HasSamples = true;
        _over.MainTexture = _finished;
        _pass++;
        Gl.Viewport(x, y, _finished.Width, _finished.Height);
        Gl.Scissor(x, y, width, height); // the rest of the room may hold a larger figure's picture
        DrawPage(_over, default);
        Gl.Disable(Gl.ScissorTest);
        return true;
    }

    /// <summary>What a camera draws into a texture of its own has edges as smooth as the screen's.</summary>
    /// <returns>Where it goes first; null if it goes into the texture at once.</returns>
    private GpuTarget? AimSmoothly(Camera camera)
    {
        var texture = camera.TargetTexture;
        if (texture == null || !texture.HasDepth || camera.Clear != CameraClear.Color || ScreenTarget.Samples <= 1)
        {
            return null;
        }
        var smooth = RoomFor(texture.Width, texture.Height, ScreenTarget.Samples);
        Gl.BindFramebuffer(Gl.Framebuffer, smooth.Id);
        return smooth;
    }

    private GpuTarget RoomFor(int width, int height, int samples)
    {
        const int step = 128; // a figure that moves doesn't need a little more each time
        _smoothUsed = Time.RealNow;
        if (_smooth == null || _smooth.Samples != samples || _smooth.Width < width || _smooth.Height < height)
        {
            _smooth?.Free();
            _smooth = new GpuTarget(RoomFrom(width, _smooth?.Width), RoomFrom(height, _smooth?.Height), samples);
        }
        return _smooth;

        static int RoomFrom(int needed, int? known) => Math.Max((needed + step - 1) / step * step, known ?? 0);
    }

    /// <summary>Four samples a pixel, with their depths, are as much as eight screens.</summary>
    private void FreeRoom()
    {
        const double kept = 3; // seconds
        if (_smooth != null && Time.RealNow > _smoothUsed + kept)
        {
            _smooth.Free();
            EngineObject.DestroyNow(_finished);
            (_smooth, _finished) = (null, null);
        }
    }

    /// <summary>The pixels that things take up, from the lower left, with room for lines around them.</summary>
    private Rect PlaceOf(ReadOnlySpan<Renderer> things, in GpuView view)
    {
        const int corners = 8;
        const float room = 8;
        var (min, max) = (Vector2.One, -Vector2.One);
        foreach (var thing in things)
        {
            var bounds = thing.Bounds;
            for (var i = 0; i < corners; i++)
            {
                var corner = new Vector3((i & 1) == 0 ? bounds.Min.X : bounds.Max.X, (i & 2) == 0 ? bounds.Min.Y : bounds.Max.Y, (i & 4) == 0 ? bounds.Min.Z : bounds.Max.Z);
                var seen = Vector4.Transform(new Vector4(corner, 1), view.ViewProjection);
                var at = new Vector2(seen.X, seen.Y) / MathF.Max(seen.W, 0.001f);
                (min, max) = (Vector2.Min(min, at), Vector2.Max(max, at));
            }
        }
        var size = new Vector2(ScreenTarget.Width, ScreenTarget.Height);
        var first = Vector2.Clamp(((min + Vector2.One) / 2 * size) - new Vector2(room), Vector2.Zero, size);
        var last = Vector2.Clamp(((max + Vector2.One) / 2 * size) + new Vector2(room), Vector2.Zero, size);
        return new Rect(MathF.Floor(first.X), MathF.Floor(first.Y), MathF.Ceiling(last.X - first.X), MathF.Ceiling(last.Y - first.Y));
    }

    private static bool WriteDepth(ReadOnlySpan<DrawCall> calls)
    {
        foreach (ref readonly var call in calls)
        {
            if (call.Material.Shader.Source.WritesDepth)
            {
                return true;
            }
        }
        return false;
    }
}
