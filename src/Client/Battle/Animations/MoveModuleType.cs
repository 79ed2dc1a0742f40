namespace Vantor.Battle.Animations;

/// <summary>How an entity walks. The values are those of the animation table.</summary>
public enum MoveModuleType
{
    /// <summary>The entity walks as fast as it moves. So far, there is no other way.</summary>
    Base,
}
