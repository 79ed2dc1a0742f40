using System.Text.Json;
using Vantor.Data.Language;
using Vantor.Data.Scheme;

namespace Vantor.ContentBuilder;

/// <summary>Design tables and texts, from their text form into the binary one that the game reads.</summary>
internal static class DataTables
{
    /// <summary>The short names under which the game knows the languages of the texts.</summary>
    private static readonly Dictionary<string, string> _languages = new() { ["en"] = "en", ["zh"] = "cn" };

    private static readonly Dictionary<string, Type> _tables = typeof(TableAttribute).Assembly.GetTypes()
        .SelectMany(type => type.GetCustomAttributes(typeof(TableAttribute), false).Cast<TableAttribute>().SelectMany(table => table.Files).Select(file => (file, type)))
        .ToDictionary(table => table.file, table => table.type, StringComparer.OrdinalIgnoreCase);

    public static byte[] Pack(string jsonFile) => ToBytes(TableJson.Read(_tables[Path.GetFileNameWithoutExtension(jsonFile) + ".txt"], jsonFile));

    /// <summary>All texts by the short name of their language.</summary>
    public static Dictionary<string, byte[]> PackTexts(string content)
    {
        var texts = TextFiles(content).SelectMany(static file => JsonSerializer.Deserialize<Dictionary<int, Dictionary<string, string>>>(File.ReadAllBytes(file))!).ToArray();
        return _languages.ToDictionary(
            language => language.Value,
            language => ToBytes(new GameString { StringDic = texts.ToDictionary(text => text.Key, text => text.Value[language.Key]) }));
    }

    public static IEnumerable<string> TextFiles(string content) =>
        Directory.EnumerateFiles(content, "texts.json").Concat(Directory.EnumerateFiles(Path.Combine(content, "texts"), "*.json").Order(StringComparer.Ordinal));

    /// <summary>A table that nobody has written yet: zeros read as one whose lists are all empty.</summary>
    public static byte[] Empty(string assetName) => new byte[4096];

    private static byte[] ToBytes(object table)
    {
        var file = Path.GetTempFileName();
        try
        {
            SerializeClass.GetInstance().Save(file, table);
            return File.ReadAllBytes(file);
        }
        finally
        {
            File.Delete(file);
        }
    }
}
