namespace Vantor.Engine;

/// <summary>A synthesised sound, made of layers that play together.</summary>
public sealed class SoundRecipe
{
    public SoundLayer[] Layers { get; init; } = [];

    /// <summary>Whether the sound repeats without a gap. Notes that still ring at its end are mixed into its beginning.</summary>
    public bool Loop { get; init; }

    /// <summary>Volume of the echo: 0 for none, 1 for 60% of the sound's own volume.</summary>
    public float Echo { get; init; }
}
