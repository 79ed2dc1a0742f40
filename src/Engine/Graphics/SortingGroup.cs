namespace Vantor.Engine;

/// <summary>The transparent things of this subtree are drawn together, as if they were one.</summary>
public sealed class SortingGroup : Component
{
    public int SortingLayer;
    public int SortingOrder;

    /// <summary>Most scenes have none; nobody needs to look for one then.</summary>
    private static int _active;

    internal static SortingGroup? Of(Renderer renderer) => _active == 0 ? null : renderer.Owner.GetComponentInParent<SortingGroup>();

    internal static void Reset() => _active = 0;

    protected override void Activated() => _active++;

    protected override void Deactivated() => _active--;
}
