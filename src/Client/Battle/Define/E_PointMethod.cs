namespace Vantor.Battle.Define;

/// <summary>Where a flight along a curve ends, and what bends the curve.</summary>
public enum E_PointMethod
{
    /// <summary>Ends at an entity. The action contains the control points of the curve.</summary>
    Static_Entity = 1,
    /// <summary>Ends at an entity. The control points of the curve are random.</summary>
    Random = 2,
    /// <summary>Ends at a position. The action contains the control points of the curve.</summary>
    Static_Pos = 3,
}
