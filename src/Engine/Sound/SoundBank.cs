using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vantor.Engine;

/// <summary>Events and the sounds that they play, from a JSON file.</summary>
internal sealed class SoundBank
{
    private static readonly JsonSerializerOptions _format = new()
    {
        PropertyNameCaseInsensitive = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters = { new JsonStringEnumConverter() },
    };

    private readonly Dictionary<string, Lazy<Task<short[]>>> _samples = [];
    private readonly Dictionary<string, (int Position, double Time)> _endings = [];

    public Dictionary<string, SoundRecipe> Sounds { get; init; } = [];

    public Dictionary<string, SoundEvent> Events { get; init; } = [];

    public static SoundBank Read(string json) => JsonSerializer.Deserialize<SoundBank>(json, _format)!;

    /// <summary>Returns the samples of a sound. They are made in the background on first use, with 16 bits to save half the memory.</summary>
    public Task<short[]> Samples(string sound)
    {
        if (!_samples.TryGetValue(sound, out var samples))
        {
            var recipe = Sounds[sound];
            _samples.Add(sound, samples = new Lazy<Task<short[]>>(() => Task.Run(() => MakeSamples(sound, recipe))));
        }
        return samples.Value;
    }

    /// <summary>Remembers where music has ended. It continues there the next time, so that the player doesn't always hear its beginning.</summary>
    public void Leave(string music, int position) => _endings[music] = (position, Time.RealNow);

    /// <summary>Returns the position where the music ended the last time, or 0.</summary>
    public int Return(string music) => _endings.Remove(music, out var ending) ? ending.Position : 0;

    /// <summary>Frees the samples of music that ended before a time, because music needs the most memory. They are made again when needed.</summary>
    public void ForgetLeftBefore(double time)
    {
        foreach (var (music, ending) in _endings)
        {
            if (ending.Time < time)
            {
                _samples.Remove(music);
            }
        }
    }

    /// <summary>Returns what would be silent in the game, with its line: events without their sounds, and sounds that can't be made.</summary>
    public static IEnumerable<(int Line, string Text)> FindMistakes(string json)
    {
        SoundBank bank;
        try
        {
            bank = Read(json);
        }
        catch (JsonException error)
        {
            return [((int)(error.LineNumber ?? 0) + 1, error.Message)];
        }
        var missing = bank.Events.SelectMany(static posted => posted.Value.Play.Concat(posted.Value.PlayBy.Values.SelectMany(static others => others)), static (posted, sound) => (posted.Key, Sound: sound))
            .Where(posted => !bank.Sounds.ContainsKey(posted.Sound)).Select(static posted => (posted.Key, $"there is no sound {posted.Sound}"));
        var unmade = bank.Sounds.AsParallel().Select(static sound => (sound.Key, Text: GetRenderError(sound.Value))).Where(static sound => sound.Text != "");
        return missing.Concat(unmade).Select(mistake => (LineOf(mistake.Item1), mistake.Item2));

        int LineOf(string name) => json.AsSpan(0, Math.Max(0, json.IndexOf($"\"{name}\"", StringComparison.Ordinal))).Count('\n') + 1;
    }

    /// <summary>Makes the samples of a sound. Failures are logged, because the player would only notice silence.</summary>
    private static short[] MakeSamples(string name, SoundRecipe recipe)
    {
        try
        {
            return Array.ConvertAll(Synthesiser.Render(recipe), static sample => (short)(sample * short.MaxValue));
        }
        catch (Exception error)
        {
            Log.Warning($"The sound {name} can't be made: {error.Message}");
            throw;
        }
    }

    private static string GetRenderError(SoundRecipe recipe)
    {
        try
        {
            Synthesiser.Render(recipe);
            return "";
        }
        catch (Exception error)
        {
            return error.Message;
        }
    }
}
