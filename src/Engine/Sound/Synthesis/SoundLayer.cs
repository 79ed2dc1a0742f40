namespace Vantor.Engine;

/// <summary>One instrument of a synthesised sound and what it plays. Times are seconds.</summary>
public sealed class SoundLayer
{
    public Wave Wave { get; init; }

    /// <summary>What <see cref="NoteText"/> understands, such as "C4 E4+G4:2 . (x x:0.5)*4".</summary>
    public string Notes { get; init; } = "x";

    /// <summary>How long a note of length 1 lasts.</summary>
    public float Beat { get; init; } = 0.25f;

    /// <summary>The pitch of the note "x"; for noise it has no meaning.</summary>
    public float Hz { get; init; } = 440;

    /// <summary>Compared with the sound's other layers.</summary>
    public float Volume { get; init; } = 0.5f;

    /// <summary>-1 left, 1 right.</summary>
    public float Pan { get; init; }

    public float Attack { get; init; } = 0.003f;

    /// <summary>Until a note is down to a third.</summary>
    public float Decay { get; init; } = 0.15f;

    /// <summary>How loud a note stays until its length is over, 0 to 1.</summary>
    public float Hold { get; init; }

    /// <summary>Octaves by which a note's pitch, or the brightness of noise, moves while it lasts.</summary>
    public float Slide { get; init; }

    /// <summary>Half tones by which the pitch swings, five times a second.</summary>
    public float Vibrato { get; init; }

    /// <summary>What is above this frequency is muffled; 0 lets all through.</summary>
    public float Muffle { get; init; }

    /// <summary>Of a bell: how far above its note lies what makes it ring. Whole numbers are in tune, others sound of metal.</summary>
    public float Ratio { get; init; } = 3.51f;

    /// <summary>Of a bell: how much of that is heard when it is struck. 0 is a plain tone.</summary>
    public float Brightness { get; init; } = 2.5f;

    /// <summary>Seconds before the layer begins.</summary>
    public float Delay { get; init; }
}
