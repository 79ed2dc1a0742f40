using System.Text.Json;
using Vantor.Engine;

namespace Vantor.LocalServices;

/// <summary>
/// Keeps each player in a file of their own, and what belongs to all in others. A file is replaced whole or not at all, and the one
/// before stays beside it: whoever finds a file damaged goes back to that. What a full disk doesn't take is kept in memory until it does.
/// </summary>
internal sealed class PlayerStore(string folder, Action<string> log)
{
    private const string _player = "player-";
    private const string _ending = ".json";
    private const string _earlier = ".earlier";

    private static readonly JsonSerializerOptions _options = new() { WriteIndented = true, Converters = { new ProtobufJson() } };

    private readonly Dictionary<string, byte[]> _saved = [];
    private readonly Dictionary<string, byte[]> _waiting = [];
    private readonly List<int> _untold = [];
    private Action<int>? _troubled;
    private bool _hasAskedForRoom;

    /// <summary>Something that the players should know at once, by the number of its text. Whoever comes first hears what has been before.</summary>
    public event Action<int> Troubled
    {
        add
        {
            _troubled += value;
            _untold.ForEach(value);
            _untold.Clear();
        }
        remove => _troubled -= value;
    }

    /// <summary>All who are kept here, the one who played last first.</summary>
    public IEnumerable<ulong> Players => Directory.GetFiles(folder, $"{_player}*{_ending}")
        .OrderByDescending(File.GetLastWriteTimeUtc)
        .Select(static file => ulong.TryParse(Path.GetFileNameWithoutExtension(file)[_player.Length..], out var user) ? user : 0)
        .Where(static user => user != 0);

    /// <summary>The player as saved, or null.</summary>
    public PlayerState? Find(ulong user) => Load<PlayerState>(NameOf(user), player => player.Role.UserId == user);

    /// <summary>Writes the player's file if anything has changed.</summary>
    /// <returns>What the player has can't be lost any more.</returns>
    public bool Save(PlayerState player) => Keep(NameOf(player.Role.UserId), player);

    /// <summary>What is kept under a name, or null.</summary>
    /// <param name="isWhole">Whether it makes sense. It may stumble over what is missing.</param>
    public T? Load<T>(string name, Predicate<T>? isWhole = null) where T : class
    {
        if (_waiting.TryGetValue(name, out var text))
        {
            return JsonSerializer.Deserialize<T>(text, _options);
        }
        const int goesBack = 698001;
        const int isLost = 698002;
        var file = FileOf(name);
        if (Read(file, isWhole) is { } kept)
        {
            return kept;
        }
        var isDamaged = File.Exists(file);
        if (isDamaged)
        {
            File.Move(file, $"{file}.unreadable", true);
        }
        var earlier = Read(file + _earlier, isWhole);
        if (isDamaged || earlier != null)
        {
            Tell(earlier != null ? goesBack : isLost);
        }
        return earlier;
    }

    /// <summary>Keeps something that isn't one player's.</summary>
    /// <returns>It is written.</returns>
    public bool Keep<T>(string name, T value)
    {
        var text = JsonSerializer.SerializeToUtf8Bytes(value, _options);
        if (!_saved.TryGetValue(name, out var saved) || !saved.AsSpan().SequenceEqual(text))
        {
            return Write(name, text);
        }
        _waiting.Remove(name); // all is as it was before the disk was full
        return true;
    }

    /// <summary>Writes what could not be written before.</summary>
    /// <returns>Nothing is left.</returns>
    public bool CatchUp()
    {
        foreach (var (name, text) in _waiting.ToArray())
        {
            if (!Write(name, text))
            {
                return false;
            }
        }
        _hasAskedForRoom = false;
        return true;
    }

    /// <summary>Tells the players why they have to wait, once until they can go on.</summary>
    /// <param name="isAgain">Something else has to wait.</param>
    public void AskForRoom(bool isAgain = false)
    {
        const int hasNoRoom = 698000;
        if (!_hasAskedForRoom || isAgain)
        {
            _hasAskedForRoom = true;
            Tell(hasNoRoom);
        }
    }

    /// <summary>One of the files that come with the servers.</summary>
    public static T Read<T>(string name)
    {
        using var file = typeof(PlayerStore).Assembly.GetManifestResourceStream(name)!;
        return JsonSerializer.Deserialize<T>(file, _options)!;
    }

    private void Tell(int text)
    {
        if (_troubled != null)
        {
            _troubled(text);
        }
        else if (!_untold.Contains(text))
        {
            _untold.Add(text);
        }
    }

    private static string NameOf(ulong user) => $"{_player}{user}";

    private string FileOf(string name) => Path.Combine(folder, name + _ending);

    /// <summary>Null if there is no such file, or it is damaged.</summary>
    private T? Read<T>(string file, Predicate<T>? isWhole) where T : class
    {
        if (!File.Exists(file))
        {
            return null;
        }
        try
        {
            if (JsonSerializer.Deserialize<T>(File.ReadAllText(file), _options) is { } value && isWhole?.Invoke(value) != false)
            {
                return value;
            }
            log($"{file} makes no sense");
        }
        catch (Exception error) when (error is not (IOException or UnauthorizedAccessException))
        {
            log($"{file} can't be read: {error.Message}");
        }
        return null;
    }

    private bool Write(string name, byte[] text)
    {
        try
        {
            SafeFile.Write(FileOf(name), text, FileOf(name) + _earlier);
            _saved[name] = text;
            _waiting.Remove(name);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (_waiting.Count == 0)
            {
                log($"{name} can't be saved: {error.Message}");
            }
            _waiting[name] = text;
            return false;
        }
    }
}
