namespace Vantor.UI.Compents;

/// <summary>Makes an element fill the screen, except for the sides of a very wide screen. These sides can have rounded corners or a notch.</summary>
public sealed class SafeArea : Component
{
    /// <summary>Width that is kept free on each side, as a fraction of the screen.</summary>
    private const float _unsafeEdge = 0.033f;

    /// <summary>Width of a very wide screen, divided by its height.</summary>
    private const float _wideRatio = 2;

    private bool _isWide;

    protected override void Activated() => Fit();

    protected override void LateFrame() => Fit();

    /// <summary>Adapts the element to the shape of the screen.</summary>
    private void Fit()
    {
        var isWide = Screen.Width / Screen.Height >= _wideRatio;
        if (isWide != _isWide)
        {
            _isWide = isWide;
            var edge = isWide ? _unsafeEdge : 0;
            var transform = (RectTransform)Transform;
            (transform.AnchorMin, transform.AnchorMax) = (new(edge, 0), new(1 - edge, 1));
        }
    }
}
