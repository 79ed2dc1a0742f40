namespace Vantor.Battle.Animations;

/// <summary>How an actor suffers. The numbers are those of the animation table.</summary>
public enum DebuffModuleType
{
    Base,
}
