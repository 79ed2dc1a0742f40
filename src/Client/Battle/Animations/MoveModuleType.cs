namespace Vantor.Battle.Animations;

/// <summary>How an actor walks. The numbers are those of the animation table.</summary>
public enum MoveModuleType
{
    Base,
}
