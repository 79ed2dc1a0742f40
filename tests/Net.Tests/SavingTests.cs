using System.Text.Json.Nodes;
using AccountMsg;
using ArenaMsg;
using BuildingMsg;
using ChatMsg;
using DuplicateMsg;
using GuildMsg;
using HeroMsg;
using LoginMsg;
using MapMsg;
using QuestMsg;
using RewardBarMsg;
using Vantor.Data.Scheme.Info;
using Vantor.LocalServices;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>Checks that nothing the local servers have confirmed to a player is lost, whatever happens to the disk. The player has the user id 7.</summary>
public sealed class SavingTests : IDisposable
{
    // Numbers of the texts that tell the player about a problem.
    private const int _diskFullText = 698000;
    private const int _restoredText = 698001;
    private const int _lostText = 698002;
    private const int _newerVersionText = 698007;

    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly ManualClock _clock = new();
    private readonly List<int> _troubles = [];
    private readonly GameClient _client = new();
    private readonly List<MSG_DBSERVER_ROLEINFO> _roles;
    private readonly List<MSG_RESP_CHANGE_ACCOUNT_INFO> _answers;
    private LocalServers _servers;

    public SavingTests()
    {
        _roles = _client.Hear(MSG_DBSERVER_ROLEINFO.Parser);
        _answers = _client.Hear(MSG_RESP_CHANGE_ACCOUNT_INFO.Parser);
        _servers = StartServers();
        LogIn();
    }

    private string IslandFile => Path.Combine(_folder, "player-7.json");

    public void Dispose()
    {
        _client.Dispose();
        _servers.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void Answers_are_held_back_while_the_disk_is_full()
    {
        var heartbeats = _client.Hear(MSG_RESP_ACTIVE.Parser);
        Directory.CreateDirectory($"{IslandFile}.new"); // prevents the new file from being written
        ChangeLanguage(3);
        _client.Send(new MSG_REQUEST_ACTIVE(), MsgTypes._MSG_REQUEST_ACTIVE);
        _client.Until(() => heartbeats.Count == 1);
        Assert.Empty(_answers);
        Assert.Equal([_diskFullText], _troubles);

        Directory.Delete($"{IslandFile}.new");
        _clock.Pass(0.1);
        _client.Until(() => _answers.Count == 1);
        Assert.Contains("\"Language\": 3", File.ReadAllText(IslandFile));
    }

    [Fact]
    public void Gifts_are_saved_immediately()
    {
        const int gems = -2;
        var before = File.ReadAllText(IslandFile);
        _servers.Game.GiveItem(7, gems, 50);
        Assert.NotEqual(before, File.ReadAllText(IslandFile));
    }

    [Fact]
    public void Changes_in_several_files_survive_a_crash_together()
    {
        const int gems = -2;
        const int experience = -10;
        var amounts = _client.Hear(MSG_RESP_UPDATERESOURCE.Parser);
        var foundings = _client.Hear(MSG_RESP_CREATE_GUILD.Parser);
        var guilds = _client.Hear(MSG_RESP_GET_GUILD_INFO.Parser);
        _servers.Game.GiveItem(7, experience, 1_000_000);
        _servers.Game.GiveItem(7, gems, 1000);
        var blockingFolder = Directory.CreateDirectory(Path.Combine(_folder, "guilds.json.new")); // only the player's own file can be written
        _client.Send(new MSG_REQUEST_CREATE_GUILD { Name = "Mine", ShortName = "MINE", LanguageType = 2 }, MsgTypes._MSG_REQUEST_CREATE_GUILD);
        _client.Until(() => foundings.Count == 1);
        var files = Directory.GetFiles(_folder, "*.json").ToDictionary(static file => file, File.ReadAllBytes);
        var left = amounts.Last(static amount => amount.ResType == -gems).ResValue;
        RestartServers(() =>
        {
            blockingFolder.Delete();
            // Restores the files as a crash would have left them: without what the servers saved when they ended.
            foreach (var (file, content) in files)
            {
                File.WriteAllBytes(file, content);
            }
        });
        _client.Send(new MSG_REQUEST_GET_GUILD_INFO(), MsgTypes._MSG_REQUEST_GET_GUILD_INFO);
        _client.Until(() => guilds.Count == 1);
        Assert.Equal(("Mine", left), (guilds[0].Info?.Name, _roles[^1].Resource[-gems]));
    }

    /// <param name="text">The content of the damaged file or, with a replacement, the text in the saved file that is replaced.</param>
    [Theory]
    [InlineData("")]
    [InlineData("{ \"Role\": { \"Lang")]
    [InlineData("{}")]
    [InlineData("null")]
    [InlineData("{ \"Role\": { \"UserId\": \"&7\" } }")]
    [InlineData("{ \"Role\": { \"UserId\": \"7\" }, \"Expedition\": null }")]
    [InlineData("{ \"Role\": { \"UserId\": \"7\" }, \"Expedition\": { \"Data\": null } }")]
    [InlineData("{ \"Role\": { \"UserId\": \"7\" }, \"Buildings\": [null] }")]
    [InlineData("\"Language\": 3", "\"Language\": 7")]
    public void Damaged_island_is_restored_from_its_last_copy(string text, string? replacement = null)
    {
        ChangeLanguage(3);
        _client.Until(() => _answers.Count == 1);
        var damaged = "";
        RestartServers(() =>
        {
            damaged = replacement == null ? text : File.ReadAllText(IslandFile).Replace(text, replacement);
            File.WriteAllText(IslandFile, damaged);
        });
        Assert.Equal(3u, _roles[^1].Language);
        Assert.Equal([_restoredText], _troubles);
        Assert.Equal(damaged, File.ReadAllText($"{IslandFile}.unreadable"));

        RestartServers(() =>
        {
            File.WriteAllText(IslandFile, damaged);
            File.WriteAllText($"{IslandFile}.earlier", damaged);
        });
        Assert.Equal(0u, _roles[^1].Language);
        Assert.Equal([_restoredText, _lostText], _troubles);
    }

    [Theory]
    [InlineData("guilds.json", "[null]", _lostText)]
    [InlineData("worldmap.json", """{ "7": {} }""", _lostText)]
    [InlineData("worldmap.json", """{ "7": { "Info": { "StayPoint": { "X": 1e99 } } } }""", _lostText)]
    [InlineData("monsters.json", """{ "Round": 1, "Damages": null, "Lords": null }""", _lostText)]
    [InlineData("journal.json", "{", _restoredText)]
    public void Servers_start_even_if_a_world_file_is_damaged(string file, string damage, params int[] troubles)
    {
        RestartServers(() =>
        {
            file = Path.Combine(_folder, file);
            File.Delete($"{file}.earlier");
            File.WriteAllText(file, damage);
        });
        Assert.Equal(troubles, _troubles);
    }

    [Fact]
    public void Unreadable_files_do_not_prevent_the_login()
    {
        FileStream? locked = null;
        RestartServers(() =>
        {
            locked = new FileStream(IslandFile, FileMode.Open, FileAccess.ReadWrite, FileShare.None); // locks the file against reading
            File.Delete(Path.Combine(_folder, "in-use"));
            Directory.CreateDirectory(Path.Combine(_folder, "in-use"));
            Directory.CreateDirectory(Path.Combine(_folder, "journal.json"));
        });
        locked!.Dispose();
        Assert.Equal([_restoredText], _troubles);
        ChangeLanguage(3);
        _client.Until(() => _answers.Count == 1);
        Assert.Contains("\"Language\": 3", File.ReadAllText(IslandFile));
    }

    [Fact]
    public void Restored_file_is_saved_again_immediately()
    {
        const uint worldChannel = 2;
        var talks = _client.Hear(MSG_RESP_TALK.Parser);
        var chat = Path.Combine(_folder, "chat.json");
        const int experience = -10;
        _servers.Game.GiveItem(7, experience, 1_000_000); // the channel requires a player level
        while (talks.Count < 2) // two messages, so that the file's earlier copy already contains the first one
        {
            var count = talks.Count;
            _clock.Pass(60);
            _client.Send(new MSG_REQUEST_TALK { ChannelType = worldChannel, TalkContent = "Hello" }, MsgTypes._MSG_REQUEST_TALK);
            _client.Until(() => talks.Count > count);
        }
        RestartServers(() => File.WriteAllText(chat, ""));
        Assert.Contains("Hello", File.ReadAllText(chat));
    }

    /// <summary>An island can be older than some of the rules, so its buildings may break them.</summary>
    /// <param name="x">The column to which the building moves: its own one, or another that also breaks the rules.</param>
    /// <param name="refusal">0 if the building may stand there, otherwise the reason.</param>
    [Theory]
    [InlineData(18, 0)]
    [InlineData(12, 4)]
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
        ChangeLanguage(3);
        _client.Until(() => _answers.Count == 1);
        Assert.Contains(unknown, File.ReadAllText(IslandFile));
    }

    [Fact]
    public void Old_player_can_gain_a_resource_added_later()
    {
        const int newest = 13;
        var amounts = _client.Hear(MSG_RESP_UPDATERESOURCE.Parser);
        RestartServers(() =>
        {
            var island = JsonNode.Parse(ReadWithoutChecksum(IslandFile))!;
            island["Role"]!["Resource"]!.AsArray().RemoveAt(newest);
            File.WriteAllText(IslandFile, island.ToJsonString());
        });
        _servers.Game.GiveItem(7, -newest, 5);
        _client.Until(() => amounts.Exists(static amount => amount is { ResType: newest, ResValue: 5 }));
    }

    [Fact]
    public void Player_saved_by_an_earlier_version_keeps_all_seasons()
    {
        var raids = _client.Hear(MSG_DBSERVER_ARENA_PLUNDER_INFO.Parser);
        var passes = _client.Hear(MSG_RESP_GET_REWARD_TOKEN.Parser);
        RestartServers(() =>
        {
            // The earlier version had no lists of ended seasons. It had a copy of the seasons, BeforeLeap, which isn't read any more.
            var island = JsonNode.Parse(ReadWithoutChecksum(IslandFile))!.AsObject();
            foreach (var added in island.Select(static part => part.Key).Where(static key => key.StartsWith("Ended", StringComparison.Ordinal)).ToList())
            {
                island.Remove(added);
            }
            island["PlunderArena"] = JsonNode.Parse("""{ "startTime": "1891814400", "maxSeasonGradeId": 202, "seasonPoint": 300, "maxSeasonPoint": 300 }""");
            island["Pass"] = JsonNode.Parse("""{ "cur_value": "5", "start_tm": "1892160000" }""");
            island["BeforeLeap"] = JsonNode.Parse("""{ "LeaptTo": 1897387200, "Pass": {}, "Raids": { "startTime": "1891814400" }, "ShowdownDays": { "21915": 0 }, "Events": { "Begin": 21915 } }""");
            File.WriteAllText(IslandFile, island.ToJsonString());
        });
        _client.Send(new MSG_REQUEST_GET_REWARD_TOKEN(), MsgTypes._MSG_REQUEST_GET_REWARD_TOKEN);
        _client.Until(() => passes.Count == 1);
        Assert.Equal((300, 5ul), (raids[^1].SeasonPoint, passes[0].Info.CurValue));
        Assert.Empty(_troubles);
    }

    [Fact]
    public void Removed_table_rows_do_not_break_a_saved_island()
    {
        var quests = _client.Hear(MSG_RESP_QUEST.Parser);
        var heroes = _client.Hear(MSG_DBSERVER_HEROINFO.Parser);
        var orders = _client.Hear(MSG_RESP_REWARD_ORDER_INFO.Parser);
        var boxes = _client.Hear(MSG_RESP_REWARD_BAR_LOAD.Parser);
        var stages = _client.Hear(MSG_RESP_KING_EXPEDITION_CHALLENGE.Parser);
        RestartServers(() =>
        {
            var island = JsonNode.Parse(ReadWithoutChecksum(IslandFile))!;
            island["Heroes"]!["data"]!.AsArray().Add(JsonNode.Parse("""{ "hero_id": 999, "level": 5, "star": 1, "is_limit_hero": true, "expire_at": "1" }"""));
            // Orders are purchases in the store, Bounties are kingdom orders. Nothing with the number 999 exists, and no stage 100199.
            island["Orders"] = JsonNode.Parse("""[{ "Number": "a", "Product": 1, "IsDelivered": false }]""");
            island["Bounties"]!["data"] = JsonNode.Parse("""[{ "id": 999, "start_time": "1", "hero_ids": [2001] }]""");
            island["RewardBar"] = JsonNode.Parse("""{ "bars": [{ "slot_id": 0, "item_id": 999, "status": "BS_OPENING" }], "refresh_at": "1" }""");
            island["Expedition"]!["data"]!["cur_stage_id"] = 100199;
            File.WriteAllText(IslandFile, island.ToJsonString());
        });
        _client.Send(new MSG_REQUEST_REWARD_BAR_LOAD(), MsgTypes._MSG_REQUEST_REWARD_BAR_LOAD);
        _client.Send(new MSG_REQUEST_KING_EXPEDITION_CHALLENGE { StageId = 100201 }, MsgTypes._MSG_REQUEST_KING_EXPEDITION_CHALLENGE);
        _client.Until(() => stages.Count == 1);
        Assert.Equal((1, 0, 0), (quests.Count, boxes[0].Bars.Count, stages[0].RetCode));
        Assert.DoesNotContain(heroes[0].Data, static hero => hero.HeroId == 999);
        Assert.DoesNotContain(orders[0].Data.Data, static order => order.Id == 999);
        Assert.Contains("\"IsDelivered\": false", File.ReadAllText(IslandFile)); // stays open until it can be delivered
    }

    [Fact]
    public void Shortened_tables_return_the_player_to_their_last_row()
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
        // The id of a grade is 100 times its rank, plus its level in the rank.
        var (quest, core, ranks) = (quests[0].Data[0], buildings[0].Data[0], tables.Get<FeatsInfoList>()._List);
        Assert.Equal(tables.Get<QuestInfoList>()._List[quest.Id].StepInfoList.Count, quest.Step);
        Assert.Equal(tables.Get<BuildingInfoList>()._List[1].BuildingLevelInfoList.Count - 1, (int)core.LevelId);
        Assert.Equal((ranks.Count * 100) + ranks[^1]._LevelList.Count, feats[0].Data.CurFeatGradeId);
        Assert.Equal(tables.Get<AccountInfoList>()._List.Keys.Max(), (short)_roles[^1].Level);
    }

    [Fact]
    public void Levels_and_quests_return_when_the_tables_have_them_again()
    {
        const int achievement = 6;
        var quests = _client.Hear(MSG_RESP_QUEST.Parser);
        var buildings = _client.Hear(MSG_DBSERVER_BUILDINFO.Parser);
        var feats = _client.Hear(MSG_DBSERVER_FEATS_INFO.Parser);
        var (levels, coreLevels, ranks, questTable) = ReadTables();
        var (level, coreLevel, grade) = (levels.Keys.Max(), coreLevels.Count - 1, (ranks.Count * 100) + ranks[^1]._LevelList.Count);
        var claimedQuest = questTable.First(static quest => quest.Value.Type == achievement).Key;
        _servers.Dispose();
        var island = JsonNode.Parse(ReadWithoutChecksum(IslandFile))!;
        var savedQuests = island["Quests"]!["data"]!.AsArray();
        var mainQuest = (int)savedQuests[0]!["id"]!;
        savedQuests.First(quest => (int)quest!["id"]! == claimedQuest)!["step"] = 0;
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
    public void Orders_and_boxes_return_when_the_tables_have_them_again()
    {
        const int box = 5801;
        var orders = _client.Hear(MSG_RESP_REWARD_ORDER_INFO.Parser);
        var boxes = _client.Hear(MSG_RESP_REWARD_BAR_LOAD.Parser);
        var order = _servers.Game.Tables.Get<OrderQuestInfoList>()._List.Keys.Min();
        _servers.Dispose();
        var island = JsonNode.Parse(ReadWithoutChecksum(IslandFile))!;
        island["Bounties"]!["data"] = JsonNode.Parse($$"""[{ "id": {{order}}, "start_time": "1", "hero_ids": [2001] }]""");
        island["RewardBar"] = JsonNode.Parse($$"""{ "bars": [{ "slot_id": 2, "item_id": {{box}}, "status": "BS_OPENED" }] }""");
        File.WriteAllText(IslandFile, island.ToJsonString());

        _servers = StartServers();
        _servers.Game.Tables.Get<OrderQuestInfoList>()._List.Remove(order);
        _servers.Game.Tables.Get<ItemInfoList>()._List.Remove(box);
        LogIn();
        Assert.Equal((0, 0), CountEntries());

        RestartServers(static () => { });
        Assert.Equal((1, 1), CountEntries());

        (int Orders, int Boxes) CountEntries()
        {
            var count = boxes.Count;
            _client.Send(new MSG_REQUEST_REWARD_BAR_LOAD(), MsgTypes._MSG_REQUEST_REWARD_BAR_LOAD);
            _client.Until(() => boxes.Count > count);
            return (orders[^1].Data.Data.Count(known => known.Id == order), boxes[^1].Bars.Count);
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
        RestartServers(() => Edit(mapFile, "\"x\": ", "\"x\": 9")); // a 9 before each x coordinate
        _client.Send(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP(), MsgTypes._MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP);
        _client.Until(() => islands.Count > 0);
        Assert.InRange(islands[^1].Info.StayPoint.X, 0, 30_000);
    }

    [Fact]
    public void Older_program_copies_what_a_newer_one_has_saved()
    {
        var folder = Path.Combine(_folder, "versions");
        string[] copies = [$"{folder}-1.0.10", $"{folder}-1.0.10-2"];
        foreach (var version in (string[])["1.0.9", "1.0.10", "1.0.9", "1.0.9", "1.0.10", "1.0.9"])
        {
            using var servers = new LocalServers(folder, new() { Version = version });
            servers.ProblemFound += _troubles.Add;
            File.WriteAllText(Path.Combine(folder, "last.json"), version);
        }
        Assert.Equal(copies, Directory.GetDirectories(_folder, "versions-*").Order());
        Assert.All(copies, static copy => Assert.Equal("1.0.10", File.ReadAllText(Path.Combine(copy, "last.json"))));
        Assert.Equal([_newerVersionText, _newerVersionText], _troubles);
    }

    [Fact]
    public void Only_one_game_at_a_time_uses_a_folder()
    {
        Assert.Throws<FolderInUseException>(StartServers);
        _servers.Dispose();
        _servers = StartServers();
        Assert.Equal([7u], _servers.Players);
    }

    private LocalServers StartServers()
    {
        var servers = new LocalServers(_folder, new() { Clock = _clock });
        servers.ProblemFound += _troubles.Add;
        return servers;
    }

    /// <summary>Edits a saved file. Removes its last line, a checksum, which otherwise would mark the file as damaged.</summary>
    private static void Edit(string file, string before, string after) =>
        File.WriteAllText(file, ReadWithoutChecksum(file).Replace(before, after));

    private static string ReadWithoutChecksum(string file) => File.ReadAllText(file).Split("\n// ")[0];

    private void RestartServers(Action meanwhile)
    {
        _servers.Dispose();
        meanwhile();
        _servers = StartServers();
        LogIn();
    }

    private void LogIn()
    {
        var count = _roles.Count;
        _client.Connect(_servers.LoginPort);
        _client.Until(() => _roles.Count > count);
    }

    private void ChangeLanguage(uint language) => _client.Send(
        new MSG_REQUEST_CHANGE_ACCOUNT_INFO { Type = EM_ACCOUNT_ATTR_TYPE.EAatLanguage, Value = new() { Uint32Val = language } },
        MsgTypes._MSG_REQUEST_CHANGE_ACCOUNT_INFO);
}
