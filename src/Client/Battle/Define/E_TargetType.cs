namespace Vantor.Battle.Define;

/// <summary>Where something goes.</summary>
public enum E_TargetType
{
    Pos,
    Entity,
    /// <summary>Along several points.</summary>
    LineSegment,
}
