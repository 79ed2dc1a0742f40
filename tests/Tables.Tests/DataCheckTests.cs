using Vantor.ContentBuilder;

namespace Vantor.Tables.Tests;

/// <summary>Tests which mistakes in the content are reported. Each test writes a small content folder that has them.</summary>
public sealed class DataCheckTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("content-").FullName;

    private string _content => Path.Combine(_folder, "content");

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void Mistakes_in_texts_are_reported()
    {
        Write("data/Language/GlobalInfo.json", """{ "GlobalList": [{ "PathName": "fr" }] }"""); // players can choose French, but not Italian
        Write("texts/Interface.json", """{ "1": { "en": "Knight", "zh": "骑士" }, "2": { "en": "Half" }, "3000": { "en": "{0} of {1}", "zh": "{1}/{0}" }, "4000": { "en": "3%", "zh": "<color=#C9432F>3%" } }""");
        Write("texts/fr/All.json", """{ "1": "Chevalier", "3000": "{0}", "4": "Rien" }""");
        Write("texts/fr/More.json", """{ "1": "Chevalier" }""");
        Write("texts/it/All.json", "{}");

        Assert.Equal(
            [
                "texts/Interface.json:1: 2: there is no translation for zh",
                "texts/Interface.json:1: 3000: its translations have different placeholders, or the same ones in another order",
                "texts/Interface.json:1: 4000: each `<color=...>` needs a `</color>`",
                "texts/fr/All.json:1: 3000: its translations have different placeholders, or the same ones in another order",
                "texts/fr/All.json:1: 4: there is no text 4 in English",
                "texts/fr/More.json:1: 1: another file of this language also has a text 1",
                "texts/it:1: nobody sees these texts: no row of Language/GlobalInfo.json has the `PathName` \"it\"",
            ],
            Mistakes());
    }

    [Fact]
    public void Unknown_tables_and_values_are_reported()
    {
        Write("texts/All.json", "{}");
        Write("data/scheme/Heroes.json", "{}");
        Write("data/scheme/Hero.json", """{ "_List": { "2002": { "Hp": 5 } } }""");
        Write("data/scheme/ExpStage.json", """{ "_List": { "1": { "ExpStageInfoList": { "101": { "RoleAvatar": 2009 } } } } }"""); // not reported: as long as Hero.json can't be read, any hero may exist
        Write("data/scheme/Buff.json", """{ "_List": { "9": { "LastTime": 5, "Probability": 5, "Delay": 0 } } }""");

        Assert.Equal(
            [
                "data/scheme/Buff.json:1: _List.9.Probability: the game doesn't use this value",
                "data/scheme/Hero.json:1: _List.2002.Hp: there is no member `Hp` here",
                "data/scheme/Heroes.json:1: the game has no table with this name",
            ],
            Mistakes());
    }

    [Fact]
    public void Missing_rows_texts_and_assets_are_reported()
    {
        Write("texts/All.json", """{ "1": { "en": "Knight" } }""");
        Write("texts/More.json", """{ "600000": { "en": "Sword" } }""");
        Write("data/scheme/Skill.json", """{ "_List": { "7": { "NameId": 600000 } } }""");
        Write("data/scheme/Items.json", """{ "_List": { "5000": {} }, "HeroFragmentInfoList": { "2001": {} } }""");
        Write("data/scheme/ExpStage.json", """{ "_List": { "1": { "ExpStageInfoList": { "101": { "RoleAvatar": 2009 } } } } }""");
        Write("data/scheme/Dungeon.json", """{ "_List": { "1": { "DungeonBuildingInfoList": [{ "characters": [{ "CharacterID": 2001, "Star": 2 }] }] } } }""");
        Write("data/WorldMap/Area.json", """{ "People": { "2005": {} }, "Land": ["r"] }"""); // the keys of People are ids of NPCs
        Write("data/Game/HeroRes.json", """{ "HeroAssetList": { "1": { "BundleName": "models", "AssetName": "a" }, "2": { "BundleName": "models", "AssetName": "b" } } }""");
        Write("data/scheme/Hero.json", """
            {
              "_List": {
                "2001": {
                  "NameId": 1,
                  "NicknameId": 3,
                  "RewardRes": [{ "ItemId": -3 }, { "ItemId": 5000 }, { "ItemId": 2001 }, { "ItemId": 5001 }],
                  "StartInfoList": [{ "Skill": 7 }, { "Skill": 8 }]
                }
              }
            }
            """);

        Assert.Equal(
            [
                "data/Game/HeroRes.json:1: HeroAssetList.2.AssetName: there is no asset models/b",
                "data/WorldMap/Area.json:1: Land[0]: `Signs` has no sign \"r\"",
                "data/WorldMap/Area.json:1: People.2005.Npc: NPC.json has no row 2005",
                "data/scheme/Dungeon.json:1: _List.1.DungeonBuildingInfoList[0].characters[0].Star: hero 2001 has no star 2",
                "data/scheme/ExpStage.json:1: _List.1.ExpStageInfoList.101.RoleAvatar: Hero.json has no row 2009",
                "data/scheme/Hero.json:5: _List.2001.NicknameId: there is no text 3",
                "data/scheme/Hero.json:6: _List.2001.RewardRes[3].ItemId: there is no item 5001",
                "data/scheme/Hero.json:7: _List.2001.StartInfoList[1].Skill: Skill.json has no row 8",
            ],
            Mistakes());
    }

    [Fact]
    public void Heroes_missing_in_other_tables_are_reported()
    {
        Write("texts/All.json", """{ "1": { "en": "Knight", "zh": "骑士" }, "688010": { "en": "Knight: 3%", "zh": "剑: 3%" } }"""); // text 688010 shows the chances of card draws
        Write("data/scheme/Items.json", """{ "HeroFragmentInfoList": { "2001": {} } }""");
        Write("data/Game/HeroRes.json", "{}");
        Write("data/scheme/Hero.json", """{ "_List": { "2001": { "NameId": 1, "Type": 1 } } }"""); // type 1 is a hero

        Assert.Equal(
            [
                "data/scheme/Hero.json:1: _List.2001: hero 2001 is missing in `HeroAssetList` of HeroRes.json",
                "data/scheme/Hero.json:1: _List.2001: hero 2001 is missing in `HeroCardList` of Items.json",
                "data/scheme/Hero.json:1: _List.2001: text 688010 with the chances of card draws doesn't name hero 2001 (zh)",
            ],
            Mistakes());
    }

    [Fact]
    public void Prices_above_the_capacity_of_the_storages_are_reported()
    {
        WriteEmptyGame();
        Write("data/scheme/Exp.json", """{ "_List": { "10006": { "ResItemNum": 100 }, "10007": { "ResItemNum": 101 } } }"""); // price in crystal of the hero levels 6 and 7
        Write("data/scheme/Building.json", """
            {
              "_List": {
                "1": { "BuildingType": 1, "BuildingLevelInfoList": [{}, { "UpConsume_GOLD": 150 }, { "UpConsume_GOLD": 151 }] }, // the core
                "2": { "BuildingType": 2, "WhetherBuild": 1, "BuildingLevelInfoList": [{}, { "UpConsume_MAGIC": 100 }, { "UpConsume_MAGIC": 101 }] }, // costs crystal
                "30": { "BuildingType": 3, "SubType": 3, "Protype": -1, "InType": 1, "BuildingLevelInfoList": [{ "InNum": 25 }] } // a storage for 25 gold
              },
              "UpConditionDic": { "20001": { "ConditionDic": { "1": 1 } } }, // from its second level on, building 2 needs the second level of the core
              "CoreCrystalInfoList": { "0": { "GoldNum": 100 }, "1": { "GoldNum": 100, "CrystalNum": 100 } }, // what the core itself can hold, by its level
              "CoreCrystalInfluence": { "0": { "_List": [{ "BuildingId": 1, "Num": 1 }, { "BuildingId": 2, "Num": 1 }, { "BuildingId": 30, "Num": 2 }] } } // the allowed buildings
            }
            """);

        Assert.Equal(
            [
                "data/scheme/Building.json:3: _List.1.BuildingLevelInfoList[2]: level 3 of building 1 costs more than the storages can hold while the core has level 2: lower the price",
                "data/scheme/Building.json:4: _List.2.BuildingLevelInfoList[2]: level 3 of building 2 costs more than the storages can hold while the core has level 2: lower the price, or ask for a higher core in `UpConditionDic`",
                "data/scheme/Exp.json:1: _List.10007: hero level 7 costs more than the storages can hold while the core has level 2",
            ],
            Mistakes());
    }

    [Fact]
    public void Stages_that_cannot_be_played_are_reported()
    {
        WriteEmptyGame();
        Write("data/scheme/Building.json", """{ "_List": { "1": {}, "2": {} } }""");
        Write("data/scheme/Dungeon.json", """
            {
              "_List": {
                "1": { "DungeonBuildingInfoList": [{ "Core": 1, "BuildingID": 1 }, { "BuildingID": 2 }] },
                "2": { "DungeonBuildingInfoList": [{ "Core": 1, "BuildingID": 1 }] },
                "3": { "DungeonBuildingInfoList": [{ "BuildingID": 2 }] }
              }
            }
            """);
        // Direction1 to Direction4 are the sides from which a stage can be attacked. Their values are models of arrows.
        Write("data/scheme/ExpStage.json", """
            {
              "_List": {
                "1": {
                  "ExpStageInfoList": {
                    "101": { "Dungeon": 1, "Direction1": 245, "NextStage": 102 },
                    "102": { "Dungeon": 1, "NextStage": 104 },
                    "103": { "Dungeon": 1, "Direction4": 245 },
                    "104": { "Dungeon": 1, "Direction1": 245, "Lv": 3 }
                  }
                },
                "2": { "UnlockStage": 201, "ExpStageInfoList": { "201": { "Dungeon": 1, "Direction1": 245 } } }
              }
            }
            """);
        Write("data/scheme/BossRush.json", """{ "_List": { "0": { "BossStage": 1, "UnlockStage": 301 } } }""");
        Write("data/scheme/ClimbingTower.json", """{ "_HomeLandDefenseInfoList": { "1": { "_TowerRoundInfoList": { "1": { "DungeonId": "2,1;5,2" }, "2": { "DungeonId": "1,1" }, "3": { "DungeonId": "" } } } } }""");

        Assert.Equal(
            [
                "data/scheme/BossRush.json:1: _List.0: boss 0 never opens: there is no stage 301",
                "data/scheme/ClimbingTower.json:1: _HomeLandDefenseInfoList.1._TowerRoundInfoList.2.DungeonId: the attackers must have the form \"side,dungeon;side,dungeon\", with sides from 2 to 5 and existing dungeons",
                "data/scheme/ClimbingTower.json:1: _HomeLandDefenseInfoList.1._TowerRoundInfoList.3.DungeonId: the attackers must have the form \"side,dungeon;side,dungeon\", with sides from 2 to 5 and existing dungeons",
                "data/scheme/Dungeon.json:4: _List.2: dungeon 2 has no defenders: neither heroes, nor buildings besides the core",
                "data/scheme/Dungeon.json:5: _List.3: dungeon 3 has no core: no building has `Core` 1",
                "data/scheme/ExpStage.json:11: _List.2.ExpStageInfoList.201: players can't reach stage 201: it isn't the `NextStage` of any stage",
                "data/scheme/ExpStage.json:11: _List.2: chapter 2 never opens: there is no stage 201 in an earlier chapter",
                "data/scheme/ExpStage.json:6: _List.1.ExpStageInfoList.102: stage 102 can't be attacked: set a side, `Direction1` to `Direction4`",
                "data/scheme/ExpStage.json:7: _List.1.ExpStageInfoList.103: players can't reach stage 103: it isn't the `NextStage` of any stage",
                "data/scheme/ExpStage.json:8: _List.1.ExpStageInfoList.104: players can't reach stage 104: there is no player level 3",
            ],
            Mistakes());
    }

    [Fact]
    public void Quests_that_never_begin_or_end_are_reported()
    {
        WriteEmptyGame();
        // Players can have one building of each kind, and upgrade each of them twice.
        Write("data/scheme/Building.json", """
            {
              "_List": {
                "1": { "BuildingType": 1, "BuildingLevelInfoList": [{}, {}, {}] },
                "2": { "BuildingType": 2, "WhetherBuild": 1, "BuildingLevelInfoList": [{}, {}, {}] }
              },
              "CoreCrystalInfluence": { "0": { "_List": [{ "BuildingId": 1, "Num": 1 }, { "BuildingId": 2, "Num": 1 }] } }
            }
            """);
        Write("data/scheme/ExpStage.json", """{ "_List": { "1": { "QuestList": [21], "ExpStageInfoList": { "101": { "Direction1": 245 } } } } }""");
        Write("data/scheme/quest.json", """
            {
              "_List": {
                "11": { "Type": 1, "NextQuest": 12, "StepInfoList": [{ "SubType": 4, "QuestValue1": 101 }] }, // stage 101
                "12": { "Type": 1, "PlayerLv": 3, "StepInfoList": [{ "SubType": 13, "QuestValue1": 3 }, { "SubType": 13, "QuestValue1": 2 }] }, // the player levels 3 and 2
                "13": { "Type": 1, "NextQuest": 14, "StepInfoList": [{ "SubType": 88 }] }, // purchases in the arena's shop
                // A hero of level 11, two buildings of type 2, an unknown goal, four upgrades of buildings, and five.
                "14": { "Type": 1, "NextQuest": 13, "StepInfoList": [{ "SubType": 10, "QuestValue1": 11 }, { "SubType": 8, "QuestValue1": 2, "QuestValue6": 2 }, { "SubType": 5 }, { "SubType": 29, "QuestValue6": 4 }, { "SubType": 29, "QuestValue6": 5 }] },
                "21": { "Type": 2, "StepInfoList": [{ "SubType": 17 }] }, // a hero who guards a building
                "22": { "Type": 2, "StepInfoList": [{ "SubType": 4, "QuestValue1": 101 }] }, // stage 101
                "23": { "Type": 6 },
                "24": { "Type": 7 },
                "25": { "Type": 8 }
              }
            }
            """);

        Assert.Equal(
            [
                "data/scheme/quest.json:10: _List.23: players never see quest 23: add it to Achievement.json",
                "data/scheme/quest.json:11: _List.24: quest 24 never begins: there is no type 7",
                "data/scheme/quest.json:12: _List.25: quest 25 never begins: add it to a `QuestIdList` in Activity.json",
                "data/scheme/quest.json:4: _List.12.StepInfoList[0]: no player can reach the goal PlayerLevel with these values",
                "data/scheme/quest.json:4: _List.12: quest 12 asks for less than an earlier main quest (goal PlayerLevel)",
                "data/scheme/quest.json:4: _List.12: quest 12 never begins: there is no player level 3",
                "data/scheme/quest.json:5: _List.13.StepInfoList[0]: the game doesn't count the goal ArenaShop",
                "data/scheme/quest.json:5: _List.13: main quest 13 never begins: it isn't in the chain of `NextQuest` that starts with the first main quest",
                "data/scheme/quest.json:7: _List.14.StepInfoList[0]: no player can reach the goal HeroesOfLevel with these values",
                "data/scheme/quest.json:7: _List.14.StepInfoList[1]: no player can reach the goal BuildingsOfType with these values",
                "data/scheme/quest.json:7: _List.14.StepInfoList[2]: the game doesn't count the goal 5",
                "data/scheme/quest.json:7: _List.14.StepInfoList[4]: no player can reach the goal BuildingsRaised with these values",
                "data/scheme/quest.json:7: _List.14: main quest 14 never begins: it isn't in the chain of `NextQuest` that starts with the first main quest",
                "data/scheme/quest.json:8: _List.21: quest 21 has type 2, so it must have one step, which asks for a stage (`SubType` 4)",
                "data/scheme/quest.json:9: _List.22: quest 22 never begins: add it to the `QuestList` of a chapter in ExpStage.json",
            ],
            Mistakes());
    }

    [Fact]
    public void Features_and_guides_that_never_appear_are_reported()
    {
        WriteEmptyGame();
        Write("data/scheme/Account.json", """{ "FunctionInfoList": { "1": { "Level": 2, "OpenDungeon": -1 }, "2": { "Level": 3 } }, "_List": { "1": {}, "2": {} } }"""); // two player levels
        Write("data/scheme/quest.json", """{ "_List": { "11": { "Type": 1, "NextQuest": 12 }, "12": { "Type": 1 } } }""");
        // The guides of type 2 wait for a quest, and those of type 8 for another guide.
        Write("data/scheme/guide.json", """
            {
              "GuideIdList": [3002, 3001],
              "_List": {
                "2": { "_List": [{ "GuideId": 3001, "ValueList": [11] }, { "GuideId": 3002, "ValueList": [12] }, { "GuideId": 3003, "ValueList": [15] }] },
                "8": { "_List": [{ "GuideId": 3004, "ValueList": [3005] }] }
              }
            }
            """);

        Assert.Equal(
            [
                "data/scheme/Account.json:1: FunctionInfoList.2: feature 2 never opens: there is no player level 3. To keep it closed, set `OpenDungeon` to -1",
                "data/scheme/guide.json:2: GuideIdList[1]: guide 3001 never appears: a guide before it in this list waits for a later quest",
                "data/scheme/guide.json:4: _List.2._List[2]: guide 3003 never appears: there is no quest 15",
                "data/scheme/guide.json:5: _List.8._List[0]: guide 3004 never appears: there is no guide 3005",
            ],
            Mistakes());
    }

    [Fact]
    public void Mistakes_in_settings_and_in_the_servers_files_are_reported()
    {
        Write("texts/All.json", """{ "5": { "en": "Notices" } }""");
        Write("data/scheme/Items.json", """{ "_List": { "5000": {} } }""");
        Write("data/scheme/quest.json", """{ "_List": { "11": { "Reward": [{ "ItemId": -7 }, { "ItemId": -9 }] } } }"""); // the resources 7 and 9
        Write("../src/LocalServices/Play/shops.json", """[{ "Number": 3, "Goods": [{ "Item": 5000, "Cost": -7 }, { "Item": 5001, "Cost": -13 }] }]""");
        Write("../src/LocalServices/Play/calendar.json", """{ "Board": { "title": "5", "content": { "1": { "title": "Welcome!" } } } }""");
        Write("config/Parameters.json", """{ "_GroupNameList": ["a"], "_GroupValueList": [{ "KeyList": ["Gold", "Name"], "TypeList": [0, 1], "ValueList": ["many", "Ann"] }, { "KeyList": ["Gems"] }] }""");

        Assert.Equal(
            [
                "../src/LocalServices/Play/calendar.json:1: Board.content.1.title: write the number of a text instead of \"Welcome!\"",
                "../src/LocalServices/Play/shops.json:1: 0.Goods[1].Cost: players never get the resource 13, which is the price here",
                "../src/LocalServices/Play/shops.json:1: 0.Goods[1].Item: there is no item 5001",
                "../src/LocalServices/Play/shops.json:1: 0.Number: the shop shows 3 goods, but has only 2: add goods or write a lower number",
                "config/Parameters.json:1: _GroupValueList[0].ValueList: Gold is \"many\": write a number, or set its type to 1",
                "config/Parameters.json:1: _GroupValueList[1].ValueList: `KeyList`, `TypeList` and `ValueList` must have the same length",
                "data/scheme/quest.json:1: _List.11.Reward[1].ItemId: players get the resource 9 here, but can't spend it anywhere",
            ],
            Mistakes());
    }

    [Fact]
    public void Unreadable_files_of_the_servers_are_reported()
    {
        Write("texts/All.json", "{}");
        Write("../src/LocalServices/Play/shops.json", """[{ "Item": 5001 "Cost": -13 }]""");
        Assert.Equal(["../src/LocalServices/Play/shops.json:1: is a comma missing here or in the line before?"], Mistakes());
        Write("../src/LocalServices/Play/shops.json", """[{ "Item": 5000 }, { "Item": 5000, "Item": 5000 }]""");
        Assert.Equal(["../src/LocalServices/Play/shops.json:1: `Item` stands twice in the same record"], Mistakes());
    }

    /// <summary>
    /// Writes the tables without which it isn't checked whether players can reach and afford everything. All are empty, apart from two player levels.
    /// </summary>
    private void WriteEmptyGame()
    {
        Write("texts/All.json", "{}");
        foreach (var table in (string[])["Achievement", "Activity", "BossRush", "Building", "ClimbingTower", "Dungeon", "Exp", "ExpStage", "guide", "Hero", "quest"])
        {
            Write($"data/scheme/{table}.json", "{}");
        }
        // The highest level of heroes and of the core, for each player level.
        Write("data/scheme/Account.json", """{ "_List": { "1": { "HeroLimit": 5, "BuildLimit": 1 }, "2": { "HeroLimit": 10, "BuildLimit": 2 } } }""");
    }

    private IEnumerable<string> Mistakes() => DataCheck.Find(_content, asset => asset.AssetName == "a")
        .Select(mistake => Path.GetRelativePath(_content, mistake).Split("The JSON")[0]) // leaves out what the JSON library says
        .Order(StringComparer.Ordinal);

    private void Write(string file, string text)
    {
        var path = Path.Combine(_content, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
