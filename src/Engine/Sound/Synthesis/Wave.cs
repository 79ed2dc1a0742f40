namespace Vantor.Engine;

/// <summary>The kind of wave that a layer of a sound consists of.</summary>
public enum Wave
{
    Sine,
    Triangle,
    Square,
    Saw,
    Noise,

    /// <summary>A plucked string.</summary>
    Pluck,

    /// <summary>Struck metal or glass.</summary>
    Bell,
}
