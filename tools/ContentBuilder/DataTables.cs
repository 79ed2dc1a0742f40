using System.Reflection;
using Vantor.Data.Language;
using Vantor.Data.Scheme;

namespace Vantor.ContentBuilder;

/// <summary>Design tables and texts, from their text form into the binary one that the game reads.</summary>
internal static class DataTables
{
    private const string _maps = "WorldMap";

    private static readonly Dictionary<string, Type> _types = typeof(TableAttribute).Assembly.GetTypes()
        .SelectMany(type => type.GetCustomAttribute<TableAttribute>()?.Files.Select(file => (file, type)) ?? [])
        .ToDictionary(table => Path.ChangeExtension(table.file, ".json"), table => table.type);

    /// <summary>What a file of the folders data and config holds, or null if it is no table.</summary>
    public static Type? TypeOf(string jsonFile) => Path.GetFileName(Path.GetDirectoryName(jsonFile)) == _maps
        ? Path.GetFileName(jsonFile) == WMUnitBevFlowScript.FileName ? typeof(WMUnitBevFlowScript) : typeof(MapSource)
        : _types.GetValueOrDefault(Path.GetFileName(jsonFile));

    /// <summary>The assets that a file becomes.</summary>
    public static IEnumerable<SourceAsset> Read(string jsonFile) => TypeOf(jsonFile) == typeof(MapSource)
        ? MapSource.Read(jsonFile)
        : [new SourceAsset(Path.ChangeExtension(Path.GetFileName(jsonFile), ".txt"), [jsonFile], () => Pack(jsonFile))];

    /// <summary>All texts, by the short name under which the game knows their language.</summary>
    public static IEnumerable<(string Language, SourceAsset Table)> TextTables(string content)
    {
        var files = TextFiles(content);
        var words = Path.Combine(content, "texts", "Traditional.txt");
        var traditional = new Lazy<TraditionalChinese>(() => new TraditionalChinese(words));
        var texts = new Lazy<KeyValuePair<int, Dictionary<string, string>>[]>(() => [.. files.SelectMany(ReadTexts)]);
        return
        [
            ("en", Table(files, static text => text["en"])),
            ("cn", Table(files, static text => text["zh"])),
            ("tw", Table([.. files, words], text => traditional.Value.Convert(text["zh"]))),
        ];

        SourceAsset Table(string[] sources, Func<Dictionary<string, string>, string> choose) => new("String.txt", sources, () =>
            ToBytes(new GameString { StringDic = texts.Value.ToDictionary(static text => text.Key, text => choose(text.Value)) }));
    }

    public static string[] TextFiles(string content) =>
        [.. Directory.EnumerateFiles(Path.Combine(content, "texts"), "*.json").Order(StringComparer.Ordinal)];

    /// <summary>Each text in all its languages.</summary>
    public static Dictionary<int, Dictionary<string, string>> ReadTexts(string file) =>
        TableJson.Read<Dictionary<int, Dictionary<string, string>>>(file);

    /// <summary>A table that nobody has written yet. Zeros read as one whose lists are all empty.</summary>
    public static byte[] Empty(string assetName) => new byte[4096];

    private static byte[] Pack(string jsonFile) => TableJson.Read(TypeOf(jsonFile)!, jsonFile) switch
    {
        WMUnitBevFlowScript graphs => graphs.Build().ToBytes(),
        var table => ToBytes(table),
    };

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
