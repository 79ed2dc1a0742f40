namespace Vantor.Render;

/// <summary>What an effect consists of.</summary>
public enum EffectType
{
    Normal = 0,
    Particle = 1,
    Animation = 2,
}
