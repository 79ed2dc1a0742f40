namespace Vantor.UI.World;

/// <summary>On a part of the interface that markers of the world map must not hide under.</summary>
public sealed class BoundaryComponet : Component
{
    /// <summary>Screen points on each side that stay free, too.</summary>
    public float _border = 30;

    public LineDir checkDir = LineDir.Vertical;

    /// <summary>Null until it is first seen.</summary>
    public Comp_BoundaryRect? Covered { get; private set; }

    protected override void Activated() => BoundaryMgr.singleton.AddBoundary(Covered ??= new Comp_BoundaryRect((RectTransform)Transform, _border, checkDir));

    protected override void Deactivated() => BoundaryMgr.singleton.RemoveBoundary(Covered!);
}
