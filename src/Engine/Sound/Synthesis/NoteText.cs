using System.Globalization;
using System.Text.RegularExpressions;

namespace Vantor.Engine;

/// <summary>
/// Reads melodies as text. "C4", "F#5" and "Bb3" are notes, "C4+E4+G4" is a chord, "x" is the pitch of the sound layer that
/// plays the melody, and "." is a rest. A length other than 1 follows after a colon. "(C4 E4)*3" repeats notes; "|" has no effect.
/// </summary>
internal static partial class NoteText
{
    /// <summary>Returns the frequency of each note (0 for the layer's own pitch), and its start and length in beats.</summary>
    /// <param name="beats">The length of the whole melody.</param>
    public static List<(float Hz, float Start, float Length)> Read(string text, out float beats)
    {
        for (var repeat = RepeatPattern().Match(text); repeat.Success; repeat = RepeatPattern().Match(text))
        {
            var times = int.Parse(repeat.Groups[2].ValueSpan, CultureInfo.InvariantCulture);
            text = $"{text[..repeat.Index]} {string.Join(' ', Enumerable.Repeat(repeat.Groups[1].Value, times))} {text[(repeat.Index + repeat.Length)..]}";
        }
        var notes = new List<(float Hz, float Start, float Length)>();
        beats = 0;
        foreach (var word in text.Split([' ', '|', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = word.Split(':');
            var length = parts.Length > 1 ? float.Parse(parts[1], CultureInfo.InvariantCulture) : 1;
            foreach (var note in parts[0] == "." ? [] : parts[0].Split('+'))
            {
                notes.Add((note == "x" ? 0 : Frequency(note), beats, length));
            }
            beats += length;
        }
        return notes;
    }

    private static float Frequency(string note)
    {
        var match = NotePattern().Match(note);
        if (!match.Success)
        {
            throw new FormatException($"\"{note}\" isn't a note.");
        }
        // In this text, the position of each letter is its number of half tones above C.
        var halfTones = "C D EF G A B".IndexOf(match.Groups[1].Value[0]) + (match.Groups[2].Value switch { "#" => 1, "b" => -1, _ => 0 });
        var octave = int.Parse(match.Groups[3].ValueSpan, CultureInfo.InvariantCulture);
        return 440 * MathF.Pow(2, (halfTones - 9 + ((octave - 4) * 12)) / 12f); // A4 has 440 Hz, and is 9 half tones above C4
    }

    [GeneratedRegex(@"\(([^()]*)\)\*(\d+)")]
    private static partial Regex RepeatPattern();

    [GeneratedRegex("^([A-G])([#b]?)([0-8])$")]
    private static partial Regex NotePattern();
}
