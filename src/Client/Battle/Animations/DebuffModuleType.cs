namespace Vantor.Battle.Animations;

/// <summary>How an entity suffers from debuffs. The values are those of the animation table.</summary>
public enum DebuffModuleType
{
    Base,
}
