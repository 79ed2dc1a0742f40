namespace Vantor.UI.World;

/// <summary>A part of the interface. Markers of the world map are moved away from this part.</summary>
[ForContent]
public sealed class BoundaryComponet : Component
{
    /// <summary>Width of the border that is also kept free on each side, in screen points.</summary>
    public float _border = 30;

    /// <summary>The axis along which markers, such as the arrow to the player's island, are moved away from this part.</summary>
    public LineDir checkDir = LineDir.Vertical;

    /// <summary>The area that this part covers, out of which markers are moved; null until this component is first active.</summary>
    public Comp_BoundaryRect? CoveredArea { get; private set; }

    protected override void Activated() => BoundaryMgr.singleton.AddBoundary(CoveredArea ??= new Comp_BoundaryRect((RectTransform)Transform, _border, checkDir));

    protected override void Deactivated() => BoundaryMgr.singleton.RemoveBoundary(CoveredArea!);
}
