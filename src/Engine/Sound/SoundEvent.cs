namespace Vantor.Engine;

/// <summary>What happens when the game posts a name: sounds begin, and others end.</summary>
public sealed class SoundEvent
{
    /// <summary>One of these begins, chosen at random but not the same twice in a row.</summary>
    public string[] Play { get; init; } = [];

    /// <summary>Other choices while a state, or a switch of the object, has a value.</summary>
    public Dictionary<string, string[]> PlayBy { get; init; } = [];

    /// <summary>The state or switch that <see cref="PlayBy"/> asks.</summary>
    public string Group { get; init; } = "";

    /// <summary>Events whose sounds end.</summary>
    public string[] Stop { get; init; } = [];

    /// <summary>Only one piece of music plays; it has a volume of its own.</summary>
    public bool IsMusic { get; init; }

    public float Volume { get; init; } = 1;

    /// <summary>Seconds in which it comes, or those that it stops go.</summary>
    public float Fade { get; init; }

    /// <summary>How far from the listener its object is silent; 0 is heard everywhere.</summary>
    public float Distance { get; init; }

    /// <summary>How much quieter music gets while it sounds, from 0 to 1.</summary>
    public float Hushes { get; init; }

    /// <summary>How many of it sound together; the oldest makes room.</summary>
    public int Most { get; init; } = 4;
}
