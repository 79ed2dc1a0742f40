namespace Vantor.Engine;

/// <summary>
/// Shows the children only where the graphic on the same object is opaque or, with <see cref="CutsHole"/>, only where it isn't.
/// Touches on hidden parts are ignored.
/// </summary>
[ForContent]
public sealed class ShapeMask : Component
{
    [Saved] private bool _showsGraphic = true;
    [Saved] private bool _cutsHole;

    /// <summary>Whether the masking graphic itself is visible.</summary>
    public bool ShowsGraphic
    {
        get => _showsGraphic;
        set
        {
            _showsGraphic = value;
            Display.MarkChanged();
        }
    }

    /// <summary>Whether the children are hidden where the graphic is opaque, for example to cut a hole into a dimmed screen.</summary>
    public bool CutsHole
    {
        get => _cutsHole;
        set
        {
            _cutsHole = value;
            Display.MarkChanged();
        }
    }

    /// <summary>Cuts the children to the shape when they are drawn.</summary>
    internal ShapeScope Scope { get; } = new();

    private protected override void ActiveChanged() => Display.MarkChanged();
}
