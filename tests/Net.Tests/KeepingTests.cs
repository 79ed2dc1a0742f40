using System.Text.RegularExpressions;
using AccountMsg;
using BuildingMsg;
using LoginMsg;
using MapMsg;
using Vantor.LocalServices;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>What the local servers have told a player isn't lost, whatever happens to the disk.</summary>
public sealed class KeepingTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly TurnedClock _clock = new();
    private readonly List<int> _troubles = [];
    private readonly GameClient _client = new();
    private readonly List<MSG_DBSERVER_ROLEINFO> _roles;
    private readonly List<MSG_RESP_CHANGE_ACCOUNT_INFO> _answers;
    private LocalServers _servers;

    public KeepingTests()
    {
        _roles = _client.Hear(MSG_DBSERVER_ROLEINFO.Parser);
        _answers = _client.Hear(MSG_RESP_CHANGE_ACCOUNT_INFO.Parser);
        _servers = StartServers();
        LogIn();
    }

    private string Island => Path.Combine(_folder, "player-7.json");

    public void Dispose()
    {
        _client.Dispose();
        _servers.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void A_full_disk_holds_back_what_it_would_forget_until_there_is_room()
    {
        var heartbeats = _client.Hear(MSG_RESP_ACTIVE.Parser);
        Directory.CreateDirectory($"{Island}.new"); // in the way of the file that is to be written
        ChangeLanguage(3);
        _client.Send(new MSG_REQUEST_ACTIVE(), MsgTypes._MSG_REQUEST_ACTIVE);
        _client.Until(() => heartbeats.Count == 1);
        Assert.Empty(_answers);
        Assert.Equal([698000], _troubles);

        Directory.Delete($"{Island}.new");
        _clock.Pass(0.1);
        _client.Until(() => _answers.Count == 1);
        Assert.Contains("\"Language\": 3", File.ReadAllText(Island));
    }

    [Fact]
    public void What_others_give_is_kept_at_once()
    {
        const int gems = -2;
        var before = File.ReadAllText(Island);
        _servers.Game.Give(7, gems, 50);
        Assert.NotEqual(before, File.ReadAllText(Island));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{ \"Role\": { \"Lang")]
    [InlineData("{}")]
    [InlineData("null")]
    public void A_damaged_island_goes_back_to_its_last_good_copy(string damage)
    {
        ChangeLanguage(3);
        _client.Until(() => _answers.Count == 1);
        ComeBack(() => File.WriteAllText(Island, damage));
        Assert.Equal(3u, _roles[^1].Language);
        Assert.Equal([698001], _troubles);
        Assert.Equal(damage, File.ReadAllText($"{Island}.unreadable"));

        ComeBack(() =>
        {
            File.WriteAllText(Island, damage);
            File.WriteAllText($"{Island}.earlier", damage);
        });
        Assert.Equal(0u, _roles[^1].Language);
        Assert.Equal([698001, 698002], _troubles);
    }

    [Theory]
    [InlineData("guilds.json", "[null]", 698002)]
    [InlineData("worldmap.json", """{ "7": {} }""", 698002)]
    [InlineData("monsters.json", """{ "Round": 1, "Damages": null, "Lords": null }""", 698002)]
    [InlineData("orders/0f8fad5b-d9cb-469f-a165-70867728950e", "")]
    public void A_world_opens_also_after_one_of_its_files_was_damaged(string file, string damage, params int[] troubles)
    {
        ComeBack(() =>
        {
            file = Path.Combine(_folder, file);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.Delete($"{file}.earlier");
            File.WriteAllText(file, damage);
        });
        Assert.Equal(troubles, _troubles);
    }

    /// <summary>Rules change, and islands are older than some of them.</summary>
    [Theory]
    [InlineData(18, 0)]
    [InlineData(12, 4)]
    public void What_stands_against_the_rules_may_stay_there(int x, int refusal)
    {
        var moves = _client.Hear(MSG_RESP_MOVEBUILD.Parser);
        ComeBack(() => File.WriteAllText(Island, Regex.Replace(File.ReadAllText(Island), "\"X\": 19,", "\"X\": 18,")));
        _client.Send(new MSG_REQUEST_MOVEBUILD { IndexId = 2, PosX = (uint)x, PosY = 25 }, MsgTypes._MSG_REQUEST_MOVEBUILD);
        _client.Until(() => moves.Count == 1);
        Assert.Equal(refusal, moves[0].RetCode);
    }

    [Theory]
    [InlineData("\"BuildingId\": 4", "\"BuildingId\": 999")]
    [InlineData("\"hero_id\": 2001", "\"hero_id\": 999")]
    public void An_island_opens_also_with_something_that_the_tables_dont_know(string known, string unknown)
    {
        ComeBack(() => File.WriteAllText(Island, File.ReadAllText(Island).Replace(known, unknown).Replace("\"DoneAt\": 0", "\"DoneAt\": 1"))); // and all was being built
        ChangeLanguage(3);
        _client.Until(() => _answers.Count == 1);
        Assert.Contains(unknown, File.ReadAllText(Island));
    }

    [Fact]
    public void Who_lies_outside_a_map_that_has_become_smaller_is_brought_in()
    {
        var homes = _client.Hear(MSG_PUSH_MAP_PLAYER_CASTLE_STATE.Parser);
        var sea = Path.Combine(_folder, "worldmap.json");
        ComeBack(() => File.WriteAllText(sea, File.ReadAllText(sea).Replace("\"x\": ", "\"x\": 9")));
        _client.Send(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP(), MsgTypes._MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP);
        _client.Until(() => homes.Count > 0);
        Assert.InRange(homes[^1].Info.StayPoint.X, 0, 30_000);
    }

    [Fact]
    public void Only_one_game_at_a_time_writes_a_folders_players()
    {
        Assert.Throws<FolderInUseException>(StartServers);
        _servers.Dispose();
        _servers = StartServers();
        Assert.Equal([7u], _servers.Players);
    }

    private LocalServers StartServers()
    {
        var servers = new LocalServers(_folder, time: _clock);
        servers.Troubled += _troubles.Add;
        return servers;
    }

    private void ComeBack(Action meanwhile)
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
