namespace Vantor.Engine;

/// <summary>What a layer of a sound is made of.</summary>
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
