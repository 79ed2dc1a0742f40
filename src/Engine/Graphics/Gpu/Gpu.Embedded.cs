using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <content>
/// The part of the class that draws objects between two layers of the interface. It also smooths the edges of pictures that
/// aren't drawn directly on the screen.
/// </content>
public sealed unsafe partial class Gpu
{
    private readonly DrawList _embedded = new();

    /// <summary>The material that draws a picture over the content of a target.</summary>
    private readonly Material _overlayMaterial = new(Shader.GetBuiltIn("Over"));

    /// <summary>
    /// A target with several samples per pixel, which makes edges smooth. Each picture that is drawn here is copied to its own
    /// target before the next one is drawn.
    /// </summary>
    private GpuTarget? _multisampleTarget;
    private double _lastMultisampleUse;

    /// <summary>The picture of the objects between two layers of the interface, with smooth edges.</summary>
    private RenderTexture? _embeddedPicture;

    /// <summary>
    /// Whether the depth buffer is still clear, so that the next objects in the interface don't need to clear it. Some objects, such as glows and sparks,
    /// don't write to the buffer.
    /// </summary>
    private bool _isDepthClear;

    /// <summary>
    /// Whether there is time to smooth the edges of objects in the interface. There isn't if the processor does all drawing and has drawn the world, too.
    /// </summary>
    private bool HasTimeForSmoothing => GraphicsQuality.Samples > 1 && (!IsSoftware || Drawn.Calls == 0);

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
        var view = BeginPass(_embedded, camera, Light.Main);
        var isSolid = AnyWritesDepth(calls);
        if (isSolid && ScreenTarget.Samples <= 1 && HasTimeForSmoothing && DrawWithSmoothEdges(calls, view, GetPixelArea(renderers, view)))
        {
            return;
        }
        BindTarget(null); // null is the screen
        if (!_isDepthClear)
        {
            _state.SetDepthWriting(true);
            Gl.Clear(Gl.DepthBufferBit);
        }
        DrawCalls(calls, view, replacement: null);
        _isDepthClear = !isSolid;
    }

    /// <summary>
    /// Draws objects with smooth edges on a screen with one sample per pixel. Returns false if the objects cover too much of the screen for that.
    /// </summary>
    private bool DrawWithSmoothEdges(ReadOnlySpan<DrawCall> calls, in GpuView view, Rect area)
    {
        const int samples = 4;
        const float maxFraction = 0.4f; // fraction of the screen: enough for one or two models, not for whole scenes
        var screen = ScreenTarget;
        if (area.Width <= 0 || area.Height <= 0 || area.Width * area.Height > maxFraction * screen.Width * screen.Height)
        {
            return false;
        }
        var (x, y, width, height) = ((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        var multisampleTarget = GetMultisampleTarget(width, height, samples);
        if (_embeddedPicture == null || _embeddedPicture.Width < width || _embeddedPicture.Height < height)
        {
            EngineObject.DestroyNow(_embeddedPicture);
            _embeddedPicture = new RenderTexture(multisampleTarget.Width, multisampleTarget.Height, hasDepth: false);
        }
        Gl.BindFramebuffer(Gl.Framebuffer, multisampleTarget.Id);
        Gl.Viewport(-x, -y, screen.Width, screen.Height);
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(0, 0, width, height);
        Gl.ClearColor(0, 0, 0, 0);
        _state.SetDepthWriting(true);
        Gl.Clear(Gl.DepthBufferBit | Gl.ColorBufferBit);
        DrawCalls(calls, view, replacement: null);
        Copy(multisampleTarget.Id, new Rect(0, 0, width, height), GetTarget(_embeddedPicture).Id, width, height);
        BindTarget(null);
        GraphicsQuality.IsFrameMultisampled = true; // if this frame is slow, fewer samples per pixel can make the next frames faster
        _overlayMaterial.MainTexture = _embeddedPicture;
        _pass++; // so that the shader doesn't keep the values of an earlier camera
        Gl.Viewport(x, y, _embeddedPicture.Width, _embeddedPicture.Height);
        Gl.Scissor(x, y, width, height); // the rest of the texture may still show earlier, larger objects
        DrawFullScreen(_overlayMaterial, default);
        Gl.Disable(Gl.ScissorTest);
        return true;
    }

    /// <summary>
    /// Prepares a target with smooth edges for a camera that draws into a texture. The result must be copied into the texture
    /// afterwards. Returns null if the camera has to draw directly into its texture or the screen.
    /// </summary>
    private GpuTarget? BindMultisampleTarget(Camera camera)
    {
        var texture = camera.TargetTexture;
        if (texture == null || !texture.HasDepth || camera.Clear != CameraClear.Color || ScreenTarget.Samples <= 1)
        {
            return null;
        }
        var multisampleTarget = GetMultisampleTarget(texture.Width, texture.Height, ScreenTarget.Samples);
        Gl.BindFramebuffer(Gl.Framebuffer, multisampleTarget.Id);
        return multisampleTarget;
    }

    /// <summary>Returns <see cref="_multisampleTarget"/> with at least this size, and creates it if necessary.</summary>
    private GpuTarget GetMultisampleTarget(int width, int height, int samples)
    {
        const int step = 128; // rounds the size up, so that moving objects don't need a new target in every frame
        _lastMultisampleUse = Time.RealNow;
        if (_multisampleTarget == null || _multisampleTarget.Samples != samples || _multisampleTarget.Width < width || _multisampleTarget.Height < height)
        {
            _multisampleTarget?.Free();
            _multisampleTarget = new GpuTarget(RoundUp(width, _multisampleTarget?.Width), RoundUp(height, _multisampleTarget?.Height), samples);
        }
        return _multisampleTarget;

        static int RoundUp(int needed, int? currentSize) => Math.Max((needed + step - 1) / step * step, currentSize ?? 0);
    }

    /// <summary>Frees <see cref="_multisampleTarget"/> if it wasn't used for a while, because it takes a lot of memory.</summary>
    private void FreeIdleMultisampleTarget()
    {
        const double idleSeconds = 3;
        if (_multisampleTarget != null && Time.RealNow > _lastMultisampleUse + idleSeconds)
        {
            _multisampleTarget.Free();
            EngineObject.DestroyNow(_embeddedPicture);
            (_multisampleTarget, _embeddedPicture) = (null, null);
        }
    }

    /// <summary>Returns the pixels that objects cover, counted from the lower left, with some room for outlines.</summary>
    private Rect GetPixelArea(ReadOnlySpan<Renderer> renderers, in GpuView view)
    {
        const int corners = 8;
        const float marginPixels = 8;
        var (min, max) = (Vector2.One, -Vector2.One);
        foreach (var renderer in renderers)
        {
            var bounds = renderer.Bounds;
            for (var i = 0; i < corners; i++)
            {
                var corner = new Vector3(
                    (i & 1) == 0 ? bounds.Min.X : bounds.Max.X,
                    (i & 2) == 0 ? bounds.Min.Y : bounds.Max.Y,
                    (i & 4) == 0 ? bounds.Min.Z : bounds.Max.Z);
                var fromCamera = corner - view.CameraPosition.AsVector3();
                var projected = Vector4.Transform(new Vector4(fromCamera, 1), view.ViewProjection);
                var position = new Vector2(projected.X, projected.Y) / MathF.Max(projected.W, 0.001f);
                (min, max) = (Vector2.Min(min, position), Vector2.Max(max, position));
            }
        }
        var size = new Vector2(ScreenTarget.Width, ScreenTarget.Height);
        var first = Vector2.Clamp(((min + Vector2.One) / 2 * size) - new Vector2(marginPixels), Vector2.Zero, size);
        var last = Vector2.Clamp(((max + Vector2.One) / 2 * size) + new Vector2(marginPixels), Vector2.Zero, size);
        return new Rect(MathF.Floor(first.X), MathF.Floor(first.Y), MathF.Ceiling(last.X - first.X), MathF.Ceiling(last.Y - first.Y));
    }

    private static bool AnyWritesDepth(ReadOnlySpan<DrawCall> calls)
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
