using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>
/// The part of the class that draws objects between two layers of the interface. It also smooths the edges of pictures that
/// aren't drawn directly on the screen.
/// </summary>
public sealed unsafe partial class Gpu
{
    private readonly DrawList _embedded = new();
    private readonly Material _over = new(Shader.Own("Over"));

    /// <summary>
    /// A target with several samples per pixel, which is reused for many pictures. Each is copied out of it as soon as it is
    /// drawn.
    /// </summary>
    private GpuTarget? _smooth;
    private double _smoothUsed;

    /// <summary>The picture of the objects between two layers of the interface, with smooth edges.</summary>
    private RenderTexture? _finished;

    /// <summary>
    /// Whether the depth buffer is still clear, because the last objects in the interface didn't write to it, such as glows and
    /// sparks. The next objects then don't need to clear it.
    /// </summary>
    private bool _isDepthClear;

    /// <summary>
    /// Whether there is time to draw objects of the interface with smooth edges on a screen without them, which takes an
    /// additional picture. There isn't if the number of samples was reduced, or if the processor does the drawing and the world
    /// is visible, too.
    /// </summary>
    private bool HasTimeForFigures => GraphicsQuality.Samples > 1 && (!IsSoftware || Drawn.Calls == 0);

    /// <summary>Draws objects that stand between two layers of the interface, over everything that was drawn before.</summary>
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
    /// Draws objects with smooth edges on a screen that has none. They are first drawn into a separate target with several
    /// samples per pixel. Returns false if the objects cover too much of the screen for that.
    /// </summary>
    private bool DrawSmoothly(ReadOnlySpan<DrawCall> calls, in GpuView view, Rect place)
    {
        const int samples = 4;
        const float most = 0.4f; // fraction of the screen: enough for one or two figures, not for whole scenes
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
        Gl.Scissor(x, y, width, height); // the rest of the texture may still show an earlier, larger figure
        DrawPage(_over, default);
        Gl.Disable(Gl.ScissorTest);
        return true;
    }

    /// <summary>
    /// Prepares a target with smooth edges for a camera that draws into a texture. The result must be copied into the texture
    /// afterwards. Returns null if the camera draws directly into the texture, because the screen has no smooth edges either.
    /// </summary>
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
        const int step = 128; // rounds the size up, so that a moving figure doesn't need a new target in every frame
        _smoothUsed = Time.RealNow;
        if (_smooth == null || _smooth.Samples != samples || _smooth.Width < width || _smooth.Height < height)
        {
            _smooth?.Free();
            _smooth = new GpuTarget(RoomFrom(width, _smooth?.Width), RoomFrom(height, _smooth?.Height), samples);
        }
        return _smooth;

        static int RoomFrom(int needed, int? known) => Math.Max((needed + step - 1) / step * step, known ?? 0);
    }

    /// <summary>
    /// Frees the target with several samples per pixel if it wasn't used for a while. With four samples and their depths, it
    /// takes as much memory as eight screens.
    /// </summary>
    private void FreeRoom()
    {
        const double kept = 3;
        if (_smooth != null && Time.RealNow > _smoothUsed + kept)
        {
            _smooth.Free();
            EngineObject.DestroyNow(_finished);
            (_smooth, _finished) = (null, null);
        }
    }

    /// <summary>Returns the pixels that objects cover, counted from the lower left, with some room for outlines.</summary>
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
