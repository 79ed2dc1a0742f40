using System.Text.Json.Serialization;

namespace Vantor.Engine;

/// <summary>What happens when the game posts an event: which sounds start, and which stop.</summary>
public sealed class SoundEvent
{
    /// <summary>The sounds to choose from. One is chosen at random, but not the same twice in a row.</summary>
    public string[] Play { get; init; } = [];

    /// <summary>Sounds that replace <see cref="Play"/>, keyed by the value of a state of the game. <see cref="Group"/> names this state.</summary>
    public Dictionary<string, string[]> PlayBy { get; init; } = [];

    /// <summary>
    /// Name of the state that chooses from <see cref="PlayBy"/>. The game sets this state with <see cref="Sounds.SetState"/> or, for
    /// a single object, with <see cref="Sounds.SetSwitch"/>.
    /// </summary>
    public string Group { get; init; } = "";

    /// <summary>Events whose sounds are stopped.</summary>
    public string[] Stop { get; init; } = [];

    /// <summary>Whether this is music. Only one piece of music plays at a time, and it has its own volume setting.</summary>
    public bool IsMusic { get; init; }

    /// <summary>Factor for the volume of the event's sounds. Without it, all sounds would be equally loud.</summary>
    public float Volume { get; init; } = 1;

    /// <summary>Seconds in which the new sound fades in and the stopped sounds fade out.</summary>
    public float Fade { get; init; }

    /// <summary>Distance from the listener at which the sound can't be heard any more; 0 if it is heard everywhere.</summary>
    public float Distance { get; init; }

    /// <summary>How much quieter music gets while the sound plays: 0 for not at all, 1 for silent.</summary>
    [JsonPropertyName("hushes")]
    public float MusicReduction { get; init; }

    /// <summary>Maximum number of sounds of this event at a time. A further one stops the oldest.</summary>
    public int Most { get; init; } = 4;
}
