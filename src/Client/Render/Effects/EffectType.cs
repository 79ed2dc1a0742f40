namespace Vantor.Render;

/// <summary>What an effect consists of.</summary>
public enum EffectType
{
    /// <summary>No particles. Effects with only an animation have this type, too.</summary>
    Normal = 0,
    Particle = 1,

    /// <summary>No effect has this type yet.</summary>
    Animation = 2,
}
