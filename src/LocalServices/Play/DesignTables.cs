using System.IO.Compression;
using System.Reflection;
using Vantor.Data.Config;
using Vantor.Data.Language;
using Vantor.Data.Scheme;
using Vantor.Engine;

namespace Vantor.LocalServices;

/// <summary>
/// The game's design tables: costs, times and limits are the same here as in the client, because they come out of the same
/// bundles. A table is read when it is first asked for.
/// </summary>
/// <param name="folders">Of bundles. What one lacks, or has damaged, is read in the next.</param>
public sealed class DesignTables(IReadOnlyList<string> folders, Action<string> log)
{
    private const string _parameters = "config.vantor_ab";
    private const string _maps = "data_worldmap.vantor_ab";
    private const string _scheme = "data_scheme.vantor_ab";
    private const string _languages = "data_language.vantor_ab";

    private readonly SerializeClass _codec = new();
    private readonly Dictionary<Type, object> _tables = [];
    private readonly Dictionary<string, GameString> _texts = [];

    /// <summary>By bundle that was read: from when it is in each folder.</summary>
    private readonly Dictionary<string, string> _dates = [];

    /// <summary>The table, empty if there is none.</summary>
    public T Get<T>() where T : class, new()
    {
        lock (_tables)
        {
            if (!_tables.TryGetValue(typeof(T), out var table))
            {
                _tables[typeof(T)] = table = Read<T>(typeof(T) == typeof(ParameterInfoGroup) ? _parameters : typeof(T) == typeof(GlobalLanguageInfo) ? _languages : _scheme);
            }
            return (T)table;
        }
    }

    /// <summary>The client may have got newer bundles: these are read anew.</summary>
    public void Refresh()
    {
        lock (_tables)
        {
            if (_dates.Any(known => DatesOf(known.Key) != known.Value))
            {
                _tables.Clear();
                _texts.Clear();
                _dates.Clear();
            }
        }
    }

    /// <summary>A text of the game.</summary>
    /// <param name="language">As the game numbers it. Who speaks one that there isn't reads the usual one.</param>
    public string GetText(int language, int id)
    {
        var languages = Get<GlobalLanguageInfo>();
        var name = (languages.GlobalList.Find(info => info.LanguageId == language) ?? languages.GlobalList.Find(info => info.LanguageId == languages.DefaultLan))?.PathName ?? "";
        lock (_tables)
        {
            if (!_texts.TryGetValue(name, out var texts))
            {
                _texts[name] = texts = Read<GameString>($"data_language_{name}.vantor_ab");
            }
            return texts.StringDic.TryGetValue(id, out var text) ? text : $"NULL:{id}"; // as the game shows it
        }
    }

    /// <summary>A group of the servers' own settings, by name.</summary>
    public Dictionary<string, string> GetParameters(string group)
    {
        var groups = Get<ParameterInfoGroup>();
        var values = groups._GroupValueList[groups._GroupNameList.IndexOf(group)];
        return values.KeyList.Zip(values.ValueList).ToDictionary();
    }

    /// <summary>A file of the world map, empty if there is none.</summary>
    public byte[] ReadMap(string name) => ReadAsset(_maps, name) ?? [];

    private T Read<T>(string bundle) where T : class, new()
    {
        var name = typeof(T).GetCustomAttribute<TableAttribute>()!.Files[0];
        var table = new T();
        _dates[bundle] = DatesOf(bundle);
        _codec.Read(ReadAsset(bundle, name) ?? NoRows(name), table);
        return table;
    }

    private string DatesOf(string bundle) => string.Join(' ', folders.Select(folder => File.GetLastWriteTimeUtc(Path.Combine(folder, bundle)).Ticks));

    /// <exception cref="InvalidDataException">It is damaged wherever it is: without it players would lose what they have.</exception>
    private byte[]? ReadAsset(string bundle, string name)
    {
        var isDamaged = false;
        foreach (var file in folders.Select(folder => Path.Combine(folder, bundle)).Where(File.Exists))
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
        return isDamaged ? throw new InvalidDataException($"{bundle} is damaged") : null;
    }

    private static byte[]? ReadEntry(string bundle, string name)
    {
        using var archive = ZipFile.OpenRead(bundle);
        return archive.GetEntry(name) is { } entry ? Bundle.ReadWhole(entry) : null;
    }

    /// <summary>Zeros are a table whose lists are all empty.</summary>
    private byte[] NoRows(string name)
    {
        log($"there is no table {name}");
        return new byte[4096];
    }
}
