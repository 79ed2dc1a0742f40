namespace Vantor.Engine;

/// <summary>What a particle without a mesh looks like.</summary>
public enum ParticleShape
{
    /// <summary>A disc that gets fainter towards its edge.</summary>
    Glow,
    Disc,

    /// <summary>A star with four points.</summary>
    Star,
    Ring,
    Square,

    /// <summary>A square that gets fainter towards its edges. Narrow or stretched particles look like lines.</summary>
    Streak,
}
