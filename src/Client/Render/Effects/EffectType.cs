namespace Vantor.Render;

/// <summary>What an effect consists of.</summary>
public enum EffectType
{
    /// <summary>Neither particles nor an animation.</summary>
    Normal = 0,
    Particle = 1,
    Animation = 2,
}
