namespace Vantor.Engine;

/// <summary>Shows the children only where the graphic on the same object is drawn. Touches elsewhere don't count.</summary>
public sealed class ShapeMask : Component
{
    [Saved] private bool _showsGraphic = true;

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

    internal ShapeScope Scope { get; } = new();

    private protected override void ActivityChanged() => Display.MarkChanged();
}
