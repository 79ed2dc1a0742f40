using System.Reflection;
using Vantor.Data.Language;
using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info;
using Vantor.Game.GameResources.Data;

namespace Vantor.ContentBuilder;

/// <summary>Design tables and texts, from their text form into the binary one that the game reads.</summary>
internal static class DataTables
{
    private const string _maps = "WorldMap";

    /// <summary>What players read where their own language lacks a text.</summary>
    public const string English = "en";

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
        : [new SourceAsset(Path.ChangeExtension(Path.GetFileName(jsonFile), ".txt"), [jsonFile, .. BuildingsOf(jsonFile)], () => Pack(jsonFile))];

    /// <summary>All texts, by the short name under which the game knows their language.</summary>
    public static IEnumerable<(string Language, SourceAsset Table)> TextTables(string content)
    {
        var list = Path.Combine(content, "data", "Language", "GlobalInfo.json");
        var words = Path.Combine(content, "texts", "Traditional.txt");
        var traditional = new Lazy<TraditionalChinese>(() => new TraditionalChinese(words));
        var texts = new Lazy<Dictionary<int, Dictionary<string, string>>>(() => ReadTexts(content));
        var files = TextFiles(content);
        foreach (var language in TableJson.Read<GlobalLanguageInfo>(list).GlobalList)
        {
            var key = language.TextKey();
            var isTraditional = language.PathName == LanguageInfo.Traditional;
            string[] sources = [.. files, .. TextFiles(content, key), .. isTraditional ? [words] : Array.Empty<string>()];
            yield return (language.PathName, new SourceAsset("String.txt", sources, () => ToBytes(new GameString
            {
                StringDic = texts.Value.ToDictionary(static text => text.Key, text =>
                    text.Value.GetValueOrDefault(key) is not { } own ? text.Value[English] : isTraditional ? traditional.Value.Convert(own) : own),
            })));
        }
    }

    /// <summary>The files whose texts stand there in several languages, or those that a language has for itself.</summary>
    public static string[] TextFiles(string content, string language = "") => Path.Combine(content, "texts", language) is var folder && Directory.Exists(folder)
        ? [.. Directory.EnumerateFiles(folder, "*.json").Order(StringComparer.Ordinal)]
        : [];

    /// <summary>The languages that have a folder of texts.</summary>
    public static IEnumerable<string> TextFolders(string content) =>
        Directory.EnumerateDirectories(Path.Combine(content, "texts")).Select(static folder => Path.GetFileName(folder)).Order(StringComparer.Ordinal);

    /// <summary>Each text in all its languages.</summary>
    public static Dictionary<int, Dictionary<string, string>> ReadTexts(string content)
    {
        var texts = new Dictionary<int, Dictionary<string, string>>();
        foreach (var (id, languages) in TextFiles(content).SelectMany(ReadTextFile))
        {
            texts[id] = languages;
        }
        foreach (var language in TextFolders(content))
        {
            foreach (var (id, text) in TextFiles(content, language).SelectMany(TableJson.Read<Dictionary<int, string>>))
            {
                texts.GetValueOrDefault(id)?[language] = text;
            }
        }
        return texts;
    }

    /// <summary>What the languages with a folder of texts still lack.</summary>
    public static IEnumerable<string> FindUntranslated(string content) => TextFolders(content).ToArray() is { Length: > 0 } languages
        ? ReadTexts(content).SelectMany(text => languages.Where(language => !text.Value.ContainsKey(language)).Select(language => $"texts/{language}/{text.Key}"))
        : [];

    public static Dictionary<int, Dictionary<string, string>> ReadTextFile(string file) =>
        TableJson.Read<Dictionary<int, Dictionary<string, string>>>(file);

    /// <summary>A table that nobody has written yet. Zeros read as one whose lists are all empty.</summary>
    public static byte[] Empty(string assetName) => new byte[4096];

    private static byte[] Pack(string jsonFile)
    {
        var table = TableJson.Read(TypeOf(jsonFile)!, jsonFile);
        switch (table)
        {
            case WMUnitBevFlowScript graphs:
                return graphs.Build().ToBytes();
            case BuildingInfoList buildings:
                BuildingLevels.Complete(buildings);
                break;
            case GuildBuildingInfoList buildings:
                BuildingLevels.Complete(buildings);
                break;
            case BuildingRes models:
                BuildingLevels.Complete(models.BuildingAssetList, BuildingsOf(jsonFile).Select(TableJson.Read<BuildingInfoList>)
                    .SelectMany(static buildings => buildings._List).Select(static building => (building.Key, building.Value.BuildingLevelInfoList.Count)));
                break;
            case GuildBuildingRes models:
                BuildingLevels.Complete(models.GuildBuildingAssetList, BuildingsOf(jsonFile).Select(TableJson.Read<GuildBuildingInfoList>)
                    .SelectMany(static buildings => buildings._List).Select(static building => (building.Key, building.Value.BuildingLevelInfoList.Count)));
                break;
        }
        return ToBytes(table);
    }

    /// <summary>The table that says how many levels there are, for a file of models.</summary>
    private static string[] BuildingsOf(string jsonFile)
    {
        var type = TypeOf(jsonFile);
        var name = type == typeof(BuildingRes) ? "Building.json" : type == typeof(GuildBuildingRes) ? "guildbuilding.json" : null;
        return name == null ? [] : [Path.GetFullPath(Path.Combine(jsonFile, "..", "..", "scheme", name))];
    }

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
