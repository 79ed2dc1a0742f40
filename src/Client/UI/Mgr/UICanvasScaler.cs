namespace Vantor.UI.Mgr;

/// <summary>
/// Scales the interface to the screen. The interface fits the height if <see cref="MatchWidthOrHeight"/> is 1, and the width if it is 0.
/// </summary>
public sealed class UICanvasScaler : Component
{
    public Vector2 ReferenceResolution = new(1280, 720);
    public float MatchWidthOrHeight = 1;

    /// <summary>Replaces <see cref="ReferenceResolution"/> on screens that have this shape or are narrower.</summary>
    public Vector2 MinResolution = new(1280, 720);

    /// <summary>Replaces <see cref="MatchWidthOrHeight"/> on screens that have the shape of <see cref="MinResolution"/> or are narrower.</summary>
    public float MinMatchWidthOrHeight;

    private Vector2 _screen;

    /// <summary>Returns the size of the interface in canvas units.</summary>
    public Vector2 GetSize() => ((RectTransform)Transform).Rect.Size;

    public void ResetCanvalScale()
    {
        _screen = Screen.Size;
        var isNarrow = _screen.X / _screen.Y <= MinResolution.X / MinResolution.Y;
        GetComponent<Canvas>()!.ScaleFactor = isNarrow
            ? Canvas.GetFittingScale(_screen, MinResolution, MinMatchWidthOrHeight)
            : Canvas.GetFittingScale(_screen, ReferenceResolution, MatchWidthOrHeight);
    }

    protected override void Created() => ResetCanvalScale();

    protected override void LateFrame()
    {
        if (_screen != Screen.Size)
        {
            ResetCanvalScale();
        }
    }
}
