namespace Vantor.UI.Mgr;

/// <summary>
/// Shows layouts made for one size on screens of any other. A match of 0 follows the screen's width, 1 its height: a wide
/// screen shows more at the sides, a narrow one more above and below.
/// </summary>
public sealed class UICanvasScaler : Component
{
    public Vector2 ReferenceResolution = new(1280, 720);
    public float MatchWidthOrHeight = 1;

    /// <summary>Screens as narrow as this, or narrower, follow these two.</summary>
    public Vector2 MinResolution = new(1280, 720);
    public float MinMatchWidthOrHeight;

    private Vector2 _screen;

    /// <summary>The size of the interface in its own units.</summary>
    public Vector2 GetSize() => ((RectTransform)Transform).Rect.Size;

    public void ResetCanvalScale()
    {
        _screen = Screen.Size;
        var isNarrow = _screen.X / _screen.Y <= MinResolution.X / MinResolution.Y;
        GetComponent<Canvas>()!.ScaleFactor = isNarrow
            ? Canvas.FitScale(_screen, MinResolution, MinMatchWidthOrHeight)
            : Canvas.FitScale(_screen, ReferenceResolution, MatchWidthOrHeight);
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
