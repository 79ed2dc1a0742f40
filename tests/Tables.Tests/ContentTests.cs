using Vantor.ContentBuilder;
using Vantor.Data.Language;
using Vantor.Data.Scheme.Info;
using Vantor.Game.GameResources.Data;

namespace Vantor.Tables.Tests;

/// <summary>Tests the defaults for omitted values and translations, and which language the game chooses for a device.</summary>
public sealed class ContentTests : IDisposable
{
    private readonly string _content = Directory.CreateTempSubdirectory("content-").FullName;

    public void Dispose() => Directory.Delete(_content, true);

    [Fact]
    public void Level_inherits_omitted_values_from_the_one_below()
    {
        // Building 1 is the core, with levels up to 3.
        Write("data/scheme/Building.json", """
            {
              "_List": { "1": { "BuildingLevelInfoList": [{}, { "LevelId": 1 }, { "LevelId": 2 }, { "LevelId": 3 }] }, "7": { "BuildingLevelInfoList": [{}, { "LevelId": 1 }] } },
              "CoreCrystalInfluence": { // the allowed buildings, by level of the core
                "0": { "_List": [{ "BuildingId": 1, "Num": 1 }, { "BuildingId": 7, "Num": 2 }] },
                "2": { "_List": [{ "BuildingId": 7, "Num": 3 }, { "BuildingId": 9, "Num": 1 }] }
              }
            }
            """);
        // The key of a model is the id of the kind of building, plus a million times (LevelId + 1). A key without millions stands for LevelId 0.
        var models = Write("data/Game/BuildingRes.json", """
            { "BuildingAssetList": { "1": { "AssetName": "a" }, "3000001": { "AssetName": "b" }, "2000007": { "AssetName": "c" } } }
            """);

        var allowed = Read<BuildingInfoList>(Path.Combine(_content, "data/scheme/Building.json")).CoreCrystalInfluence;
        Assert.Equal(
            ["0: 1x1 7x2", "1: 1x1 7x2", "2: 1x1 7x3 9x1", "3: 1x1 7x3 9x1"],
            allowed.Select(static level => $"{level.Key}: {string.Join(' ', level.Value._List.Select(static entry => $"{entry.BuildingId}x{entry.Num}"))}"));
        Assert.Equal(
            ["1000001 a", "2000001 a", "2000007 c", "3000001 b", "4000001 b"],
            Read<BuildingRes>(models).BuildingAssetList.OrderBy(static model => model.Key).Select(static model => $"{model.Key} {model.Value.AssetName}"));
    }

    [Fact]
    public void Missing_translations_are_shown_in_English()
    {
        Write("data/Language/GlobalInfo.json", """
            { "GlobalList": [{ "LanguageId": 2, "PathName": "en" }, { "LanguageId": 3, "PathName": "cn" }, { "LanguageId": 5, "PathName": "tw" }, { "LanguageId": 6, "PathName": "fr" }] }
            """);
        Write("texts/Traditional.txt", "国國");
        Write("texts/All.json", """{ "1": { "en": "Country", "zh": "国" }, "2": { "en": "Sea", "zh": "海" } }""");
        Write("texts/fr/All.json", """{ "2": "Mer" }""");

        Assert.Equal(
            ["en Country Sea", "cn 国 海", "tw 國 海", "fr Country Mer"],
            DataTables.TextTables(_content).Select(static language => $"{language.Language} {string.Join(' ', Read<GameString>(language.Table).StringDic.Values)}"));
        Assert.Equal(["texts/fr/1"], DataTables.FindUntranslated(_content));
    }

    [Fact]
    public void Names_of_languages_are_not_converted_to_traditional_Chinese()
    {
        Write("data/Language/GlobalInfo.json", """{ "GlobalList": [{ "LanguageId": 3, "PathName": "cn", "NameId": 1 }, { "LanguageId": 5, "PathName": "tw", "NameId": 2 }] }""");
        Write("texts/Traditional.txt", "国國");
        Write("texts/All.json", """{ "1": { "en": "国", "zh": "国" }, "2": { "en": "國", "zh": "國" }, "3": { "en": "Country", "zh": "国" } }""");

        var traditional = DataTables.TextTables(_content).Single(static language => language.Language == LanguageInfo.Traditional).Table;
        Assert.Equal(["国", "國", "國"], Read<GameString>(traditional).StringDic.Values);
    }

    [Theory]
    [InlineData("zh-CN", "cn")]
    [InlineData("zh-Hans-HK", "cn")]
    [InlineData("zh-TW", "tw")]
    [InlineData("en-GB", "en")]
    [InlineData("fr-CA", "fr")]
    [InlineData("de-DE", null)]
    [InlineData("", null)]
    public void Device_language_selects_a_language_of_the_game(string device, string? language)
    {
        var languages = new GlobalLanguageInfo { GlobalList = [.. new[] { "en", "cn", "tw", "fr" }.Select(static name => new LanguageInfo { PathName = name })] };
        Assert.Equal(language, languages.FindForDevice(device)?.PathName);
    }

    private static T Read<T>(string jsonFile) where T : new() => Read<T>(DataTables.Read(jsonFile).Single());

    private static T Read<T>(SourceAsset asset) where T : new()
    {
        var table = new T();
        new SerializeClass().Read(asset.Bytes, table);
        return table;
    }

    private string Write(string file, string text)
    {
        var path = Path.Combine(_content, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return path;
    }
}
