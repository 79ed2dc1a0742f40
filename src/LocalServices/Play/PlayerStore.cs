using System.Text.Json;
using Vantor.Engine;

namespace Vantor.LocalServices;

/// <summary>
/// Keeps each player in a file of their own. A file is replaced whole or not at all, so a crash while writing leaves the
/// last good state.
/// </summary>
internal sealed class PlayerStore(string folder, Action<string> log)
{
    private static readonly JsonSerializerOptions _options = new() { WriteIndented = true, Converters = { new ProtobufJson() } };

    private readonly Dictionary<ulong, byte[]> _saved = [];

    /// <summary>The player as saved, or null.</summary>
    public PlayerState? Find(ulong user)
    {
        var file = FileOf(user);
        if (File.Exists(file))
        {
            try
            {
                return JsonSerializer.Deserialize<PlayerState>(File.ReadAllText(file), _options)!;
            }
            catch (Exception error) when (error is JsonException or Google.Protobuf.InvalidProtocolBufferException or InvalidOperationException)
            {
                log($"{file} can't be read and is set aside: {error.Message}");
                File.Move(file, $"{file}.unreadable", true);
            }
        }
        return null;
    }

    /// <summary>One of the files that come with the servers.</summary>
    public static T Read<T>(string name)
    {
        using var file = typeof(PlayerStore).Assembly.GetManifestResourceStream(name)!;
        return JsonSerializer.Deserialize<T>(file, _options)!;
    }

    /// <summary>Writes the player's file if anything has changed. If that fails, the next save tries again.</summary>
    /// <returns>What the player has can't be lost any more.</returns>
    public bool Save(PlayerState player)
    {
        var user = player.Role.UserId;
        var text = JsonSerializer.SerializeToUtf8Bytes(player, _options);
        if (_saved.TryGetValue(user, out var saved) && saved.AsSpan().SequenceEqual(text))
        {
            return true;
        }
        try
        {
            SafeFile.Write(FileOf(user), text);
            _saved[user] = text;
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            log($"player {user} could not be saved: {error.Message}");
            return false;
        }
    }

    private string FileOf(ulong user) => Path.Combine(folder, $"player-{user}.json");
}
