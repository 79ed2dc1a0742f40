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

    private readonly Dictionary<string, Lazy<Task<float[]>>> _samples = [];

    public Dictionary<string, SoundRecipe> Sounds { get; init; } = [];

    public Dictionary<string, SoundEvent> Events { get; init; } = [];

    public static SoundBank Read(string json) => JsonSerializer.Deserialize<SoundBank>(json, _format)!;

    /// <summary>Made at the first need, in the background.</summary>
    public Task<float[]> Samples(string sound)
    {
        if (!_samples.TryGetValue(sound, out var samples))
        {
            var recipe = Sounds[sound];
            _samples.Add(sound, samples = new Lazy<Task<float[]>>(() => Task.Run(() => Synthesiser.Render(recipe))));
        }
        return samples.Value;
    }
}
