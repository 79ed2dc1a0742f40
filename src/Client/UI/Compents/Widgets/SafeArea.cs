namespace Vantor.UI.Compents;

/// <summary>Keeps what fills the screen off the sides of a very wide one, which may round them off or notch them.</summary>
public sealed class SafeArea : Component
{
    private const float _unsafeEdge = 0.033f;

    private bool _isWide;

    protected override void Activated() => Fit();

    protected override void LateFrame() => Fit();

    /// <summary>A window can get another shape at any time.</summary>
    private void Fit()
    {
        var isWide = Screen.Width / Screen.Height >= 2;
        if (isWide != _isWide)
        {
            _isWide = isWide;
            var edge = isWide ? _unsafeEdge : 0;
            var place = (RectTransform)Transform;
            (place.AnchorMin, place.AnchorMax) = (new(edge, 0), new(1 - edge, 1));
        }
    }
}
