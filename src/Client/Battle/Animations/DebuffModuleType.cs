namespace Vantor.Battle.Animations;

/// <summary>How an entity moves while a harmful buff affects it, such as a stun. The values are those of the animation table.</summary>
public enum DebuffModuleType
{
    /// <summary>The entity plays the animation that the buff names. So far, there is no other way.</summary>
    Base,
}
