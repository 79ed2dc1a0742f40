using System.Text.Json.Nodes;
using AccountMsg;
using ArenaMsg;
using BuildingMsg;
using DuplicateMsg;
using HeroMsg;
using LoginMsg;
using MapMsg;
using QuestMsg;
using RewardBarMsg;
using Vantor.Data.Scheme.Info;
using Vantor.LocalServices;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <content>Tests islands that were saved by another version of the game, with other rules or design tables.</content>
public sealed partial class SavingTests
{
    /// <summary>An island can be older than some of the rules, so its buildings may break them.</summary>
    /// <param name="x">The column to which the building moves: its own one, or another that also breaks the rules.</param>
    /// <param name="refusal">0 if the building may stand there, otherwise the reason.</param>
    [Theory]
    [InlineData(18, 0)]
    [InlineData(12, (int)Refusal.NoRoom)]
    public void Building_that_breaks_the_rules_may_stay(int x, int refusal)
    {
        var moves = _client.Hear(MSG_RESP_MOVEBUILD.Parser);
        RestartServers(() => Edit(IslandFile, "\"X\": 19,", "\"X\": 18,")); // new buildings can only begin in odd columns
        _client.Send(new MSG_REQUEST_MOVEBUILD { IndexId = 2, PosX = (uint)x, PosY = 25 }, MsgTypes._MSG_REQUEST_MOVEBUILD);
        _client.Until(() => moves.Count == 1);
        Assert.Equal(refusal, moves[0].RetCode);
    }

    [Theory]
    [InlineData("\"BuildingId\": 4", "\"BuildingId\": 999")]
    [InlineData("\"hero_id\": 2001", "\"hero_id\": 999")]
    public void Island_with_unknown_buildings_or_heroes_still_opens(string known, string unknown)
    {
        RestartServers(() =>
        {
            Edit(IslandFile, known, unknown);
            Edit(IslandFile, "\"DoneAt\": 0", "\"DoneAt\": 1"); // as if all buildings were under construction
        });
        ChangeLanguage(3); // makes the server save the island
        _client.Until(() => _languageAnswers.Count == 1);
        Assert.Contains(unknown, File.ReadAllText(IslandFile));
    }

    [Fact]
    public void Old_player_can_gain_a_resource_added_later()
    {
        const int newestResource = 13;
        var amounts = _client.Hear(MSG_RESP_UPDATERESOURCE.Parser);
        RestartServers(() =>
        {
            var island = JsonNode.Parse(ReadWithoutChecksum(IslandFile))!;
            island["Role"]!["Resource"]!.AsArray().RemoveAt(newestResource);
            File.WriteAllText(IslandFile, island.ToJsonString());
        });
        _servers.Game.GiveItem(_userId, -newestResource, 5);
        _client.Until(() => amounts.Exists(static amount => amount is { ResType: newestResource, ResValue: 5 }));
    }

    [Fact]
    public void Player_saved_by_an_earlier_version_keeps_all_seasons()
    {
        var raids = _client.Hear(MSG_DBSERVER_ARENA_PLUNDER_INFO.Parser);
        var passes = _client.Hear(MSG_RESP_GET_REWARD_TOKEN.Parser);
        RestartServers(() =>
        {
            // The earlier version had no lists of ended seasons.
            var island = JsonNode.Parse(ReadWithoutChecksum(IslandFile))!.AsObject();
            foreach (var added in island.Select(static part => part.Key).Where(static key => key.StartsWith("Ended", StringComparison.Ordinal)).ToList())
            {
                island.Remove(added);
            }
            // The tests begin on 1 January 2030. The seasons of the raids and of the pass began in December, and are still running.
            island["PlunderArena"] = JsonNode.Parse("""{ "startTime": "1891814400", "maxSeasonGradeId": 202, "seasonPoint": 300, "maxSeasonPoint": 300 }""");
            island["Pass"] = JsonNode.Parse("""{ "cur_value": "5", "start_tm": "1892160000" }""");
            // The earlier version kept a copy of the seasons when the clock jumped. This version ignores the copy.
            island["BeforeLeap"] = JsonNode.Parse("""{ "LeaptTo": 1897387200, "Pass": {}, "Raids": { "startTime": "1891814400" }, "ShowdownDays": { "21915": 0 }, "Events": { "Begin": 21915 } }""");
            File.WriteAllText(IslandFile, island.ToJsonString());
        });
        _client.Send(new MSG_REQUEST_GET_REWARD_TOKEN(), MsgTypes._MSG_REQUEST_GET_REWARD_TOKEN);
        _client.Until(() => passes.Count == 1);
        Assert.Equal((300, 5ul), (raids[^1].SeasonPoint, passes[0].Info.CurValue));
        Assert.Empty(_problems);
    }

    [Fact]
    public void Removed_table_rows_do_not_break_a_saved_island()
    {
        var quests = _client.Hear(MSG_RESP_QUEST.Parser);
        var heroes = _client.Hear(MSG_DBSERVER_HEROINFO.Parser);
        var kingdomOrders = _client.Hear(MSG_RESP_REWARD_ORDER_INFO.Parser);
        var boxes = _client.Hear(MSG_RESP_REWARD_BAR_LOAD.Parser);
        var stages = _client.Hear(MSG_RESP_KING_EXPEDITION_CHALLENGE.Parser);
        RestartServers(() =>
        {
            var island = JsonNode.Parse(ReadWithoutChecksum(IslandFile))!;
            island["Heroes"]!["data"]!.AsArray().Add(JsonNode.Parse("""{ "hero_id": 999, "level": 5, "star": 1, "is_limit_hero": true, "expire_at": "1" }"""));
            // "Orders" are purchases in the store, "Bounties" are kingdom orders. Nothing with the number 999 exists, and no stage 100199.
            island["Orders"] = JsonNode.Parse("""[{ "Number": "a", "Product": 999, "IsDelivered": false }]""");
            island["Bounties"]!["data"] = JsonNode.Parse("""[{ "id": 999, "start_time": "1", "hero_ids": [2001] }]""");
            island["RewardBar"] = JsonNode.Parse("""{ "bars": [{ "slot_id": 0, "item_id": 999, "status": "BS_OPENING" }], "refresh_at": "1" }""");
            island["Expedition"]!["data"]!["cur_stage_id"] = 100199;
            File.WriteAllText(IslandFile, island.ToJsonString());
        });
        _client.Send(new MSG_REQUEST_REWARD_BAR_LOAD(), MsgTypes._MSG_REQUEST_REWARD_BAR_LOAD);
        const int nextStage = 100201; // the first one after 100199
        _client.Send(new MSG_REQUEST_KING_EXPEDITION_CHALLENGE { StageId = nextStage }, MsgTypes._MSG_REQUEST_KING_EXPEDITION_CHALLENGE);
        _client.Until(() => stages.Count == 1);
        // The login has sent the quests, the unknown box isn't shown, and the next stage can be played.
        Assert.Equal((1, 0, 0), (quests.Count, boxes[0].Bars.Count, stages[0].RetCode));
        Assert.DoesNotContain(heroes[0].Data, static hero => hero.HeroId == 999);
        Assert.DoesNotContain(kingdomOrders[0].Data.Data, static order => order.Id == 999);
        Assert.Contains("\"IsDelivered\": false", File.ReadAllText(IslandFile)); // the purchase is kept, in case the product returns
    }

    /// <summary>The old goal has a higher count than the new one, which is to raise heroes' levels five times.</summary>
    [Fact]
    public void Daily_quest_with_another_goal_keeps_its_progress()
    {
        const int quest = 300003;
        var changes = _client.Hear(MSG_NOTICE_UPDATE_QUEST.Parser);
        RestartServers(() =>
        {
            var island = JsonNode.Parse(ReadWithoutChecksum(IslandFile))!;
            island["Quests"]!["data"]!.AsArray().First(static saved => (int)saved!["id"]! == quest)!["value"] = 2;
            island["QuestsBegunAt"]![$"{quest}"] = 50;
            File.WriteAllText(IslandFile, island.ToJsonString());
        });
        _servers.Game.GiveItem(_userId, -(int)ResourceType.RT_Exp, 1000);
        _client.Send(new MSG_REQUEST_LEVEL_UP { HeroId = 2001 }, MsgTypes._MSG_REQUEST_LEVEL_UP);
        _client.Until(() => changes.Exists(static change => change.QuestData.Any(static changed => changed is { Id: quest, Value: 3 })));
    }

    [Fact]
    public void Too_high_levels_are_lowered_to_the_highest_in_the_tables()
    {
        var quests = _client.Hear(MSG_RESP_QUEST.Parser);
        var buildings = _client.Hear(MSG_DBSERVER_BUILDINFO.Parser);
        var feats = _client.Hear(MSG_DBSERVER_FEATS_INFO.Parser);
        RestartServers(() =>
        {
            var island = JsonNode.Parse(ReadWithoutChecksum(IslandFile))!;
            island["Quests"]!["data"]![0]!["step"] = 99;
            island["Buildings"]![0]!["Level"] = 99;
            island["Feats"] = JsonNode.Parse("""{ "data": { "cur_feat_grade_id": 9999 } }""");
            island["Role"]!["Level"] = 999;
            File.WriteAllText(IslandFile, island.ToJsonString());
        });
        _client.Until(() => quests.Count > 0 && buildings.Count > 0 && feats.Count > 0);
        var tables = _servers.Game.Tables;
        var (quest, core, ranks) = (quests[0].Data[0], buildings[0].Data[0], tables.Get<FeatsInfoList>()._List);
        Assert.Equal(tables.Get<QuestInfoList>()._List[quest.Id].StepInfoList.Count, quest.Step);
        Assert.Equal(tables.Get<BuildingInfoList>()._List[1].BuildingLevelInfoList.Count - 1, (int)core.LevelId);
        // A grade of the feats, such as "Captain 3", has the id 100 × rank + step.
        Assert.Equal((ranks.Count * 100) + ranks[^1]._LevelList.Count, feats[0].Data.CurFeatGradeId);
        Assert.Equal(tables.Get<AccountInfoList>()._List.Keys.Max(), (short)_roles[^1].Level);
    }

    /// <summary>The quest "Deeper, faster" had only one step in earlier versions of the game.</summary>
    [Fact]
    public void Finished_quest_continues_with_a_step_that_was_added_later()
    {
        const int quest = 102003;
        var quests = _client.Hear(MSG_RESP_QUEST.Parser);
        RestartServers(() =>
        {
            var island = JsonNode.Parse(ReadWithoutChecksum(IslandFile))!;
            island["Quests"]!["data"]![0] = JsonNode.Parse($$"""{ "id": {{quest}}, "step": 1, "value": 4 }""");
            File.WriteAllText(IslandFile, island.ToJsonString());
        });
        _client.Until(() => quests.Count > 0);
        Assert.Equal(2, quests[0].Data.Single(static info => info.Id == quest).Step);
    }

    [Fact]
    public void Levels_and_quests_return_when_the_tables_have_them_again()
    {
        const int achievementType = 6;
        var quests = _client.Hear(MSG_RESP_QUEST.Parser);
        var buildings = _client.Hear(MSG_DBSERVER_BUILDINFO.Parser);
        var feats = _client.Hear(MSG_DBSERVER_FEATS_INFO.Parser);
        var (levels, coreLevels, ranks, questTable) = ReadTables();
        var (level, coreLevel, grade) = (levels.Keys.Max(), coreLevels.Count - 1, (ranks.Count * 100) + ranks[^1]._LevelList.Count);
        var claimedQuest = questTable.First(static quest => quest.Value.Type == achievementType).Key;
        _servers.Dispose();
        var island = JsonNode.Parse(ReadWithoutChecksum(IslandFile))!;
        var savedQuests = island["Quests"]!["data"]!.AsArray();
        var mainQuest = (int)savedQuests[0]!["id"]!;
        savedQuests.First(quest => (int)quest!["id"]! == claimedQuest)!["step"] = 0; // the reward was claimed
        island["Role"]!["Level"] = level;
        island["Buildings"]![0]!["Level"] = coreLevel;
        island["Feats"] = JsonNode.Parse($$"""{ "data": { "cur_feat_grade_id": {{grade}} } }""");
        File.WriteAllText(IslandFile, island.ToJsonString());

        _servers = StartServers();
        (levels, coreLevels, ranks, questTable) = ReadTables();
        levels.Remove(level);
        coreLevels.RemoveAt(coreLevel);
        ranks[^1]._LevelList.RemoveAt(ranks[^1]._LevelList.Count - 1);
        questTable.Remove(claimedQuest);
        questTable.Remove(mainQuest);
        LogIn();
        _client.Until(() => feats.Count == 1);
        Assert.Equal((level - 1, coreLevel - 1, grade - 1), ((int)_roles[^1].Level, (int)buildings[^1].Data[0].LevelId, feats[^1].Data.CurFeatGradeId));
        Assert.DoesNotContain(quests[^1].Data, quest => quest.Id == claimedQuest || quest.Id == mainQuest);

        RestartServers(static () => { });
        _client.Until(() => feats.Count == 2);
        Assert.Equal((level, coreLevel, grade), ((int)_roles[^1].Level, (int)buildings[^1].Data[0].LevelId, feats[^1].Data.CurFeatGradeId));
        Assert.Equal(0, quests[^1].Data.Single(quest => quest.Id == claimedQuest).Step); // its reward can't be claimed again
        Assert.Single(quests[^1].Data, quest => quest.Id == mainQuest);

        (Dictionary<short, AccountInfo> Levels, List<BuildingLevelInfo> CoreLevels, List<FeatsLevelInfo> Ranks, Dictionary<int, QuestInfo> Quests) ReadTables()
        {
            var tables = _servers.Game.Tables;
            return (tables.Get<AccountInfoList>()._List, tables.Get<BuildingInfoList>()._List[1].BuildingLevelInfoList, tables.Get<FeatsInfoList>()._List, tables.Get<QuestInfoList>()._List);
        }
    }

    [Fact]
    public void Kingdom_orders_and_boxes_return_when_the_tables_have_them_again()
    {
        const int box = 5801;
        var kingdomOrders = _client.Hear(MSG_RESP_REWARD_ORDER_INFO.Parser);
        var boxes = _client.Hear(MSG_RESP_REWARD_BAR_LOAD.Parser);
        var kingdomOrder = _servers.Game.Tables.Get<OrderQuestInfoList>()._List.Keys.Min();
        _servers.Dispose();
        var island = JsonNode.Parse(ReadWithoutChecksum(IslandFile))!;
        island["Bounties"]!["data"] = JsonNode.Parse($$"""[{ "id": {{kingdomOrder}}, "start_time": "1", "hero_ids": [2001] }]""");
        island["RewardBar"] = JsonNode.Parse($$"""{ "bars": [{ "slot_id": 2, "item_id": {{box}}, "status": "BS_OPENED" }] }""");
        File.WriteAllText(IslandFile, island.ToJsonString());

        _servers = StartServers();
        _servers.Game.Tables.Get<OrderQuestInfoList>()._List.Remove(kingdomOrder);
        _servers.Game.Tables.Get<ItemInfoList>()._List.Remove(box);
        LogIn();
        Assert.Equal((0, 0), CountOrdersAndBoxes());

        RestartServers(static () => { });
        Assert.Equal((1, 1), CountOrdersAndBoxes());

        (int Orders, int Boxes) CountOrdersAndBoxes()
        {
            var count = boxes.Count;
            _client.Send(new MSG_REQUEST_REWARD_BAR_LOAD(), MsgTypes._MSG_REQUEST_REWARD_BAR_LOAD);
            _client.Until(() => boxes.Count > count);
            return (kingdomOrders[^1].Data.Data.Count(order => order.Id == kingdomOrder), boxes[^1].Bars.Count);
        }
    }

    [Fact]
    public void Only_one_of_the_returning_boxes_is_being_opened()
    {
        var boxes = _client.Hear(MSG_RESP_REWARD_BAR_LOAD.Parser);
        RestartServers(() =>
        {
            const string openingBox = """{ "item_id": 5801, "status": "BS_OPENING", "expires_at": "9999999999" }""";
            var island = JsonNode.Parse(ReadWithoutChecksum(IslandFile))!;
            // Boxes that the tables lacked for a while. The player gets them back at the next login.
            island["UnknownBoxes"] = JsonNode.Parse($"[{openingBox}, {openingBox}]");
            File.WriteAllText(IslandFile, island.ToJsonString());
        });
        _client.Send(new MSG_REQUEST_REWARD_BAR_LOAD(), MsgTypes._MSG_REQUEST_REWARD_BAR_LOAD);
        _client.Until(() => boxes.Count == 1);
        Assert.Equal([BAR_STATUS.BsOpening, BAR_STATUS.BsUnopened], boxes[0].Bars.Select(static box => box.Status));
    }

    /// <summary>After a damaged download, a table can be missing for a while.</summary>
    [Theory]
    [InlineData(typeof(AccountInfoList))]
    [InlineData(typeof(BuildingInfoList))]
    [InlineData(typeof(HeroInfoList))]
    public void Missing_table_does_not_prevent_the_login(Type table)
    {
        _servers.Dispose();
        _servers = StartServers();
        var rows = typeof(DesignTables).GetMethod(nameof(DesignTables.Get))!.MakeGenericMethod(table).Invoke(_servers.Game.Tables, null)!;
        ((System.Collections.IDictionary)table.GetField("_List")!.GetValue(rows)!).Clear();
        LogIn();
    }

    [Fact]
    public void Island_outside_a_smaller_map_is_moved_inside()
    {
        var islands = _client.Hear(MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser);
        var mapFile = Path.Combine(_folder, "worldmap.json");
        // A 9 before each x coordinate puts the saved islands outside the map, as if the map had become smaller.
        RestartServers(() => Edit(mapFile, "\"x\": ", "\"x\": 9"));
        _client.Send(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP(), MsgTypes._MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP);
        _client.Until(() => islands.Count > 0);
        Assert.InRange(islands[^1].Info.StayPoint.X, 0, 30_000);
    }

    [Fact]
    public void Older_program_copies_what_a_newer_one_has_saved()
    {
        var folder = Path.Combine(_folder, "versions");
        string[] copies = [$"{folder}-1.0.10", $"{folder}-1.0.10-2"];
        // Version 1.0.9 starts right after 1.0.10 twice. Each time, it copies the folder that 1.0.10 has used.
        foreach (var version in (string[])["1.0.9", "1.0.10", "1.0.9", "1.0.9", "1.0.10", "1.0.9"])
        {
            using var servers = new LocalServers(folder, new() { Version = version });
            servers.ProblemFound += _problems.Add;
            File.WriteAllText(Path.Combine(folder, "saved-by.json"), version);
        }
        Assert.Equal(copies, Directory.GetDirectories(_folder, "versions-*").Order());
        Assert.All(copies, static copy => Assert.Equal("1.0.10", File.ReadAllText(Path.Combine(copy, "saved-by.json"))));
        Assert.Equal([_newerVersionText, _newerVersionText], _problems);
    }

    /// <summary>Replaces a text everywhere in a saved file. Also removes the last line: its checksum would mark the file as damaged.</summary>
    private static void Edit(string file, string before, string after) =>
        File.WriteAllText(file, ReadWithoutChecksum(file).Replace(before, after));

    private static string ReadWithoutChecksum(string file) => File.ReadAllText(file).Split("\n// ")[0];
}
