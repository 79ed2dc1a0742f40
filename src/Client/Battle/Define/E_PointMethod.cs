namespace Vantor.Battle.Define;

/// <summary>How the end of a curve, and its bend, are found.</summary>
public enum E_PointMethod
{
    /// <summary>The end is where someone is.</summary>
    Static_Entity = 1,
    /// <summary>The same, and the bend is different each time.</summary>
    Random = 2,
    /// <summary>The end is given.</summary>
    Static_Pos = 3,
}
