using System.Collections;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Vantor.Engine;

namespace Vantor.LocalServices;

/// <summary>
/// Saves each player in a file, and the data that players share in other files. The previous version of each file is kept, in case the new one is damaged.
/// While the disk is full, changes stay in memory.
/// </summary>
internal sealed class PlayerStore
{
    private const string _playerPrefix = "player-";
    private const string _extension = ".json";
    private const string _earlierExtension = ".earlier";

    /// <summary>Text for players: a saved file was damaged, and its previous version is used.</summary>
    private const int _restoredText = 698001;

    /// <summary>How each type is converted. Types that aren't listed in <see cref="JsonTypes"/> are examined when they are first used.</summary>
    private static readonly IJsonTypeInfoResolver _types = JsonTypeInfoResolver.Combine(JsonTypes.Default, new DefaultJsonTypeInfoResolver());

    private static readonly JsonSerializerOptions _options = new()
    {
        WriteIndented = true,
        Converters = { new ProtobufJson(allowsUnknownFields: true) },
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        TypeInfoResolver = _types.WithAddedModifier(RefuseNullEntries),
    };

    /// <summary>For files that are built into the servers. An unknown name in such a file is an error.</summary>
    private static readonly JsonSerializerOptions _embeddedOptions = new()
    {
        AllowTrailingCommas = true,
        Converters = { new ProtobufJson(allowsUnknownFields: false) },
        ReadCommentHandling = JsonCommentHandling.Skip,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        TypeInfoResolver = _types,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    private readonly string _folder;
    private readonly Action<string> _log;
    private readonly Journal _journal;

    /// <summary>Objects that have changed since the last commit, by name. The next commit writes their state at that time.</summary>
    private readonly Dictionary<string, object> _changed = [];

    /// <summary>Names of the changed objects that couldn't be converted to JSON.</summary>
    private readonly HashSet<string> _unwritable = [];

    /// <summary>Contents of files that aren't written yet, by name.</summary>
    private readonly Dictionary<string, byte[]> _waiting = [];

    /// <summary>Contents of the files as they were last written, by name.</summary>
    private readonly Dictionary<string, byte[]> _saved = [];

    /// <summary>Numbers of the texts about problems that occurred before <see cref="ProblemFound"/> had a handler.</summary>
    private readonly List<int> _pendingProblems = [];

    /// <summary>The handlers of <see cref="ProblemFound"/>.</summary>
    private Action<int>? _problemHandlers;

    /// <summary>
    /// When players can be told again that the disk is full, as a value of <see cref="Environment.TickCount64"/>; 0 if something was saved since the last time.
    /// </summary>
    private long _nextFullDiskReport;

    /// <summary>Whether the error that prevents saving was logged.</summary>
    private bool _hasLoggedFailure;

    /// <summary>Whether there is a journal on the disk. Remembered here, because looking for the file at each commit would be slow.</summary>
    private bool _hasJournal;

    /// <summary>Whether <see cref="_waiting"/> has contents that aren't in the journal either, and would be lost in a crash.</summary>
    private bool _hasUnsavedContent;

    public PlayerStore(string folder, Action<string> log)
    {
        _folder = folder;
        _log = log;
        _journal = new Journal(FileOf("journal"));
        FinishJournal();
    }

    /// <summary>
    /// Raised when the players must be told about a problem at once. The argument is the number of its text. The first handler also gets earlier
    /// problems.
    /// </summary>
    public event Action<int> ProblemFound
    {
        add
        {
            _problemHandlers += value;
            _pendingProblems.ForEach(value);
            _pendingProblems.Clear();
        }
        remove => _problemHandlers -= value;
    }

    /// <summary>Ids of all saved players, the most recently saved first.</summary>
    public IEnumerable<ulong> Players => Directory.GetFiles(_folder, $"{_playerPrefix}*{_extension}")
        .OrderByDescending(File.GetLastWriteTimeUtc)
        .Select(static file => ulong.TryParse(Path.GetFileNameWithoutExtension(file)[_playerPrefix.Length..], out var user) ? user : 0)
        .Where(static user => user != 0);

    /// <summary>Returns a saved player, or null.</summary>
    public PlayerState? Find(ulong user) => Load<PlayerState>(NameOf(user), player => player.Role.UserId == user);

    /// <summary>Saves a player with the next commit. To be called after every change.</summary>
    public void Save(PlayerState player) => Save(NameOf(player.Role.UserId), player);

    /// <summary>Saves shared data with the next commit, in its state at that time.</summary>
    public void Save(string name, object value) => _changed[name] = value;

    /// <summary>Returns the data that is saved under a name, or null.</summary>
    /// <param name="isComplete">Returns whether nothing is missing in the data. An exception counts as false.</param>
    public T? Load<T>(string name, Predicate<T>? isComplete = null) where T : class
    {
        const int lostText = 698002;
        if (_changed.TryGetValue(name, out var changed))
        {
            return (T)changed;
        }
        if (_waiting.TryGetValue(name, out var content))
        {
            return JsonSerializer.Deserialize<T>(content, _options);
        }
        var file = FileOf(name);
        if (ReadFile(file, isComplete) is { } current)
        {
            return current;
        }
        var isDamaged = File.Exists(file); // there is a file, but it couldn't be read
        var earlier = ReadFile(file + _earlierExtension, isComplete);
        if (isDamaged && earlier == null && IsAccessDenied(file))
        {
            const int noPermissionText = 698006;
            ReportProblem(noPermissionText);
            throw new UnauthorizedAccessException($"{file} can't be read: this user has no permission"); // the data may be intact, so it isn't replaced by a new player
        }
        if (isDamaged)
        {
            SetAside(file);
        }
        if (isDamaged || earlier != null)
        {
            ReportProblem(earlier != null ? _restoredText : lostText);
        }
        if (earlier != null)
        {
            Save(name, earlier); // so that there are two copies again
        }
        return earlier;
    }

    /// <summary>
    /// Writes all changes, including those that couldn't be written before. After a crash, either all of them are saved or none. Returns whether all
    /// changes are safe on the disk.
    /// </summary>
    public bool Commit()
    {
        foreach (var (name, value) in _changed)
        {
            if (Serialize(name, value) is { } content)
            {
                _changed.Remove(name);
                AddWaiting(name, content);
            }
        }
        try
        {
            // A single file needs no journal. But if there still is an older journal, it must be replaced: after a crash, it would undo this change.
            if (_hasUnsavedContent && (_hasJournal || _waiting.Count > 1))
            {
                _journal.Write(_waiting);
                _hasJournal = true;
                _hasUnsavedContent = false;
            }
            foreach (var (name, content) in _waiting)
            {
                SafeFile.Write(FileOf(name), ChecksummedText.AddChecksum(content), FileOf(name) + _earlierExtension);
                _saved[name] = content;
                _waiting.Remove(name);
            }
            _hasUnsavedContent = false;
            if (_hasJournal)
            {
                _journal.Delete();
                _hasJournal = false;
            }
            _nextFullDiskReport = 0;
            _hasLoggedFailure = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!_hasLoggedFailure)
            {
                _log($"{string.Join(", ", _waiting.Keys)} can't be saved: {error.Message}");
            }
            _hasLoggedFailure = true;
        }
        return !_hasUnsavedContent && _changed.Count == 0;
    }

    /// <summary>Tells the players that the disk is full. Does nothing if they were told in the last minute and nothing was saved since.</summary>
    /// <param name="evenIfReported">Whether to tell the players again even then.</param>
    public void ReportFullDisk(bool evenIfReported = false)
    {
        const int diskFullText = 698000;
        const int pause = 60_000; // in milliseconds; players may have closed the message by accident
        if (Environment.TickCount64 >= _nextFullDiskReport || evenIfReported)
        {
            _nextFullDiskReport = Environment.TickCount64 + pause;
            ReportProblem(diskFullText);
        }
    }

    /// <summary>Raises <see cref="ProblemFound"/>, as soon as it has a handler.</summary>
    /// <param name="text">Number of the text that tells players about the problem.</param>
    public void ReportProblem(int text)
    {
        if (_problemHandlers != null)
        {
            _problemHandlers(text);
        }
        else if (!_pendingProblems.Contains(text))
        {
            _pendingProblems.Add(text);
        }
    }

    /// <summary>Writes and reads an empty player in memory. The first time is slow, because the runtime has to prepare the code.</summary>
    public static void PrepareCode() => JsonSerializer.Deserialize<PlayerState>(JsonSerializer.SerializeToUtf8Bytes(new PlayerState(), _options), _options);

    /// <summary>Reads a file that is built into the servers. If the file is invalid, throws an exception that names the mistake.</summary>
    public static T ReadEmbedded<T>(string name)
    {
        using var file = typeof(PlayerStore).Assembly.GetManifestResourceStream(name)!;
        try
        {
            return JsonSerializer.Deserialize<T>(file, _embeddedOptions)!;
        }
        catch (JsonException mistake)
        {
            throw new InvalidDataException($"{name}, line {mistake.LineNumber + 1}: {mistake.Message}", mistake);
        }
    }

    /// <summary>Makes the serializer refuse null entries in lists. By itself it only checks properties.</summary>
    private static void RefuseNullEntries(JsonTypeInfo type)
    {
        if (type.Kind is JsonTypeInfoKind.Enumerable or JsonTypeInfoKind.Dictionary)
        {
            type.OnDeserialized = static list =>
            {
                foreach (var entry in list is IDictionary entries ? entries.Values : (IEnumerable)list)
                {
                    _ = entry ?? throw new JsonException("a list contains null");
                }
            };
        }
    }

    private static string NameOf(ulong user) => $"{_playerPrefix}{user}";

    private string FileOf(string name) => Path.Combine(_folder, name + _extension);

    /// <summary>Reads a file. Returns null if it doesn't exist, is damaged or can't be read.</summary>
    private T? ReadFile<T>(string file, Predicate<T>? isComplete) where T : class
    {
        if (!File.Exists(file))
        {
            return null;
        }
        try
        {
            if (JsonSerializer.Deserialize<T>(ChecksummedText.RemoveChecksum(SafeFile.Read(file)), _options) is { } value && isComplete?.Invoke(value) != false)
            {
                return value;
            }
            _log($"{file} has invalid content");
        }
        catch (Exception error)
        {
            _log($"{file} can't be read: {error.Message}");
        }
        return null;
    }

    /// <summary>Whether the operating system denies access to a file. The file may be intact.</summary>
    private static bool IsAccessDenied(string file)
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

    /// <summary>
    /// Renames a damaged file, to make room for a new one. Throws an exception if that isn't possible, because the game can't go on then.
    /// </summary>
    private void SetAside(string file)
    {
        const int unreadableText = 698005;
        try
        {
            File.Move(file, $"{file}.unreadable", true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            ReportProblem(unreadableText);
            throw;
        }
    }

    /// <summary>Converts an object to JSON. Returns null if this fails; the next commit tries again.</summary>
    private byte[]? Serialize(string name, object value)
    {
        try
        {
            var content = JsonSerializer.SerializeToUtf8Bytes(value, value.GetType(), _options);
            _unwritable.Remove(name);
            return content;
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

    /// <summary>Adds the new content of a file to <see cref="_waiting"/>, unless the file already has this content.</summary>
    private void AddWaiting(string name, byte[] content)
    {
        // While there is a journal, the file is written even if nothing has changed: the journal may contain another version of it.
        if (!_hasJournal && _saved.TryGetValue(name, out var saved) && saved.AsSpan().SequenceEqual(content))
        {
            _waiting.Remove(name);
        }
        else if (!_waiting.TryGetValue(name, out var waiting) || !waiting.AsSpan().SequenceEqual(content))
        {
            _waiting[name] = content;
            _hasUnsavedContent = true;
        }
    }

    /// <summary>Completes a commit that was interrupted after its journal had been written.</summary>
    private void FinishJournal()
    {
        if (!_journal.Exists)
        {
            return;
        }
        try
        {
            foreach (var (name, content) in _journal.Read())
            {
                _waiting[name] = content;
            }
            _hasJournal = true;
            Commit();
        }
        catch (Exception error) when (error is JsonException or InvalidDataException or IOException)
        {
            _log($"{_journal.FilePath} can't be read: {error.Message}");
            SetAside(_journal.FilePath);
            ReportProblem(_restoredText);
        }
    }
}
