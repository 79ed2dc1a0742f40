namespace Vantor.Engine;

/// <summary>
/// Shows the children only where the graphic on the same object is drawn, or only where it isn't: a dimmed screen with a
/// hole. Touches elsewhere don't count.
/// </summary>
public sealed class ShapeMask : Component
{
    [Saved] private bool _showsGraphic = true;
    [Saved] private bool _cutsHole;

    /// <summary>The masking graphic itself is seen too.</summary>
    public bool ShowsGraphic
    {
        get => _showsGraphic;
        set
        {
            _showsGraphic = value;
            Display.MarkChanged();
        }
    }

    /// <summary>The graphic is where the children aren't seen.</summary>
    public bool CutsHole
    {
        get => _cutsHole;
        set
        {
            _cutsHole = value;
            Display.MarkChanged();
        }
    }

    internal ShapeScope Scope { get; } = new();

    private protected override void ActivityChanged() => Display.MarkChanged();
}
