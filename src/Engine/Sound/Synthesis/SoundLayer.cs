namespace Vantor.Engine;

/// <summary>An instrument of a synthesised sound, with the notes that it plays. Times are in seconds.</summary>
public sealed class SoundLayer
{
    public Wave Wave { get; init; }

    /// <summary>
    /// The notes, such as "C4 E4+G4:2 . (x x:0.5)*4". "x" has the pitch <see cref="Hz"/>, "." is a rest, and "+" joins notes to a
    /// chord. ":2" is a length, "*4" a number of repetitions.
    /// </summary>
    public string Notes { get; init; } = "x";

    /// <summary>Seconds that a note of length 1 lasts.</summary>
    public float Beat { get; init; } = 0.25f;

    /// <summary>Frequency of the note "x"; has no effect on noise.</summary>
    public float Hz { get; init; } = 440;

    /// <summary>Volume relative to the other layers of the sound.</summary>
    public float Volume { get; init; } = 0.5f;

    /// <summary>Position between left (-1) and right (1).</summary>
    public float Pan { get; init; }

    /// <summary>Time in which a note fades in.</summary>
    public float Attack { get; init; } = 0.003f;

    /// <summary>Time from the beginning of a note until it has faded to about a third of its volume.</summary>
    public float Decay { get; init; } = 0.15f;

    /// <summary>Volume that a note keeps until its length is over, 0 to 1.</summary>
    public float Hold { get; init; }

    /// <summary>Number of octaves by which a note's pitch changes while it lasts. For noise, <see cref="Muffle"/> changes instead. Has no effect on plucked strings.</summary>
    public float Slide { get; init; }

    /// <summary>Number of half tones by which the pitch swings, five times a second. Has no effect on plucked strings.</summary>
    public float Vibrato { get; init; }

    /// <summary>Frequency above which the sound is muffled; 0 for no muffling.</summary>
    public float Muffle { get; init; }

    /// <summary>For bells: frequency of the overtones, as a multiple of the note's frequency. Whole numbers sound in tune, others metallic.</summary>
    public float Ratio { get; init; } = 3.51f;

    /// <summary>For bells: strength of these overtones when the bell is struck; 0 for a plain tone.</summary>
    public float Brightness { get; init; } = 2.5f;

    /// <summary>Time before the layer begins.</summary>
    public float Delay { get; init; }
}
