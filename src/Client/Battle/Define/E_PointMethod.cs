namespace Vantor.Battle.Define;

/// <summary>How a behaviour moves an object, such as a missile, along a curve.</summary>
public enum E_PointMethod
{
    /// <summary>The curve ends at an entity. Its control points are given.</summary>
    Static_Entity = 1,
    /// <summary>The curve ends at an entity. Its control points are random.</summary>
    Random = 2,
    /// <summary>The curve ends at a position. Its control points are given.</summary>
    Static_Pos = 3,
}
