using System.Reflection;
using Vantor.Data.Language;
using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info;
using Vantor.Game.GameResources.Data;

namespace Vantor.ContentBuilder;

/// <summary>Converts design tables and texts from JSON to the binary form that the game reads.</summary>
internal static class DataTables
{
    private const string _mapFolder = "WorldMap";

    /// <summary>Language of the texts that replace missing translations.</summary>
    public const string English = "en";

    private static readonly Dictionary<string, Type> _types = typeof(TableAttribute).Assembly.GetTypes()
        .SelectMany(type => type.GetCustomAttribute<TableAttribute>()?.Files.Select(file => (file, type)) ?? [])
        .ToDictionary(table => Path.ChangeExtension(table.file, ".json"), table => table.type);

    /// <summary>Returns the type of a JSON file in the folders data and config; null if the file isn't a table.</summary>
    public static Type? TypeOf(string jsonFile)
    {
        if (Path.GetFileName(Path.GetDirectoryName(jsonFile)) != _mapFolder)
        {
            return _types.GetValueOrDefault(Path.GetFileName(jsonFile));
        }
        // The folder contains maps, and one file with the behaviour of units.
        return Path.GetFileName(jsonFile) == WMUnitBevFlowScript.FileName ? typeof(WMUnitBevFlowScript) : typeof(MapSource);
    }

    /// <summary>Returns the assets that are made from a file.</summary>
    public static IEnumerable<SourceAsset> Read(string jsonFile) => TypeOf(jsonFile) == typeof(MapSource)
        ? MapSource.Read(jsonFile)
        : [new SourceAsset(Path.ChangeExtension(Path.GetFileName(jsonFile), ".txt"), [jsonFile, .. FindBuildingTable(jsonFile)], () => Pack(jsonFile))];

    /// <summary>Returns the table of texts for each language, with the short name that the game uses for the language.</summary>
    public static IEnumerable<(string Language, SourceAsset Table)> TextTables(string content)
    {
        var languageFile = Path.Combine(content, "data", "Language", "GlobalInfo.json");
        var traditionalFile = Path.Combine(content, "texts", "Traditional.txt");
        var traditional = new Lazy<TraditionalChinese>(() => new TraditionalChinese(File.ReadAllText(traditionalFile)));
        var texts = new Lazy<Dictionary<int, Dictionary<string, string>>>(() => ReadTexts(content));
        var files = TextFiles(content);
        var languages = TableJson.Read<GlobalLanguageInfo>(languageFile).GlobalList;
        foreach (var language in languages)
        {
            var key = language.TextKey(); // "zh" for both kinds of Chinese: the traditional texts are converted from the simplified ones
            var isTraditional = language.PathName == LanguageInfo.Traditional;
            string[] sources = [.. files, .. TextFiles(content, key), .. isTraditional ? [traditionalFile, languageFile] : Array.Empty<string>()];
            yield return (language.PathName, new SourceAsset("String.txt", sources, () => ToBytes(new GameString
            {
                StringDic = texts.Value.ToDictionary(static text => text.Key, text => Translate(text.Key, text.Value)),
            })));

            string Translate(int id, Dictionary<string, string> translations)
            {
                if (!translations.TryGetValue(key, out var text))
                {
                    return translations[English];
                }
                var isNameOfLanguage = languages.Exists(other => other.NameId == id); // names of languages aren't converted: each is written in its own language
                return isTraditional && !isNameOfLanguage ? traditional.Value.Convert(text) : text;
            }
        }
    }

    /// <summary>Returns the files whose texts are in several languages. If a language is given, returns the files in the folder of this language.</summary>
    public static string[] TextFiles(string content, string language = "") => Path.Combine(content, "texts", language) is var folder && Directory.Exists(folder)
        ? [.. Directory.EnumerateFiles(folder, "*.json").Order(StringComparer.Ordinal)]
        : [];

    /// <summary>Returns the languages that have a folder of their own for texts.</summary>
    public static IEnumerable<string> TextFolders(string content) =>
        Directory.EnumerateDirectories(Path.Combine(content, "texts")).Select(static folder => Path.GetFileName(folder)).Order(StringComparer.Ordinal);

    /// <summary>Reads all texts: by id, then by language.</summary>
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

    /// <summary>Finds the texts that are missing in languages with a folder of their own.</summary>
    public static IEnumerable<string> FindUntranslated(string content) => TextFolders(content).ToArray() is { Length: > 0 } languages
        ? ReadTexts(content).SelectMany(text => languages.Where(language => !text.Value.ContainsKey(language)).Select(language => $"texts/{language}/{text.Key}"))
        : [];

    public static Dictionary<int, Dictionary<string, string>> ReadTextFile(string file) =>
        TableJson.Read<Dictionary<int, Dictionary<string, string>>>(file);

    /// <summary>Returns a stand-in for a missing table: zeros, enough for any table. The game reads them as empty lists.</summary>
    public static byte[] CreateEmpty() => new byte[4096];

    private static byte[] Pack(string jsonFile)
    {
        var table = TableJson.Read(TypeOf(jsonFile)!, jsonFile);
        switch (table)
        {
            case WMUnitBevFlowScript graphs:
                return graphs.Build().ToBytes();
            // For buildings, the JSON lists only the differences from the previous level. Complete adds everything that stays the same.
            case BuildingInfoList buildings:
                BuildingLevels.Complete(buildings);
                break;
            case GuildBuildingInfoList buildings:
                BuildingLevels.Complete(buildings);
                break;
            case BuildingRes models:
                BuildingLevels.Complete(models.BuildingAssetList, FindBuildingTable(jsonFile).Select(TableJson.Read<BuildingInfoList>)
                    .SelectMany(static buildings => buildings._List).Select(static building => (building.Key, building.Value.BuildingLevelInfoList.Count)));
                break;
            case GuildBuildingRes models:
                BuildingLevels.Complete(models.GuildBuildingAssetList, FindBuildingTable(jsonFile).Select(TableJson.Read<GuildBuildingInfoList>)
                    .SelectMany(static buildings => buildings._List).Select(static building => (building.Key, building.Value.BuildingLevelInfoList.Count + 1))); // also level 0, before the building is completed
                break;
        }
        return ToBytes(table);
    }

    /// <summary>For a table of building models, returns the path of the table of buildings, which says how many levels each building has.</summary>
    private static string[] FindBuildingTable(string jsonFile)
    {
        var type = TypeOf(jsonFile);
        if (type != typeof(BuildingRes) && type != typeof(GuildBuildingRes))
        {
            return [];
        }
        return [Path.GetFullPath(Path.Combine(jsonFile, "..", "..", "scheme", type == typeof(BuildingRes) ? "Building.json" : "guildbuilding.json"))];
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
