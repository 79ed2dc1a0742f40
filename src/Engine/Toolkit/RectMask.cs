namespace Vantor.Engine;

/// <summary>Hides what of the subtree lies outside the element's rectangle. Touches outside don't count.</summary>
public sealed class RectMask : Component
{
    public RectMask() => Scope = new RectScope(this);

    internal RectScope Scope { get; }

    private protected override void ActivityChanged() => Display.MarkChanged();
}
