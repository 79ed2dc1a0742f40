using AccountMsg;
using ChatMsg;
using GuildMsg;
using LoginMsg;
using Vantor.LocalServices;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>Tests how the local servers keep players' data when the disk is full, files are damaged or the servers crash.</summary>
public sealed partial class SavingTests : IDisposable
{
    /// <summary>Id of the player, with which GameClient connects.</summary>
    private const ulong _userId = 7;

    // Item ids of resources: their types as negative numbers.
    private const int _gems = -2;
    private const int _experience = -10;

    // Numbers of the texts that tell the player about a problem.
    private const int _diskFullText = 698000;
    private const int _restoredText = 698001;
    private const int _lostText = 698002;
    private const int _newerVersionText = 698007;

    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly ManualClock _clock = new();
    /// <summary>Numbers of the texts about problems that the servers have shown to the player.</summary>
    private readonly List<int> _problems = [];
    private readonly GameClient _client = new();
    /// <summary>The player's data from each login, the latest last.</summary>
    private readonly List<MSG_DBSERVER_ROLEINFO> _roles;
    private readonly List<MSG_RESP_CHANGE_ACCOUNT_INFO> _languageAnswers;
    private LocalServers _servers;

    public SavingTests()
    {
        _roles = _client.Hear(MSG_DBSERVER_ROLEINFO.Parser);
        _languageAnswers = _client.Hear(MSG_RESP_CHANGE_ACCOUNT_INFO.Parser);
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
        Directory.CreateDirectory($"{IslandFile}.new"); // a folder of this name prevents saving, like a full disk
        ChangeLanguage(3);
        _client.Send(new MSG_REQUEST_ACTIVE(), MsgTypes._MSG_REQUEST_ACTIVE);
        _client.Until(() => heartbeats.Count == 1);
        Assert.Empty(_languageAnswers);
        Assert.Equal([_diskFullText], _problems);

        Directory.Delete($"{IslandFile}.new");
        _clock.Pass(0.1);
        _client.Until(() => _languageAnswers.Count == 1);
        Assert.Contains("\"Language\": 3", File.ReadAllText(IslandFile));
    }

    [Fact]
    public void Gifts_are_saved_immediately()
    {
        var before = File.ReadAllText(IslandFile);
        _servers.Game.GiveItem(_userId, _gems, 50);
        Assert.NotEqual(before, File.ReadAllText(IslandFile));
    }

    [Fact]
    public void Changes_in_several_files_survive_a_crash_together()
    {
        var amounts = _client.Hear(MSG_RESP_UPDATERESOURCE.Parser);
        var foundings = _client.Hear(MSG_RESP_CREATE_GUILD.Parser);
        var guilds = _client.Hear(MSG_RESP_GET_GUILD_INFO.Parser);
        _servers.Game.GiveItem(_userId, _experience, 1_000_000);
        _servers.Game.GiveItem(_userId, _gems, 1000);
        var blockingFolder = Directory.CreateDirectory(Path.Combine(_folder, "guilds.json.new")); // only the player's own file can be written
        _client.Send(new MSG_REQUEST_CREATE_GUILD { Name = "Mine", ShortName = "MINE", LanguageType = 2 }, MsgTypes._MSG_REQUEST_CREATE_GUILD);
        _client.Until(() => foundings.Count == 1);
        var files = Directory.GetFiles(_folder, "*.json").ToDictionary(static file => file, File.ReadAllBytes);
        var gemsLeft = amounts.Last(static amount => amount.ResType == -_gems).ResValue;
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
        Assert.Equal(("Mine", gemsLeft), (guilds[0].Info?.Name, _roles[^1].Resource[-_gems]));
    }

    /// <param name="damage">The text that is written to the island's file.</param>
    /// <param name="replaced">The part of the file that the damage replaces; null for the whole file.</param>
    [Theory]
    [InlineData("")]
    [InlineData("{ \"Role\": { \"Lang")]
    [InlineData("{}")]
    [InlineData("null")]
    [InlineData("{ \"Role\": { \"UserId\": \"&7\" } }")] // an invalid number
    [InlineData("{ \"Role\": { \"UserId\": \"7\" }, \"Expedition\": null }")]
    [InlineData("{ \"Role\": { \"UserId\": \"7\" }, \"Expedition\": { \"Data\": null } }")]
    [InlineData("{ \"Role\": { \"UserId\": \"7\" }, \"Buildings\": [null] }")]
    [InlineData("\"Language\": 7", "\"Language\": 3")] // valid, but no longer matches the checksum at the end of the file
    public void Damaged_island_is_restored_from_its_last_copy(string damage, string? replaced = null)
    {
        ChangeLanguage(3);
        _client.Until(() => _languageAnswers.Count == 1);
        var damaged = "";
        RestartServers(() =>
        {
            damaged = replaced == null ? damage : File.ReadAllText(IslandFile).Replace(replaced, damage);
            File.WriteAllText(IslandFile, damaged);
        });
        Assert.Equal(3u, _roles[^1].Language);
        Assert.Equal([_restoredText], _problems);
        Assert.Equal(damaged, File.ReadAllText($"{IslandFile}.unreadable"));

        RestartServers(() =>
        {
            File.WriteAllText(IslandFile, damaged);
            File.WriteAllText($"{IslandFile}.earlier", damaged);
        });
        Assert.Equal(0u, _roles[^1].Language);
        Assert.Equal([_restoredText, _lostText], _problems);
    }

    [Theory]
    [InlineData("guilds.json", "[null]", _lostText)]
    [InlineData("worldmap.json", """{ "7": {} }""", _lostText)]
    [InlineData("worldmap.json", """{ "7": { "Info": { "StayPoint": { "X": 1e99 } } } }""", _lostText)]
    [InlineData("monsters.json", """{ "Round": 1, "Damages": null, "Lords": null }""", _lostText)]
    [InlineData("journal.json", "{", _restoredText)] // the journal: changes of several files, saved together in case of a crash
    public void Servers_start_even_if_a_file_for_all_players_is_damaged(string file, string damage, params int[] problems)
    {
        RestartServers(() =>
        {
            file = Path.Combine(_folder, file);
            File.Delete($"{file}.earlier");
            File.WriteAllText(file, damage);
        });
        Assert.Equal(problems, _problems);
    }

    [Fact]
    public void Unreadable_files_do_not_prevent_the_login()
    {
        FileStream? locked = null;
        RestartServers(() =>
        {
            locked = new FileStream(IslandFile, FileMode.Open, FileAccess.ReadWrite, FileShare.None); // locks the file against reading
            // Puts folders in the place of two files: the lock file and the journal.
            File.Delete(Path.Combine(_folder, LocalServers.LockFile));
            Directory.CreateDirectory(Path.Combine(_folder, LocalServers.LockFile));
            Directory.CreateDirectory(Path.Combine(_folder, "journal.json"));
        });
        locked!.Dispose();
        Assert.Equal([_restoredText], _problems);
        ChangeLanguage(3);
        _client.Until(() => _languageAnswers.Count == 1);
        Assert.Contains("\"Language\": 3", File.ReadAllText(IslandFile));
    }

    [Fact]
    public void Restored_file_is_saved_again_immediately()
    {
        const uint worldChannel = 2;
        var talks = _client.Hear(MSG_RESP_TALK.Parser);
        var chat = Path.Combine(_folder, "chat.json");
        _servers.Game.GiveItem(_userId, _experience, 1_000_000); // the channel requires a player level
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

    [Fact]
    public void Latest_battle_reports_are_kept()
    {
        var folder = Path.Combine(_folder, "other reports");
        using var store = new ReportStore(folder, static _ => { });
        var saved = Enumerable.Range(0, 102).Select(_ => store.Save(new())).ToList();
        Assert.Equal(saved.TakeLast(100), Directory.GetFiles(folder).Select(static file => ulong.Parse(Path.GetFileName(file))).Order());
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
        servers.ProblemFound += _problems.Add;
        return servers;
    }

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
