namespace Vantor.Battle.Animations;

/// <summary>How an entity walks. The values are those of the animation table.</summary>
public enum MoveModuleType
{
    Base,
}
