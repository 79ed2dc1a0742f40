namespace Vantor.Engine;

/// <summary>A synthesised sound: layers that play together.</summary>
public sealed class SoundRecipe
{
    public SoundLayer[] Layers { get; init; } = [];

    /// <summary>It goes on from its beginning without a gap; what still rings at the end rings on over the beginning.</summary>
    public bool Loop { get; init; }

    /// <summary>How loud an echo is, 0 to 0.9.</summary>
    public float Echo { get; init; }
}
