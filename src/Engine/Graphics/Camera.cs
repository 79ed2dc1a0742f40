namespace Vantor.Engine;

/// <summary>Draws the world as seen from its object, onto the screen or into a texture.</summary>
[ForContent]
public sealed partial class Camera : Component
{
    public const string MainTag = "MainCamera";

    /// <summary>The camera's place in the drawing order: lower depths draw first.</summary>
    public float Depth;

    public bool Orthographic;

    /// <summary>Half the visible height of an orthographic camera.</summary>
    public float OrthographicSize = 5;

    /// <summary>Vertical angle of view, in degrees.</summary>
    public float FieldOfView = 60;

    /// <summary>Shortest distance at which objects are visible.</summary>
    public float Near = 0.3f;

    /// <summary>Longest distance at which objects are visible.</summary>
    public float Far = 1000;

    /// <summary>The layers that the camera sees, one bit each.</summary>
    public int CullingMask = Layers.All;

    public CameraClear Clear = CameraClear.Color;
    public Color BackgroundColor = Color.Black;

    /// <summary>Colour of the background at the lower edge; null for a plain background.</summary>
    public Color? BackgroundBottom;

    /// <summary>Whether <see cref="Bloom"/> may let bright light glow.</summary>
    public bool AllowHdr;

    /// <summary>The texture to draw into; null for the screen.</summary>
    public RenderTexture? TargetTexture;

    [Saved] private Matrix4x4? _ownProjection;
    [Saved] private float? _ownAspect;

    /// <summary>
    /// Raised before a camera draws its part of the frame, but not when code calls <see cref="Render"/> directly. Handlers can
    /// still move the camera.
    /// </summary>
    public static event Action<Camera>? BeforeRendering;

    /// <summary>
    /// Raised after a camera has drawn its part of the frame, but not when code calls <see cref="Render"/> directly. Handlers can
    /// read the camera's target.
    /// </summary>
    public static event Action<Camera>? AfterRendering;

    /// <summary>The first active camera whose object is tagged as the main one, or null.</summary>
    public static Camera? Main => Cameras.Main;

    /// <summary>Width divided by height. Calculated from the target's size until a value is set.</summary>
    public float Aspect
    {
        get => _ownAspect ?? (TargetSize.X / TargetSize.Y);
        set => _ownAspect = value;
    }

    /// <summary>
    /// Matrix that converts from camera space to clip space, left-handed and for row vectors. It is calculated from the other
    /// properties unless it was set.
    /// </summary>
    public Matrix4x4 ProjectionMatrix
    {
        get => _ownProjection ?? (Orthographic
            ? Matrix4x4.CreateOrthographicLeftHanded(OrthographicSize * 2 * Aspect, OrthographicSize * 2, Near, Far)
            : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * MathF.PI / 180, Aspect, Near, Far));
        set => _ownProjection = value;
    }

    public Matrix4x4 WorldToCamera =>
        Matrix4x4.CreateTranslation(-Transform.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Transform.Rotation));

    /// <summary>Size of the area on which the camera draws: the screen in points, or the target texture in pixels.</summary>
    private Vector2 TargetSize => TargetTexture == null ? Screen.Size : new Vector2(TargetTexture.Width, TargetTexture.Height);

    /// <summary>Copies all settings, the position and the rotation of another camera.</summary>
    public void CopyFrom(Camera other)
    {
        (Depth, Orthographic, OrthographicSize, FieldOfView) = (other.Depth, other.Orthographic, other.OrthographicSize, other.FieldOfView);
        (Near, Far, CullingMask, AllowHdr) = (other.Near, other.Far, other.CullingMask, other.AllowHdr);
        (Clear, BackgroundColor, BackgroundBottom) = (other.Clear, other.BackgroundColor, other.BackgroundBottom);
        (TargetTexture, _ownProjection, _ownAspect) = (other.TargetTexture, other._ownProjection, other._ownAspect);
        (Transform.Position, Transform.Rotation) = (other.Transform.Position, other.Transform.Rotation);
    }

    /// <summary>
    /// Draws at once, even if the camera is disabled. With a replacement shader, only solid objects are drawn, all with this
    /// shader.
    /// </summary>
    public void Render(Shader? replacement = null)
    {
        var gpu = Loop.Platform.Gpu;
        gpu?.Draw(this, replacement);
        if (TargetTexture == null && replacement == null)
        {
            gpu?.DrawInterface(this);
        }
    }

    internal void RenderWithEvents()
    {
        BeforeRendering?.Invoke(this);
        Render();
        AfterRendering?.Invoke(this);
    }

    protected override void Activated() => Cameras.Add(this);

    protected override void Deactivated() => Cameras.Remove(this);
}
