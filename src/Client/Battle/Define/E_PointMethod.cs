namespace Vantor.Battle.Define;

/// <summary>How the end and the bend of a curve are determined.</summary>
public enum E_PointMethod
{
    /// <summary>The curve ends at an entity.</summary>
    Static_Entity = 1,
    /// <summary>The curve ends at an entity, and its bend is random.</summary>
    Random = 2,
    /// <summary>The curve ends at a given point.</summary>
    Static_Pos = 3,
}
