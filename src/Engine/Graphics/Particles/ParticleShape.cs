namespace Vantor.Engine;

/// <summary>What a particle without a mesh looks like.</summary>
public enum ParticleShape
{
    /// <summary>Soft to its edge.</summary>
    Glow,
    Disc,

    /// <summary>Four points.</summary>
    Star,
    Ring,
    Square,

    /// <summary>Round at the ends, for what is drawn out.</summary>
    Streak,
}
