namespace Vantor.Battle.Animations;

/// <summary>How the walking animation of an entity is played. The animation table has a column for this, which isn't read yet.</summary>
public enum MoveModuleType
{
    /// <summary>The animation runs faster if the entity moves faster. There is no other kind yet.</summary>
    Base,
}
