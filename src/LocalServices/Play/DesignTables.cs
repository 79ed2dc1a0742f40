using System.IO.Compression;
using System.Reflection;
using Vantor.Data.Scheme;

namespace Vantor.LocalServices;

/// <summary>
/// The game's design tables: costs, times and limits are the same here as in the client, because they come out of the same
/// bundles. A table is read when it is first asked for.
/// </summary>
internal sealed class DesignTables(string content, Action<string> log)
{
    private readonly SerializeClass _codec = new();
    private readonly Dictionary<Type, object> _tables = [];

    /// <summary>The table, empty if there is none.</summary>
    public T Get<T>() where T : class, new()
    {
        if (!_tables.TryGetValue(typeof(T), out var table))
        {
            _tables[typeof(T)] = table = Read<T>(typeof(T).GetCustomAttribute<TableAttribute>()!.Files[0]);
        }
        return (T)table;
    }

    private T Read<T>(string name) where T : class, new()
    {
        var source = Path.Combine(content, "data", "scheme", Path.ChangeExtension(name, ".json"));
        if (File.Exists(source))
        {
            return TableJson.Read<T>(source);
        }
        var table = new T();
        _codec.Read(FromBundle(name) ?? NoRows(name), table);
        return table;
    }

    private byte[]? FromBundle(string name)
    {
        var bundle = Path.Combine(content, "bundles", "data_scheme.vantor_ab");
        if (!File.Exists(bundle))
        {
            return null;
        }
        using var archive = ZipFile.OpenRead(bundle);
        if (archive.GetEntry(name) is not { } entry)
        {
            return null;
        }
        using var file = entry.Open();
        var bytes = new byte[entry.Length];
        file.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>Zeros are a table whose lists are all empty.</summary>
    private byte[] NoRows(string name)
    {
        log($"there is no table {name}");
        return new byte[4096];
    }
}
