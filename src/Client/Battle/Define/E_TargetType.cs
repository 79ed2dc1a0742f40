namespace Vantor.Battle.Define;

/// <summary>The target of a movement.</summary>
public enum E_TargetType
{
    Pos,
    Entity,
    /// <summary>Several points, one after the other.</summary>
    LineSegment,
}
