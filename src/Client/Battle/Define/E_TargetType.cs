namespace Vantor.Battle.Define;

/// <summary>Where an entity of a battle, such as a missile, moves to.</summary>
public enum E_TargetType
{
    /// <summary>A point.</summary>
    Pos,
    /// <summary>Another entity.</summary>
    Entity,
    /// <summary>Several points, one after the other.</summary>
    LineSegment,
}
