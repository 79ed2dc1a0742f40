namespace Vantor.Engine;

/// <summary>
/// Sees the world from its object's place and draws it, onto the screen or into a texture. Cameras draw in the order of
/// their depth, each over what the earlier ones left.
/// </summary>
public sealed partial class Camera : Component
{
    public const string MainTag = "MainCamera";

    /// <summary>Lower depths draw first.</summary>
    public float Depth;

    public bool Orthographic;

    /// <summary>Half the visible height of an orthographic camera.</summary>
    public float OrthographicSize = 5;

    /// <summary>From bottom to top, in degrees.</summary>
    public float FieldOfView = 60;

    public float Near = 0.3f;
    public float Far = 1000;

    /// <summary>The layers that the camera sees, one bit each.</summary>
    public int CullingMask = Layers.All;

    public CameraClear Clear = CameraClear.Color;
    public Color BackgroundColor = Color.Black;

    /// <summary>The background's colour at the lower edge, when it is to fade from top to bottom.</summary>
    public Color? BackgroundBottom;

    /// <summary>Bright light glows.</summary>
    public bool AllowHdr;

    /// <summary>Null draws on the screen.</summary>
    public RenderTexture? TargetTexture;

    [Saved] private Matrix4x4? _ownProjection;
    [Saved] private float? _ownAspect;

    /// <summary>A camera is about to draw in its turn of the frame; its place may still be changed. Drawing by hand tells nobody.</summary>
    public static event Action<Camera>? BeforeRendering;

    /// <summary>The same camera has drawn its picture, and the target can be read.</summary>
    public static event Action<Camera>? AfterRendering;

    /// <summary>The first active camera whose object is tagged as the main one, or null.</summary>
    public static Camera? Main => Cameras.Main;

    /// <summary>Width divided by height. Follows the target unless it was set.</summary>
    public float Aspect
    {
        get => _ownAspect ?? (TargetSize.X / TargetSize.Y);
        set => _ownAspect = value;
    }

    /// <summary>From the camera's space to the clip space of a left-handed world, for row vectors. Follows the other properties unless it was set.</summary>
    public Matrix4x4 ProjectionMatrix
    {
        get => _ownProjection ?? (Orthographic
            ? Matrix4x4.CreateOrthographicLeftHanded(OrthographicSize * 2 * Aspect, OrthographicSize * 2, Near, Far)
            : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * MathF.PI / 180, Aspect, Near, Far));
        set => _ownProjection = value;
    }

    public Matrix4x4 WorldToCamera =>
        Matrix4x4.CreateTranslation(-Transform.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Transform.Rotation));

    /// <summary>What screen points refer to: the screen's points, or the texture's pixels.</summary>
    private Vector2 TargetSize => TargetTexture == null ? Screen.Size : new Vector2(TargetTexture.Width, TargetTexture.Height);

    /// <summary>Takes over all settings and the place of another camera.</summary>
    public void CopyFrom(Camera other)
    {
        (Depth, Orthographic, OrthographicSize, FieldOfView) = (other.Depth, other.Orthographic, other.OrthographicSize, other.FieldOfView);
        (Near, Far, CullingMask, AllowHdr) = (other.Near, other.Far, other.CullingMask, other.AllowHdr);
        (Clear, BackgroundColor, BackgroundBottom) = (other.Clear, other.BackgroundColor, other.BackgroundBottom);
        (TargetTexture, _ownProjection, _ownAspect) = (other.TargetTexture, other._ownProjection, other._ownAspect);
        (Transform.Position, Transform.Rotation) = (other.Transform.Position, other.Transform.Rotation);
    }

    /// <summary>Draws now, also while the camera is switched off. With a replacement shader, all solid things are drawn with that one, and nothing else.</summary>
    public void Render(Shader? replacement = null)
    {
        var gpu = Loop.Platform.Gpu;
        gpu?.Draw(this, replacement);
        if (TargetTexture == null && replacement == null)
        {
            gpu?.DrawInterface(this);
        }
    }

    internal void RenderInTurn()
    {
        BeforeRendering?.Invoke(this);
        Render();
        AfterRendering?.Invoke(this);
    }

    protected override void Activated() => Cameras.Add(this);

    protected override void Deactivated() => Cameras.Remove(this);
}
