using Vantor.ContentBuilder;

namespace Vantor.Tables.Tests;

public sealed class DataCheckTests : IDisposable
{
    private readonly string _content = Directory.CreateTempSubdirectory("content-").FullName;

    public void Dispose() => Directory.Delete(_content, true);

    [Fact]
    public void Whatever_a_row_refers_to_must_be_there()
    {
        Write("texts/Interface.json", """{ "1": { "en": "Knight", "zh": "骑士" }, "2": { "en": "Half" }, "3000": { "en": "{0} of {1}", "zh": "{1}/{0}" } }""");
        Write("texts/More.json", """{ "600000": { "en": "Sword", "zh": "剑" } }""");
        Write("texts/fr/All.json", """{ "1": "Chevalier", "3000": "{0}", "4": "Rien" }""");
        Write("data/scheme/Skill.json", """{ "_List": { "7": { "NameId": 600000 } } }""");
        Write("data/scheme/Items.json", """{ "_List": { "5000": {} }, "HeroFragmentInfoList": { "2001": {} } }""");
        Write("data/scheme/Heroes.json", "{}");
        Write("data/scheme/Shop.json", "{}");
        Write("data/WorldMap/Area.json", """{ "People": { "2005": {} }, "Land": ["r"] }""");
        Write("data/Game/HeroRes.json", """{ "HeroAssetList": { "1": { "BundleName": "models", "AssetName": "a" }, "2": { "BundleName": "models", "AssetName": "b" } } }""");
        Write("data/scheme/Hero.json", """
            {
              "_List": {
                "2001": {
                  "NameId": 1, "Type": 1,
                  "NicknameId": 3,
                  "RewardRes": [{ "ItemId": -3 }, { "ItemId": 5000 }, { "ItemId": 2001 }, { "ItemId": 5001 }],
                  "StartInfoList": [{ "Skill": 7 }, { "Skill": 8 }]
                },
                "2002": { "Hp": 5 }
              }
            }
            """);

        Assert.Equal(
            [
                "data/Game/HeroRes.json:1: HeroAssetList.2.AssetName: there is no asset models/b",
                "data/WorldMap/Area.json:1: Land[0]: there is no sign \"r\"",
                "data/WorldMap/Area.json:1: People.2005.Npc: NPC.txt has no row 2005",
                "data/scheme/Hero.json:9: _List.2002.Hp: ",
                "data/scheme/Heroes.json:1: no table has this name",
                "data/scheme/Shop.json:1: no table has this name",
                "texts/Interface.json:1: 2: not in zh",
                "texts/Interface.json:1: 3000: the languages have other placeholders, or in another order",
                "texts/fr/All.json:1: 3000: the languages have other placeholders, or in another order",
                "texts/fr/All.json:1: 4: there is no such text in English",
            ],
            Mistakes());

        Write("data/scheme/Hero.json", File.ReadAllText(Path.Combine(_content, "data/scheme/Hero.json")).Replace("\"Hp\": 5", ""));
        Write("data/scheme/Buff.json", """{ "_List": { "9": { "LastTime": 5, "Probability": 5, "Delay": 0 } } }""");
        Write("data/scheme/Dungeon.json", """{ "_List": { "1": { "DungeonBuildingInfoList": [{ "characters": [{ "CharacterID": 2001, "Star": 2 }] }] } } }""");
        Assert.Equal(
            [
                "data/scheme/Buff.json:1: _List.9.Probability: nothing reads it",
                "data/scheme/Dungeon.json:1: _List.1.DungeonBuildingInfoList[0].characters[0].Star: hero 2001 has no star 2",
                "data/scheme/Hero.json:4: _List.2001.Type: hero 2001 has no card in Items.json",
                "data/scheme/Hero.json:5: _List.2001.NicknameId: there is no text 3",
                "data/scheme/Hero.json:6: _List.2001.RewardRes[3].ItemId: there is no item 5001",
                "data/scheme/Hero.json:7: _List.2001.StartInfoList[1].Skill: Skill.txt has no row 8",
            ],
            Mistakes().Where(mistake => mistake.Contains(" _List")));
    }

    private IEnumerable<string> Mistakes() => DataCheck.Find(_content, asset => asset.AssetName == "a")
        .Select(mistake => Path.GetRelativePath(_content, mistake).Split("The JSON")[0])
        .Order(StringComparer.Ordinal);

    private void Write(string file, string text)
    {
        var path = Path.Combine(_content, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
