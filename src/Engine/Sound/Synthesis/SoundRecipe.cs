namespace Vantor.Engine;

/// <summary>A synthesised sound, made of layers that play together.</summary>
public sealed class SoundRecipe
{
    public SoundLayer[] Layers { get; init; } = [];

    /// <summary>Whether the sound repeats without a gap. Notes that still ring at its end are mixed into its beginning.</summary>
    public bool Loop { get; init; }

    /// <summary>Volume of the echo, 0 to 0.9.</summary>
    public float Echo { get; init; }
}
