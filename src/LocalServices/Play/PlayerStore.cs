using System.Collections;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Vantor.Engine;

namespace Vantor.LocalServices;

/// <summary>
/// Keeps each player in a file of their own, and what belongs to all in others. What changes together is written together: into one
/// journal first, which the next start finishes if there was a sudden end. A file is replaced whole or not at all, and the one before
/// stays beside it: whoever finds a file damaged goes back to that. What a full disk doesn't take is kept in memory until it does.
/// </summary>
internal sealed class PlayerStore
{
    private const string _player = "player-";
    private const string _ending = ".json";
    private const string _earlier = ".earlier";
    private const int _goesBack = 698001;

    private static readonly JsonSerializerOptions _options = new()
    {
        WriteIndented = true,
        Converters = { new ProtobufJson() },
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { RefuseGaps } },
    };

    private readonly string _folder;
    private readonly Action<string> _log;

    /// <summary>Since the last commit, as it is: more may change about it until the next one.</summary>
    private readonly Dictionary<string, object> _changed = [];

    /// <summary>Those among them whose trouble has been told.</summary>
    private readonly HashSet<string> _unwritable = [];

    /// <summary>The texts of files that aren't written yet.</summary>
    private readonly Dictionary<string, byte[]> _waiting = [];
    private readonly Dictionary<string, byte[]> _saved = [];
    private readonly List<int> _untold = [];
    private Action<int>? _troubled;
    private bool _hasAskedForRoom;
    private bool _isRefused;

    /// <summary>There is a journal. Until it is gone, only another one may follow it: it would undo what is written by itself.</summary>
    private bool _hasJournal;

    /// <summary>Something that waits is nowhere on the disk.</summary>
    private bool _isBehind;

    public PlayerStore(string folder, Action<string> log)
    {
        _folder = folder;
        _log = log;
        FinishJournal();
    }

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
    public IEnumerable<ulong> Players => Directory.GetFiles(_folder, $"{_player}*{_ending}")
        .OrderByDescending(File.GetLastWriteTimeUtc)
        .Select(static file => ulong.TryParse(Path.GetFileNameWithoutExtension(file)[_player.Length..], out var user) ? user : 0)
        .Where(static user => user != 0);

    private string Journal => FileOf("journal");

    /// <summary>The player as kept, or null.</summary>
    public PlayerState? Find(ulong user) => Load<PlayerState>(NameOf(user), player => player.Role.UserId == user);

    /// <summary>To be called whenever something has changed about the player.</summary>
    public void Keep(PlayerState player) => Keep(NameOf(player.Role.UserId), player);

    /// <summary>Keeps something that isn't one player's. It is written with the next commit, as it is by then.</summary>
    public void Keep(string name, object value) => _changed[name] = value;

    /// <summary>What is kept under a name, or null.</summary>
    /// <param name="isWhole">Whether it makes sense. It may stumble over what is missing.</param>
    public T? Load<T>(string name, Predicate<T>? isWhole = null) where T : class
    {
        const int isLost = 698002;
        if (_changed.TryGetValue(name, out var changed))
        {
            return (T)changed;
        }
        if (_waiting.TryGetValue(name, out var text))
        {
            return JsonSerializer.Deserialize<T>(text, _options);
        }
        var file = FileOf(name);
        if (Read(file, isWhole) is { } kept)
        {
            return kept;
        }
        var isDamaged = File.Exists(file);
        var earlier = Read(file + _earlier, isWhole);
        if (isDamaged && earlier == null && IsClosed(file))
        {
            const int isClosed = 698006;
            Tell(isClosed);
            throw new UnauthorizedAccessException($"{file} is closed to this user"); // nobody begins anew because of that
        }
        if (isDamaged)
        {
            SetAside(file);
        }
        if (isDamaged || earlier != null)
        {
            Tell(earlier != null ? _goesBack : isLost);
        }
        if (earlier != null)
        {
            Keep(name, earlier); // so that there are two copies again
        }
        return earlier;
    }

    /// <summary>Writes all that has changed, and what could not be written before. A sudden end leaves either all of it or nothing.</summary>
    /// <returns>It can't be lost any more.</returns>
    public bool Commit()
    {
        foreach (var (name, value) in _changed)
        {
            if (Write(name, value) is { } text)
            {
                _changed.Remove(name);
                Await(name, text);
            }
        }
        try
        {
            if (_isBehind && (_hasJournal || _waiting.Count > 1))
            {
                SafeFile.Write(Journal, WholeText.Seal(WriteJournal()));
                _hasJournal = true;
                _isBehind = false;
            }
            foreach (var (name, text) in _waiting)
            {
                SafeFile.Write(FileOf(name), WholeText.Seal(text), FileOf(name) + _earlier);
                _saved[name] = text;
                _waiting.Remove(name);
            }
            _isBehind = false;
            if (_hasJournal)
            {
                File.Delete(Journal);
                _hasJournal = false;
            }
            _hasAskedForRoom = false;
            _isRefused = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!_isRefused)
            {
                _log($"{string.Join(", ", _waiting.Keys)} can't be saved: {error.Message}");
            }
            _isRefused = true;
        }
        return !_isBehind && _changed.Count == 0;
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

    /// <summary>The serializer itself sees only to properties.</summary>
    private static void RefuseGaps(JsonTypeInfo type)
    {
        if (type.Kind is JsonTypeInfoKind.Enumerable or JsonTypeInfoKind.Dictionary)
        {
            type.OnDeserialized = static list =>
            {
                foreach (var part in list is IDictionary entries ? entries.Values : (IEnumerable)list)
                {
                    _ = part ?? throw new JsonException("a list has a gap");
                }
            };
        }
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

    private string FileOf(string name) => Path.Combine(_folder, name + _ending);

    /// <summary>Null if there is no such file, or it is damaged.</summary>
    private T? Read<T>(string file, Predicate<T>? isWhole) where T : class
    {
        if (!File.Exists(file))
        {
            return null;
        }
        try
        {
            if (JsonSerializer.Deserialize<T>(WholeText.Open(File.ReadAllBytes(file)), _options) is { } value && isWhole?.Invoke(value) != false)
            {
                return value;
            }
            _log($"{file} makes no sense");
        }
        catch (Exception error)
        {
            _log($"{file} can't be read: {error.Message}");
        }
        return null;
    }

    /// <summary>It may well be whole, but another user's.</summary>
    private static bool IsClosed(string file)
    {
        try
        {
            File.OpenRead(file).Dispose();
            return false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return error is UnauthorizedAccessException;
        }
    }

    /// <summary>Beside the one that takes its place. Where that isn't possible, nothing can go on.</summary>
    private void SetAside(string file)
    {
        const int opensNothing = 698005;
        try
        {
            File.Move(file, $"{file}.unreadable", true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Tell(opensNothing);
            throw;
        }
    }

    /// <summary>Null if there is something in it that no file can hold. It stays changed, and is tried again with the next commit.</summary>
    private byte[]? Write(string name, object value)
    {
        try
        {
            var text = JsonSerializer.SerializeToUtf8Bytes(value, value.GetType(), _options);
            _unwritable.Remove(name);
            return text;
        }
        catch (Exception error) when (error is ArgumentException or JsonException or NotSupportedException or InvalidOperationException)
        {
            if (_unwritable.Add(name))
            {
                _log($"{name} can't be written: {error}");
            }
            return null;
        }
    }

    private void Await(string name, byte[] text)
    {
        if (!_hasJournal && _saved.TryGetValue(name, out var saved) && saved.AsSpan().SequenceEqual(text))
        {
            _waiting.Remove(name); // all is as it was before the disk was full
        }
        else if (!_waiting.TryGetValue(name, out var waiting) || !waiting.AsSpan().SequenceEqual(text))
        {
            _waiting[name] = text;
            _isBehind = true;
        }
    }

    private byte[] WriteJournal()
    {
        using var journal = new MemoryStream();
        using (var writer = new Utf8JsonWriter(journal))
        {
            writer.WriteStartObject();
            foreach (var (name, text) in _waiting)
            {
                writer.WritePropertyName(name);
                writer.WriteRawValue(text, skipInputValidation: true);
            }
            writer.WriteEndObject();
        }
        return journal.ToArray();
    }

    /// <summary>The game broke off after this was decided, and before all of it was written.</summary>
    private void FinishJournal()
    {
        if (!File.Exists(Journal))
        {
            return;
        }
        try
        {
            using var journal = JsonDocument.Parse(WholeText.Open(File.ReadAllBytes(Journal)).ToArray());
            foreach (var file in journal.RootElement.EnumerateObject())
            {
                _waiting[file.Name] = Encoding.UTF8.GetBytes(file.Value.GetRawText());
            }
            _hasJournal = true;
            Commit();
        }
        catch (Exception error) when (error is JsonException or InvalidDataException or IOException)
        {
            _log($"{Journal} can't be read: {error.Message}");
            SetAside(Journal);
            Tell(_goesBack);
        }
    }
}
