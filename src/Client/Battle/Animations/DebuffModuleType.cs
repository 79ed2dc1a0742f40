namespace Vantor.Battle.Animations;

/// <summary>How an entity moves while a debuff affects it, such as a stun. The values are those of the animation table.</summary>
public enum DebuffModuleType
{
    /// <summary>The entity plays the animation that the debuff names. So far, there is no other way.</summary>
    Base,
}
