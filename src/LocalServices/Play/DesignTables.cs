using System.IO.Compression;
using System.Reflection;
using Vantor.Data.Config;
using Vantor.Data.Language;
using Vantor.Data.Scheme;
using Vantor.Engine;

namespace Vantor.LocalServices;

/// <summary>
/// The game's design tables, read from the client's bundles (archives of assets), so that client and server use the same costs, times and limits. Each
/// table is read when it is first requested.
/// </summary>
/// <param name="folders">Folders of bundles. A bundle that is missing or damaged in one folder is read from the next. Bundles that were packed for another
/// program aren't read.</param>
public sealed class DesignTables(IReadOnlyList<string> folders, Action<string> log)
{
    private const string _parameters = "config.vantor_ab";
    private const string _maps = "data_worldmap.vantor_ab";
    private const string _otherTables = "data_scheme.vantor_ab";
    private const string _languages = "data_language.vantor_ab";

    private readonly SerializeClass _codec = new();
    private readonly Dictionary<Type, object> _tables = [];
    private readonly Dictionary<string, GameString> _texts = [];

    /// <summary>When the copies of each bundle were last changed, as text. The key is the bundle's name.</summary>
    private readonly Dictionary<string, string> _fileTimes = [];

    /// <summary>The folders whose bundles fit the program; null before the first table is read.</summary>
    private string[]? _usableFolders;

    /// <summary>A folder from which nothing is read until its bundles change; null for none.</summary>
    public string? SuspectFolder { get; set; }

    /// <summary>Returns a table; an empty one if it doesn't exist.</summary>
    public T Get<T>() where T : class, new()
    {
        lock (_tables)
        {
            if (!_tables.TryGetValue(typeof(T), out var table))
            {
                _tables[typeof(T)] = table = ReadTable<T>(BundleOf(typeof(T)));
            }
            return (T)table;
        }
    }

    /// <summary>Discards all tables if the client has downloaded newer bundles.</summary>
    public void Refresh()
    {
        lock (_tables)
        {
            if (_fileTimes.Any(known => FileTimesOf(known.Key) != known.Value))
            {
                _tables.Clear();
                _texts.Clear();
                _fileTimes.Clear();
                _usableFolders = null;
                SuspectFolder = null;
            }
        }
    }

    /// <summary>Returns a text of the game.</summary>
    /// <param name="language">Number of the language. If the game doesn't have it, the default language is used.</param>
    public string GetText(int language, int id)
    {
        var languages = Get<GlobalLanguageInfo>();
        var name = (languages.GlobalList.Find(info => info.LanguageId == language) ?? languages.GlobalList.Find(info => info.LanguageId == languages.DefaultLan))?.PathName ?? "";
        lock (_tables)
        {
            if (!_texts.TryGetValue(name, out var texts))
            {
                _texts[name] = texts = ReadTable<GameString>($"data_language_{name}.vantor_ab");
            }
            return texts.StringDic.TryGetValue(id, out var text) ? text : $"NULL:{id}"; // the client shows a missing text in the same way
        }
    }

    /// <summary>Returns the number of the device's language; 0 if the game doesn't have it.</summary>
    public uint GetDeviceLanguage() => (uint)(Get<GlobalLanguageInfo>().FindForDevice(Device.Language)?.LanguageId ?? 0);

    /// <summary>Returns the values of a group in Parameters.json, by their names.</summary>
    public Dictionary<string, string> GetParameters(string group)
    {
        var groups = Get<ParameterInfoGroup>();
        var values = groups._GroupValueList[groups._GroupNameList.IndexOf(group)];
        return values.KeyList.Zip(values.ValueList).ToDictionary();
    }

    /// <summary>Returns a file of the world map or of another map; an empty array if the file doesn't exist.</summary>
    public byte[] ReadMap(string name) => ReadAsset(_maps, name) ?? [];

    private static string BundleOf(Type table)
    {
        if (table == typeof(ParameterInfoGroup))
        {
            return _parameters;
        }
        return table == typeof(GlobalLanguageInfo) ? _languages : _otherTables;
    }

    private T ReadTable<T>(string bundle) where T : class, new()
    {
        var name = typeof(T).GetCustomAttribute<TableAttribute>()!.Files[0];
        var table = new T();
        _fileTimes[bundle] = FileTimesOf(bundle);
        _codec.Read(ReadAsset(bundle, name) ?? CreateEmptyTable(name), table);
        return table;
    }

    private string FileTimesOf(string bundle) => string.Join(' ', folders.Select(folder => File.GetLastWriteTimeUtc(Path.Combine(folder, bundle)).Ticks));

    /// <summary>Returns a file of a bundle, from the first folder whose bundle can be read. Returns null if the file or the bundle doesn't exist.</summary>
    /// <exception cref="InvalidDataException">All copies of the bundle are damaged. With an empty table instead, players would lose what they own.</exception>
    private byte[]? ReadAsset(string bundle, string name)
    {
        var isDamaged = false;
        _usableFolders ??= [.. folders.Where(folder => folder != SuspectFolder && BundleFingerprint.FitsProgram(folder))];
        foreach (var file in _usableFolders.Select(folder => Path.Combine(folder, bundle)).Where(File.Exists))
        {
            try
            {
                return ReadEntry(file, name);
            }
            catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
            {
                log($"{name} can't be read in {file}: {error.Message}");
                isDamaged = true;
            }
        }
        return isDamaged ? throw new InvalidDataException($"all copies of {bundle} are damaged") : null;
    }

    private static byte[]? ReadEntry(string bundle, string name)
    {
        using var archive = ZipFile.OpenRead(bundle);
        return archive.GetEntry(name) is { } entry ? Bundle.ReadWhole(entry) : null;
    }

    /// <summary>Logs that a table is missing, and returns the data of an empty table: zeros are read as empty lists.</summary>
    private byte[] CreateEmptyTable(string name)
    {
        log($"no bundle contains the table {name}, so it is empty");
        const int enoughForAnyTable = 4096;
        return new byte[enoughForAnyTable];
    }
}
