namespace Vantor.Engine;

/// <summary>Hides the parts of the subtree that lie outside the element's rectangle, and ignores touches there.</summary>
[ForContent]
public sealed class RectMask : Component
{
    public RectMask() => Scope = new RectScope(this);

    /// <summary>Clips the subtree when it is drawn.</summary>
    internal RectScope Scope { get; }

    private protected override void ActiveChanged() => Display.MarkChanged();
}
