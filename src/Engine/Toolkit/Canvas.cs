namespace Vantor.Engine;

/// <summary>
/// A layer of the interface. The uppermost canvas fills the screen; one below another canvas only changes the order when
/// <see cref="OverrideSorting"/> is on. Inside a canvas a parent is drawn under its children, later siblings on top.
/// </summary>
public sealed class Canvas : Component
{
    [Saved] private float _scaleFactor = 1;
    [Saved] private int _sortingOrder;
    [Saved] private bool _overrideSorting;

    /// <summary>Screen points to one unit of the canvas, see <see cref="FitScale"/>.</summary>
    public float ScaleFactor { get => _scaleFactor; set => _scaleFactor = value; }

    /// <summary>Higher is drawn later and touched first.</summary>
    public int SortingOrder { get => _sortingOrder; set => _sortingOrder = value; }

    /// <summary>A canvas below another one has an order of its own.</summary>
    public bool OverrideSorting { get => _overrideSorting; set => _overrideSorting = value; }

    /// <summary>
    /// The scale factor that shows a layout made for <paramref name="reference"/> on a screen of another size:
    /// <paramref name="match"/> 0 follows the width, 1 the height.
    /// </summary>
    public static float FitScale(Vector2 screen, Vector2 reference, float match) =>
        MathF.Pow(screen.X / reference.X, 1 - match) * MathF.Pow(screen.Y / reference.Y, match);
}
