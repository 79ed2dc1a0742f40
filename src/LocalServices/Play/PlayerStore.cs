using System.Text.Json;
using Vantor.Engine;

namespace Vantor.LocalServices;

/// <summary>
/// Keeps each player in a file of their own, and what belongs to all in others. A file is replaced whole or not at all, so a crash while writing leaves the
/// last good state.
/// </summary>
internal sealed class PlayerStore(string folder, Action<string> log)
{
    private static readonly JsonSerializerOptions _options = new() { WriteIndented = true, Converters = { new ProtobufJson() } };

    private readonly Dictionary<string, byte[]> _saved = [];

    /// <summary>The player as saved, or null.</summary>
    public PlayerState? Find(ulong user) => Load<PlayerState>(NameOf(user));

    /// <summary>Writes the player's file if anything has changed.</summary>
    /// <returns>What the player has can't be lost any more.</returns>
    public bool Save(PlayerState player) => Keep(NameOf(player.Role.UserId), player);

    /// <summary>What is kept under a name, or null.</summary>
    public T? Load<T>(string name) where T : class
    {
        var file = FileOf(name);
        if (File.Exists(file))
        {
            try
            {
                return JsonSerializer.Deserialize<T>(File.ReadAllText(file), _options)!;
            }
            catch (Exception error) when (error is JsonException or Google.Protobuf.InvalidProtocolBufferException or InvalidOperationException)
            {
                log($"{file} can't be read and is set aside: {error.Message}");
                File.Move(file, $"{file}.unreadable", true);
            }
        }
        return null;
    }

    /// <summary>Keeps something that isn't one player's. If it can't be written, the next time tries again.</summary>
    /// <returns>It is written.</returns>
    public bool Keep<T>(string name, T value)
    {
        var text = JsonSerializer.SerializeToUtf8Bytes(value, _options);
        if (_saved.TryGetValue(name, out var saved) && saved.AsSpan().SequenceEqual(text))
        {
            return true;
        }
        try
        {
            SafeFile.Write(FileOf(name), text);
            _saved[name] = text;
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            log($"{name} could not be saved: {error.Message}");
            return false;
        }
    }

    /// <summary>One of the files that come with the servers.</summary>
    public static T Read<T>(string name)
    {
        using var file = typeof(PlayerStore).Assembly.GetManifestResourceStream(name)!;
        return JsonSerializer.Deserialize<T>(file, _options)!;
    }

    private static string NameOf(ulong user) => $"player-{user}";

    private string FileOf(string name) => Path.Combine(folder, $"{name}.json");
}
