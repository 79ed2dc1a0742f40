namespace Vantor.Engine;

/// <summary>Draws the transparent objects of its subtree together, as if they were one object.</summary>
public sealed class SortingGroup : Component
{
    public int SortingLayer;
    public int SortingOrder;

    /// <summary>Number of active groups. Most scenes have none, so the search for a group can be skipped.</summary>
    private static int _active;

    internal static SortingGroup? Of(Renderer renderer) => _active == 0 ? null : renderer.Owner.GetComponentInParent<SortingGroup>();

    internal static void Reset() => _active = 0;

    protected override void Activated() => _active++;

    protected override void Deactivated() => _active--;
}
