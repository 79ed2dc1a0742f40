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

    /// <summary>The samples of each sound that has been played.</summary>
    private readonly Dictionary<string, Lazy<Task<short[]>>> _samples = [];

    /// <summary>For each piece of music, the sample at which it was last stopped, and when.</summary>
    private readonly Dictionary<string, (int Position, double Time)> _endings = [];

    public Dictionary<string, SoundRecipe> Sounds { get; init; } = [];

    public Dictionary<string, SoundEvent> Events { get; init; } = [];

    public static SoundBank Read(string json) => JsonSerializer.Deserialize<SoundBank>(json, _format)!;

    /// <summary>Returns the samples of a sound. They are made in the background on first use.</summary>
    public Task<short[]> GetSamples(string sound)
    {
        if (!_samples.TryGetValue(sound, out var samples))
        {
            var recipe = Sounds[sound];
            _samples.Add(sound, samples = new Lazy<Task<short[]>>(() => Task.Run(() => MakeSamples(sound, recipe))));
        }
        return samples.Value;
    }

    /// <summary>Remembers where music has ended. The music continues there the next time, so that the player doesn't always hear its beginning.</summary>
    public void StorePosition(string music, int position) => _endings[music] = (position, Time.RealNow);

    /// <summary>Returns the position at which the music last ended, and forgets it. Returns 0 if none is stored.</summary>
    public int TakePosition(string music) => _endings.Remove(music, out var ending) ? ending.Position : 0;

    /// <summary>Frees the samples of music that ended before a time, because music needs the most memory. They are made again when needed.</summary>
    public void FreeMusicEndedBefore(double time)
    {
        foreach (var (music, ending) in _endings)
        {
            if (ending.Time < time)
            {
                _samples.Remove(music);
            }
        }
    }

    /// <summary>Returns the mistakes in a bank's text, each with its line.</summary>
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
        // PlayBy has the sounds that an event plays in certain states of the game.
        var missing =
            from soundEvent in bank.Events
            from sound in soundEvent.Value.Play.Concat(soundEvent.Value.PlayBy.Values.SelectMany(static sounds => sounds))
            where !bank.Sounds.ContainsKey(sound)
            select (Name: soundEvent.Key, Text: $"there is no sound {sound}");
        var failing = bank.Sounds.AsParallel()
            .Select(static sound => (Name: sound.Key, Text: GetRenderError(sound.Value)))
            .Where(static sound => sound.Text != "");
        return missing.Concat(failing).Select(mistake => (LineOf(mistake.Name), mistake.Text));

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

    /// <summary>Returns why a sound can't be made; empty if it can.</summary>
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
