using Vantor.ContentBuilder;

namespace Vantor.Tables.Tests;

/// <summary>
/// Tests which mistakes in the content are reported. Each test writes a small content folder without mistakes, then adds files that have some.
/// </summary>
public sealed class DataCheckTests : IDisposable
{
    /// <summary>The only asset that exists in these tests.</summary>
    private const string _existingAsset = "a";

    private readonly string _folder = Directory.CreateTempSubdirectory("content-").FullName;

    private string _content => Path.Combine(_folder, "content");

    public void Dispose() => Directory.Delete(_folder, true);

    [Theory]
    [InlineData("""{ "2": { "en": "Half" } }""", "2: there is no translation for zh")]
    [InlineData("""{ "2": { "en": "{0} of {1}", "zh": "{1}/{0}" } }""", "2: its translations have different placeholders, or the same ones in another order")]
    [InlineData("""{ "2": { "en": "3%", "zh": "<color=#C9432F>3%" } }""", "2: each `<color=...>` needs a `</color>`")]
    public void Mistakes_in_texts_are_reported(string texts, string mistake)
    {
        Write("texts/All.json", """{ "1": { "en": "Knight", "zh": "骑士" } }""");
        AssertMistake("texts/More.json", texts, mistake);
    }

    /// <summary>Some languages have a folder of their own, here French.</summary>
    [Theory]
    [InlineData("""{ "2": "{0}" }""", "2: its translations have different placeholders, or the same ones in another order")]
    [InlineData("""{ "3": "Rien" }""", "3: there is no text 3 in English")]
    [InlineData("""{ "1": "Chevalier" }""", "1: another file of this language also has a text 1")]
    public void Mistakes_in_the_folder_of_a_language_are_reported(string texts, string mistake)
    {
        Write("texts/All.json", """{ "1": { "en": "Knight" }, "2": { "en": "{0} of {1}" } }""");
        Write("texts/fr/All.json", """{ "1": "Chevalier" }""");
        AssertMistake("texts/fr/More.json", texts, mistake);
    }

    [Fact]
    public void Texts_in_a_language_that_players_cannot_choose_are_reported()
    {
        Write("data/Language/GlobalInfo.json", """{ "GlobalList": [{ "PathName": "fr" }] }""");
        Write("texts/fr/All.json", "{}");
        Write("texts/it/All.json", "{}");
        Assert.Equal(["texts/it:1: nobody sees these texts: no row of Language/GlobalInfo.json has the `PathName` \"it\""], Mistakes());
    }

    [Theory]
    [InlineData("Heroes", "{}", "the game has no table with this name")]
    [InlineData("Hero", """{ "_List": { "2002": { "Hp": 5 } } }""", "_List.2002.Hp: there is no member `Hp` here")]
    [InlineData("Buff", """{ "_List": { "9": { "LastTime": 5, "Probability": 5, "Delay": 0 } } }""", "_List.9.Probability: the game doesn't use this value")] // Delay is unused as well, but 0 counts as missing
    [InlineData("Magic", """{ "_SlotList": [{ "SlotId": 1 }] }""", "_SlotList: the game doesn't use this value")]
    public void Unknown_tables_and_values_are_reported(string table, string rows, string mistake)
    {
        Write("texts/All.json", "{}");
        AssertMistake($"data/scheme/{table}.json", rows, mistake);
    }

    [Theory]
    [InlineData("scheme/Skill", """{ "_List": { "7": { "NameId": 600000 }, "8": { "NameId": 3 } } }""", "_List.8.NameId: there is no text 3")]
    [InlineData("scheme/Hero", """{ "_List": { "2001": { "NameId": 1, "NicknameId": 3 } } }""", "_List.2001.NicknameId: there is no text 3")]
    [InlineData("scheme/Hero", """{ "_List": { "2001": { "StartInfoList": [{ "Skill": 7 }, { "Skill": 8 }] } } }""", "_List.2001.StartInfoList[1].Skill: Skill.json has no row 8")] // StartInfoList has the values for each star
    [InlineData("scheme/ExpStage", """{ "_List": { "1": { "ExpStageInfoList": { "101": { "RoleAvatar": 2009 } } } } }""", "_List.1.ExpStageInfoList.101.RoleAvatar: Hero.json has no row 2009")]
    [InlineData("scheme/Dungeon", """{ "_List": { "1": { "DungeonBuildingInfoList": [{ "characters": [{ "CharacterID": 2001, "Star": 2 }] }] } } }""", "_List.1.DungeonBuildingInfoList[0].characters[0].Star: hero 2001 has no star 2")]
    [InlineData("WorldMap/Area", """{ "Land": ["r"] }""", "Land[0]: `Signs` has no sign \"r\"")] // Land draws the map with characters, and Signs says what each character stands for
    [InlineData("WorldMap/Area", """{ "People": { "2005": {} } }""", "People.2005.Npc: NPC.json has no row 2005")] // the keys of People are ids of NPCs
    public void References_to_missing_rows_and_texts_are_reported(string table, string rows, string mistake)
    {
        Write("texts/All.json", """{ "1": { "en": "Knight" } }""");
        Write("texts/More.json", """{ "600000": { "en": "Sword" } }""");
        Write("data/scheme/Skill.json", """{ "_List": { "7": { "NameId": 600000 } } }""");
        Write("data/scheme/Hero.json", """{ "_List": { "2001": { "NameId": 1, "StartInfoList": [{ "Star": 0 }, { "Star": 1 }] } } }""");
        AssertMistake($"data/{table}.json", rows, mistake);
    }

    [Fact]
    public void Missing_items_are_reported_with_their_line()
    {
        Write("texts/All.json", "{}");
        Write("data/scheme/Items.json", """{ "_List": { "5000": {} }, "HeroFragmentInfoList": { "2001": {} } }""");
        Write("data/scheme/Hero.json", """
            {
              "_List": {
                "2001": {
                  "RewardRes": [{ "ItemId": -3 }, { "ItemId": 5000 }, { "ItemId": 2001 }, { "ItemId": 5001 }] // a resource, an item, a fragment of a hero, and nothing
                }
              }
            }
            """);
        Assert.Equal(["data/scheme/Hero.json:4: _List.2001.RewardRes[3].ItemId: there is no item 5001"], Mistakes());
    }

    [Fact]
    public void Missing_assets_are_reported()
    {
        Write("texts/All.json", "{}");
        Write("data/Game/HeroRes.json", $$"""{ "HeroAssetList": { "1": { "BundleName": "models", "AssetName": "{{_existingAsset}}" }, "2": { "BundleName": "models", "AssetName": "b" } } }""");
        Assert.Equal(["data/Game/HeroRes.json:1: HeroAssetList.2.AssetName: there is no asset models/b"], Mistakes());
    }

    [Fact]
    public void References_to_an_unreadable_table_are_not_reported()
    {
        Write("texts/All.json", "{}");
        Write("data/scheme/Hero.json", """{ "_List": { "2002": { "Hp": 5 } } }"""); // can't be read, because there is no member Hp
        Write("data/scheme/ExpStage.json", """{ "_List": { "1": { "ExpStageInfoList": { "101": { "RoleAvatar": 2009 } } } } }"""); // hero 2009 could be in the unreadable Hero.json
        Assert.Equal(["data/scheme/Hero.json:1: _List.2002.Hp: there is no member `Hp` here"], Mistakes());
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

    /// <summary>
    /// While the core has its first level, the storages can hold 150 gold and no crystal; with the second level, 150 gold and 100 crystal. Levels of
    /// buildings count from 0 in the tables, and from 1 in the reported mistakes.
    /// </summary>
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
              "UpConditionDic": { "20001": { "ConditionDic": { "1": 1 } } }, // level 1 of building 2 needs level 1 of the core. Both count from 0
              "CoreCrystalInfoList": { "0": { "GoldNum": 100 }, "1": { "GoldNum": 100, "CrystalNum": 100 } }, // what the core itself (CoreCrystal) can hold, by its level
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

    [Theory]
    [InlineData("Account", """{ "_List": {} }""", "there are no player levels")]
    [InlineData("Area", """{ "_List": { "2": {} } }""", "row 21 is missing. It lists regions that players' islands can't enter")]
    public void Missing_rows_that_the_game_needs_are_reported(string table, string rows, string mistake)
    {
        WriteEmptyGame();
        AssertMistake($"data/scheme/{table}.json", rows, $"_List: {mistake}");
    }

    [Theory]
    [InlineData("""{ "Core": 1, "BuildingID": 1 }""", "dungeon 1 has no defenders: neither heroes, nor buildings besides the core")]
    [InlineData("""{ "BuildingID": 2 }""", "dungeon 1 has no core: no building has `Core` 1")]
    public void Dungeons_that_cannot_be_played_are_reported(string building, string mistake)
    {
        WriteEmptyGame();
        Write("data/scheme/Building.json", """{ "_List": { "1": {}, "2": {} } }""");
        AssertMistake("data/scheme/Dungeon.json", $$"""{ "_List": { "1": { "DungeonBuildingInfoList": [{{building}}] } } }""", $"_List.1: {mistake}");
    }

    /// <summary>Players begin with stage 101. Direction1 to Direction4 are the sides from which a stage can be attacked; their values are models of arrows.</summary>
    [Theory]
    [InlineData("""{ "101": { "Direction1": 245, "NextStage": 102 }, "102": {} }""", "102: stage 102 can't be attacked: set a side, `Direction1` to `Direction4`")]
    [InlineData("""{ "101": { "Direction1": 245 }, "102": { "Direction4": 245 } }""", "102: players can't reach stage 102: it isn't the `NextStage` of any stage")]
    [InlineData("""{ "101": { "Direction1": 245, "NextStage": 102 }, "102": { "Direction1": 245, "Lv": 3 } }""", "102: players can't reach stage 102: there is no player level 3")]
    public void Stages_that_cannot_be_played_are_reported(string stages, string mistake)
    {
        WriteEmptyGame();
        AssertMistake("data/scheme/ExpStage.json", $$"""{ "_List": { "1": { "ExpStageInfoList": {{stages}} } } }""", $"_List.1.ExpStageInfoList.{mistake}");
    }

    [Fact]
    public void Chapters_that_never_open_are_reported()
    {
        WriteEmptyGame();
        Write("data/scheme/ExpStage.json", """
            {
              "_List": {
                "1": { "ExpStageInfoList": { "101": { "Direction1": 245, "NextStage": 201 } } },
                "2": { "UnlockStage": 201, "ExpStageInfoList": { "201": { "Direction1": 245 } } } // opens with a stage of its own
              }
            }
            """);
        Assert.Equal(["data/scheme/ExpStage.json:4: _List.2: chapter 2 never opens: there is no stage 201 in an earlier chapter"], Mistakes());
    }

    [Fact]
    public void Bosses_that_never_open_are_reported()
    {
        WriteEmptyGame();
        AssertMistake("data/scheme/BossRush.json", """{ "_List": { "0": { "UnlockStage": 301 } } }""", "_List.0: boss 0 never opens: there is no stage 301");
    }

    /// <summary>In each round of the Homeland Defence, islands from the table of dungeons attack, each from another side.</summary>
    /// <param name="attackers">A side and a dungeon for each attacker: "side,dungeon;side,dungeon".</param>
    [Theory]
    [InlineData("2,1;5,2")] // there is no dungeon 2
    [InlineData("1,1")] // there is no side 1
    [InlineData("")]
    public void Invalid_attackers_of_the_island_are_reported(string attackers)
    {
        WriteEmptyGame();
        Write("data/scheme/Building.json", """{ "_List": { "1": {}, "2": {} } }""");
        Write("data/scheme/Dungeon.json", """{ "_List": { "1": { "DungeonBuildingInfoList": [{ "Core": 1, "BuildingID": 1 }, { "BuildingID": 2 }] } } }""");
        AssertMistake(
            "data/scheme/ClimbingTower.json",
            $$"""{ "_HomeLandDefenseInfoList": { "1": { "_TowerRoundInfoList": { "1": { "DungeonId": "2,1;5,1" }, "2": { "DungeonId": "{{attackers}}" } } } } }""",
            "_HomeLandDefenseInfoList.1._TowerRoundInfoList.2.DungeonId: the attackers must have the form \"side,dungeon;side,dungeon\", with sides from 2 to 5 and existing dungeons");
    }

    /// <summary>Quests of type 1 are main quests. Each names the next one, and players begin with the first that no other quest names.</summary>
    [Theory]
    [InlineData("""{ "11": { "Type": 1 }, "13": { "Type": 1 } }""", "13: main quest 13 never begins: it isn't in the chain of `NextQuest` that starts with the first main quest")]
    [InlineData("""{ "11": { "Type": 1 }, "13": { "Type": 1, "NextQuest": 13 } }""", "13: main quest 13 never begins: it isn't in the chain of `NextQuest` that starts with the first main quest")]
    [InlineData("""{ "11": { "Type": 1, "PlayerLv": 3 } }""", "11: quest 11 never begins: there is no player level 3")]
    [InlineData("""{ "22": { "Type": 2, "StepInfoList": [{ "SubType": 4, "QuestValue1": 101 }] } }""", "22: quest 22 never begins: add it to the `QuestList` of a chapter in ExpStage.json")]
    [InlineData("""{ "23": { "Type": 6 } }""", "23: players never see quest 23: add it to Achievement.json")]
    [InlineData("""{ "24": { "Type": 7 } }""", "24: quest 24 never begins: there is no type 7")]
    [InlineData("""{ "25": { "Type": 8 } }""", "25: quest 25 never begins: add it to a `QuestIdList` in Activity.json")]
    public void Quests_that_never_begin_are_reported(string quests, string mistake)
    {
        WriteEmptyGame();
        Write("data/scheme/ExpStage.json", """{ "_List": { "1": { "ExpStageInfoList": { "101": { "Direction1": 245 } } } } }""");
        AssertMistake("data/scheme/quest.json", $$"""{ "_List": {{quests}} }""", $"_List.{mistake}");
    }

    /// <summary>SubType is what a quest asks for. Players can reach level 2, and have a core and one other building, each with two upgrades.</summary>
    [Theory]
    [InlineData("""{ "SubType": 4, "QuestValue1": 102 }""", "no player can reach the goal ExpeditionStage with these values")] // there is only stage 101
    [InlineData("""{ "SubType": 13, "QuestValue1": 3 }""", "no player can reach the goal PlayerLevel with these values")]
    [InlineData("""{ "SubType": 10, "QuestValue1": 11 }""", "no player can reach the goal HeroesOfLevel with these values")] // the highest hero level is 10
    [InlineData("""{ "SubType": 8, "QuestValue1": 2, "QuestValue6": 2 }""", "no player can reach the goal BuildingsOfType with these values")] // asks for two buildings of type 2
    [InlineData("""{ "SubType": 29, "QuestValue6": 5 }""", "no player can reach the goal BuildingUpgrades with these values")] // asks for five upgrades
    [InlineData("""{ "SubType": 88 }""", "the game doesn't count the goal ArenaShop")] // the goal has a name, but the game doesn't notice when players reach it
    [InlineData("""{ "SubType": 5 }""", "the game doesn't count the goal 5")]
    public void Impossible_goals_of_quests_are_reported(string goal, string mistake)
    {
        const string possibleGoals = """{ "SubType": 4, "QuestValue1": 101 }, { "SubType": 13, "QuestValue1": 2 }, { "SubType": 29, "QuestValue6": 4 }""";
        WriteEmptyGame();
        Write("data/scheme/ExpStage.json", """{ "_List": { "1": { "ExpStageInfoList": { "101": { "Direction1": 245 } } } } }""");
        Write("data/scheme/Building.json", """
            {
              "_List": {
                "1": { "BuildingType": 1, "BuildingLevelInfoList": [{}, {}, {}] },
                "2": { "BuildingType": 2, "WhetherBuild": 1, "BuildingLevelInfoList": [{}, {}, {}] }
              },
              "CoreCrystalInfluence": { "0": { "_List": [{ "BuildingId": 1, "Num": 1 }, { "BuildingId": 2, "Num": 1 }] } }
            }
            """);
        AssertMistake("data/scheme/quest.json", $$"""{ "_List": { "31": { "Type": 3, "StepInfoList": [{{possibleGoals}}, {{goal}}] } } }""", $"_List.31.StepInfoList[3]: {mistake}");
    }

    [Fact]
    public void Main_quest_that_asks_for_less_than_an_earlier_one_is_reported()
    {
        WriteEmptyGame();
        AssertMistake(
            "data/scheme/quest.json",
            """{ "_List": { "11": { "Type": 1, "NextQuest": 12, "StepInfoList": [{ "SubType": 13, "QuestValue1": 2 }] }, "12": { "Type": 1, "StepInfoList": [{ "SubType": 13, "QuestValue1": 1 }] } } }""",
            "_List.12: quest 12 asks for less than an earlier main quest (goal PlayerLevel)");
    }

    /// <summary>Quests of type 2 belong to a chapter of the expedition, and can only ask for one of its stages.</summary>
    [Fact]
    public void Quest_of_a_chapter_with_another_goal_is_reported()
    {
        WriteEmptyGame();
        Write("data/scheme/ExpStage.json", """{ "_List": { "1": { "QuestList": [21], "ExpStageInfoList": { "101": { "Direction1": 245 } } } } }""");
        AssertMistake(
            "data/scheme/quest.json",
            """{ "_List": { "21": { "Type": 2, "StepInfoList": [{ "SubType": 17 }] } } }""",
            "_List.21: quest 21 has type 2, so it must have one step, which asks for a stage (`SubType` 4)");
    }

    [Fact]
    public void Features_that_never_open_are_reported()
    {
        WriteEmptyGame();
        AssertMistake(
            "data/scheme/Account.json",
            """{ "FunctionInfoList": { "1": { "Level": 2, "OpenDungeon": -1 }, "2": { "Level": 3 } }, "_List": { "1": {}, "2": {} } }""", // there are two player levels
            "FunctionInfoList.2: feature 2 never opens: there is no player level 3. To keep it closed, set `OpenDungeon` to -1");
    }

    [Fact]
    public void Guides_that_never_appear_are_reported()
    {
        WriteEmptyGame();
        Write("data/scheme/quest.json", """{ "_List": { "11": { "Type": 1, "NextQuest": 12 }, "12": { "Type": 1 } } }""");
        // A guide is a part of the tutorial. Guides under "2" begin after a quest, those under "8" after another guide.
        // GuideIdList is the order of the guides.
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
                "data/scheme/guide.json:2: GuideIdList[1]: guide 3001 never appears: a guide before it in this list waits for a later quest",
                "data/scheme/guide.json:4: _List.2._List[2]: guide 3003 never appears: there is no quest 15",
                "data/scheme/guide.json:5: _List.8._List[0]: guide 3004 never appears: there is no guide 3005",
            ],
            Mistakes());
    }

    [Theory]
    [InlineData("""{ "KeyList": ["Gold", "Name"], "TypeList": [0, 1], "ValueList": ["many", "Ann"] }""", "Gold is \"many\": write a number, or set its type to 1")]
    [InlineData("""{ "KeyList": ["Gems"] }""", "`KeyList`, `TypeList` and `ValueList` must have the same length")]
    public void Mistakes_in_parameters_are_reported(string parameters, string mistake)
    {
        Write("texts/All.json", "{}");
        AssertMistake("config/Parameters.json", $$"""{ "_GroupNameList": ["a"], "_GroupValueList": [{{parameters}}] }""", $"_GroupValueList[0].ValueList: {mistake}");
    }

    /// <summary>Players get the resource 7 for a quest, and must be able to spend it. So each file here has something that costs this resource.</summary>
    [Theory]
    [InlineData("shops", """[{ "Goods": [{ "Item": 5000, "Cost": -7 }, { "Item": 5001, "Cost": -7 }] }]""", "0.Goods[1].Item: there is no item 5001")]
    [InlineData("shops", """[{ "Goods": [{ "Item": 5000, "Cost": -7 }, { "Item": 5000, "Cost": -13 }] }]""", "0.Goods[1].Cost: players never get the resource 13, which is the price here")]
    [InlineData("shops", """[{ "Number": 2, "Goods": [{ "Item": 5000, "Cost": -7 }] }]""", "0.Number: the shop shows 2 goods, but has only 1: add goods or write a lower number")]
    [InlineData("calendar", """{ "Board": { "title": "5", "content": { "1": { "title": "Welcome!" } } }, "Cost": -7 }""", "Board.content.1.title: write the number of a text instead of \"Welcome!\"")]
    public void Mistakes_in_the_servers_files_are_reported(string file, string json, string mistake)
    {
        Write("texts/All.json", """{ "5": { "en": "Notices" } }""");
        Write("data/scheme/Items.json", """{ "_List": { "5000": {} } }""");
        Write("data/scheme/quest.json", """{ "_List": { "11": { "Reward": [{ "ItemId": -7 }] } } }""");
        AssertMistake($"../src/LocalServices/Play/{file}.json", json, mistake);
    }

    [Fact]
    public void Resources_that_players_cannot_spend_are_reported()
    {
        Write("texts/All.json", "{}");
        Write("../src/LocalServices/Play/shops.json", """[{ "Cost": -7 }]""");
        AssertMistake(
            "data/scheme/quest.json",
            """{ "_List": { "11": { "Reward": [{ "ItemId": -7 }, { "ItemId": -9 }] } } }""",
            "_List.11.Reward[1].ItemId: players get the resource 9 here, but can't spend it anywhere");
    }

    [Theory]
    [InlineData("""[{ "Item": 5001 "Cost": -13 }]""", "is a comma missing here or in the line before?")]
    [InlineData("""[{ "Item": 5000 }, { "Item": 5000, "Item": 5000 }]""", "`Item` stands twice in the same record")]
    public void Unreadable_files_of_the_servers_are_reported(string json, string mistake)
    {
        Write("texts/All.json", "{}");
        AssertMistake("../src/LocalServices/Play/shops.json", json, mistake);
    }

    /// <summary>
    /// Writes the tables that are needed to check whether players can reach and afford everything. All are empty, apart from two player levels.
    /// </summary>
    private void WriteEmptyGame()
    {
        Write("texts/All.json", "{}");
        foreach (var table in (string[])["Achievement", "Activity", "BossRush", "Building", "ClimbingTower", "Dungeon", "Exp", "ExpStage", "guide", "Hero", "quest"])
        {
            Write($"data/scheme/{table}.json", "{}");
        }
        Write("data/scheme/Area.json", """{ "_List": { "2": {}, "21": {} } }""");
        // The highest level of heroes and of the core, for each player level.
        Write("data/scheme/Account.json", """{ "_List": { "1": { "HeroLimit": 5, "BuildLimit": 1 }, "2": { "HeroLimit": 10, "BuildLimit": 2 } } }""");
    }

    /// <summary>Writes a file with one mistake in its only line, and checks that this is the only mistake that is reported.</summary>
    private void AssertMistake(string file, string json, string mistake)
    {
        Write(file, json);
        Assert.Equal([$"{file}:1: {mistake}"], Mistakes());
    }

    private IEnumerable<string> Mistakes() => DataCheck.Find(_content, static asset => asset.AssetName == _existingAsset)
        .Select(mistake => Path.GetRelativePath(_content, mistake).Split("The JSON")[0]) // leaves out what the JSON library says
        .Order(StringComparer.Ordinal);

    private void Write(string file, string text)
    {
        var path = Path.Combine(_content, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
