using AccountMsg;
using BuildingMsg;
using LoginMsg;
using Vantor.LocalServices;
using Vantor.Net.Base;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>Tests the connection between the game and the local servers, over real sockets. The player has the user id 7.</summary>
public sealed class ConnectionTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly List<string> _serverLog = [];
    private readonly GameClient _client = new();
    private LocalServers _servers;

    public ConnectionTests() => _servers = StartServers();

    public void Dispose()
    {
        _client.Dispose();
        _servers.Dispose();
        Directory.Delete(_folder, true);
        Assert.Empty(_serverLog);
    }

    [Fact]
    public void Login_returns_the_player_and_heartbeats_are_answered()
    {
        var roles = _client.Hear(MSG_DBSERVER_ROLEINFO.Parser);
        var buildings = _client.Hear(MSG_DBSERVER_BUILDINFO.Parser);
        var heartbeats = _client.Hear(MSG_RESP_ACTIVE.Parser);

        LogIn();

        Assert.Equal(7u, Assert.Single(roles).UserId);
        Assert.Equal(buildings[0].DataLen, buildings[0].Data.Count);
        _client.Pass(14); // the client sends a heartbeat every 15 seconds
        Assert.Empty(heartbeats);
        _client.Pass(1.2);
        _client.Until(() => heartbeats.Count == 1);
        Assert.Empty(_client.Errors);
    }

    [Fact]
    public void Messages_sent_before_the_login_arrive_in_order()
    {
        var answers = _client.Hear(MSG_RESP_CHANGE_ACCOUNT_INFO.Parser);
        _client.Connect(_servers.LoginPort);
        for (var language = 1u; language <= 50; language++)
        {
            ChangeLanguage(language);
        }

        _client.Until(() => answers.Count == 50);

        Assert.Equal(Enumerable.Range(1, 50).Select(number => (uint)number), answers.Select(answer => answer.Value.Uint32Val));
    }

    /// <summary>
    /// Messages are split into packets of at most 4096 bytes, of which 12 are the head. Repetitive texts are compressed, random ones can't become shorter.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(4_084, false)]
    [InlineData(4_085, true)]
    [InlineData(200_000, false)]
    [InlineData(15_000_000, true)]
    [InlineData(15_000_000, false)]
    public void Message_of_any_size_arrives_unchanged(int length, bool isRandom)
    {
        var names = _client.Hear(MSG_RESP_CHANGE_NAME.Parser);
        LogIn();
        var letters = new char[length];
        letters.AsSpan().Fill('a');
        if (isRandom)
        {
            new Random(1).GetItems("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789+-".AsSpan(), letters);
        }
        var message = new MSG_RESP_CHANGE_NAME { Name = new string(letters) };

        _servers.Game.Send(message);
        _servers.Game.Send(new MSG_RESP_CHANGE_NAME { Name = "next" });
        _client.Until(() => names.Count == 2);

        Assert.True(names[0].Equals(message));
        Assert.Equal("next", names[1].Name);
    }

    [Fact]
    public void Saved_player_survives_restarts_and_crashes_of_the_servers()
    {
        var roles = _client.Hear(MSG_DBSERVER_ROLEINFO.Parser);
        LogIn();
        ChangeLanguage(3);
        var file = Path.Combine(_folder, "player-7.json");
        _client.Until(() => File.Exists(file) && File.ReadAllText(file).Contains("Language"));

        _servers.Dispose();
        _client.Until(() => _client.Errors.Count == 1);
        Assert.Equal(ClientSocketErrorCode.READ_ERROR, _client.Errors[0]);
        File.WriteAllText($"{file}.new", "{ \"Role\": { \"Lang"); // as after a crash while the player was being saved
        _servers = StartServers();
        LogIn();

        Assert.Equal([0u, 3u], roles.Select(role => role.Language));
        Assert.True(_client.Logins[1].LastOfflineTm > 0);
    }

    [Fact]
    public void Login_ticket_works_once_and_only_for_its_owner()
    {
        using var client = new RawClient(_servers);
        var (port, ticket) = client.GetTicket(user: 7);

        Assert.False(client.IsLoginAccepted(port, user: 8, ticket));
        Assert.False(client.IsLoginAccepted(port, user: 7, new byte[ticket.Length]));
        Assert.True(client.IsLoginAccepted(port, user: 7, ticket));
        Assert.False(client.IsLoginAccepted(port, user: 7, ticket));
    }

    private void LogIn()
    {
        var finishedLogins = 0;
        _client.Net.UnregisterReceiveDataCallback(typeof(MSG_RESP_LOGIN_DATA_END));
        _client.Net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_LOGIN_DATA_END), _ => finishedLogins++);
        var logins = _client.Logins.Count;
        _client.Connect(_servers.LoginPort);
        _client.Until(() => _client.Logins.Count > logins);
        _client.Send(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP(), MsgTypes._MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP);
        _client.Until(() => finishedLogins == 1);
    }

    private void ChangeLanguage(uint language) => _client.Send(
        new MSG_REQUEST_CHANGE_ACCOUNT_INFO { Type = EM_ACCOUNT_ATTR_TYPE.EAatLanguage, Value = new() { Uint32Val = language } },
        MsgTypes._MSG_REQUEST_CHANGE_ACCOUNT_INFO);

    private LocalServers StartServers() => new(_folder, new() { Log = _serverLog.Add });
}
