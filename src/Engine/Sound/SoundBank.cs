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
    private readonly Dictionary<string, (int Place, double Time)> _left = [];

    public Dictionary<string, SoundRecipe> Sounds { get; init; } = [];

    public Dictionary<string, SoundEvent> Events { get; init; } = [];

    public static SoundBank Read(string json) => JsonSerializer.Deserialize<SoundBank>(json, _format)!;

    /// <summary>Made at the first need, in the background. 16 bits each take half the room of what the synthesiser makes.</summary>
    public Task<short[]> Samples(string sound)
    {
        if (!_samples.TryGetValue(sound, out var samples))
        {
            var recipe = Sounds[sound];
            _samples.Add(sound, samples = new Lazy<Task<short[]>>(() => Task.Run(() => Make(sound, recipe))));
        }
        return samples.Value;
    }

    /// <summary>Music has ended, and will go on here: nobody wants to hear its first bars alone.</summary>
    public void Leave(string music, int place) => _left[music] = (place, Time.RealNow);

    /// <returns>The place where it was left.</returns>
    public int Return(string music) => _left.Remove(music, out var left) ? left.Place : 0;

    /// <summary>Music is by far the largest: what was left so long ago is made anew when it comes back.</summary>
    public void ForgetLeftBefore(double time)
    {
        foreach (var (music, left) in _left)
        {
            if (left.Time < time)
            {
                _samples.Remove(music);
            }
        }
    }

    /// <summary>What would be silent in the game, each with its line: events without their sounds, and sounds that can't be made.</summary>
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
        var unmade = bank.Sounds.AsParallel().Select(static sound => (sound.Key, Text: WhyNot(sound.Value))).Where(static sound => sound.Text != "");
        return missing.Concat(unmade).Select(mistake => (LineOf(mistake.Item1), mistake.Item2));

        int LineOf(string name) => json.AsSpan(0, Math.Max(0, json.IndexOf($"\"{name}\"", StringComparison.Ordinal))).Count('\n') + 1;
    }

    /// <summary>The player hears nothing, so the log has to tell it.</summary>
    private static short[] Make(string name, SoundRecipe recipe)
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

    private static string WhyNot(SoundRecipe recipe)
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
