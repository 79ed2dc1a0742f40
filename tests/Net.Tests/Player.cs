using AccountMsg;
using BuildingMsg;
using GmMsg;
using Google.Protobuf;
using HeroMsg;
using ItemMsg;
using LoginMsg;
using Vantor.LocalServices;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>A player on the local servers without the game: sends requests and keeps track of resources and items.</summary>
internal sealed class Player : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly List<string> _serverLog = [];
    private readonly Dictionary<Type, object> _received = [];
    private readonly GameClient _client = new();
    private LocalServers _servers;
    private ulong _user = 7;

    public Player()
    {
        Hear(MSG_DBSERVER_ROLEINFO.Parser);
        Hear(MSG_RESP_GET_ITEM.Parser);
        Hear(MSG_DBSERVER_BUILDINFO.Parser);
        Hear(MSG_DBSERVER_LAYOUT_INFO.Parser);
        Hear(MSG_DBSERVER_HEROINFO.Parser);
        _client.Net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_UPDATERESOURCE), head =>
        {
            var change = NetManager.ParseProtobuf(head, MSG_RESP_UPDATERESOURCE.Parser);
            Resources[change.ResType] = change.ResValue;
        });
        _client.Net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_NOTICE_ADD_ITEM), head => ChangeItems(NetManager.ParseProtobuf(head, MSG_NOTICE_ADD_ITEM.Parser).Data, 1));
        _client.Net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_NOTICE_REMOVE_ITEM), head => ChangeItems(NetManager.ParseProtobuf(head, MSG_NOTICE_REMOVE_ITEM.Parser).Data, -1));
        _servers = StartServers();
        LogIn();
    }

    public ManualClock Clock { get; } = new();

    /// <summary>Amount of each resource, by <see cref="ResourceType"/>.</summary>
    public IList<long> Resources { get; private set; } = [];

    public GameServer Server => _servers.Game;

    public string SurveyAddress => _servers.SurveyAddress;

    public DesignTables Tables => Server.Tables;

    public Dictionary<uint, long> Items { get; private set; } = [];

    /// <summary>Returns all messages of a type that have arrived since the first call for this type. New messages are added to the same list.</summary>
    public List<T> Hear<T>(MessageParser<T> parser) where T : IMessage<T>
    {
        if (!_received.TryGetValue(typeof(T), out var messages))
        {
            _received[typeof(T)] = messages = _client.Hear(parser);
        }
        return (List<T>)messages;
    }

    /// <summary>Sends a request, waits for the answer and all other messages that the request causes, and returns the answer.</summary>
    public T Ask<T>(IMessage request, MessageParser<T> parser) where T : IMessage<T>
    {
        var answers = Hear(parser);
        var count = answers.Count;
        Tell(request);
        _client.Until(() => answers.Count > count);
        WaitForServer();
        return answers[^1];
    }

    /// <summary>Lets time pass and returns the next message of a type that the server sends unasked.</summary>
    public T ReceiveAfter<T>(double seconds, MessageParser<T> parser) where T : IMessage<T>
    {
        var messages = Hear(parser);
        var count = messages.Count;
        Clock.Pass(seconds);
        _client.Until(() => messages.Count > count);
        WaitForServer();
        return messages[^1];
    }

    /// <summary>Lets the servers work until a condition holds.</summary>
    public void Until(Func<bool> condition) => _client.Until(condition);

    /// <summary>Gives the player a resource, like a reward does.</summary>
    public void Give(ResourceType resource, int count) => Give(-(int)resource, count);

    /// <summary>Gives the player an item, like a reward does. A negative id stands for a resource, such as -1 for gold.</summary>
    public void Give(int item, int count)
    {
        _servers.Game.GiveItem(_user, item, count);
        WaitForServer();
    }

    /// <summary>Buys a product in the store.</summary>
    public void Buy(int product)
    {
        using var web = new HttpClient();
        web.PostAsync($"{_servers.StoreAddress}/order?number={Guid.NewGuid():N}&user={_user}&product={product}", null).Result.EnsureSuccessStatusCode();
        WaitForServer();
    }

    public void DeliverMail(MailMsg.MAIL_INFO mail)
    {
        _servers.Game.Deliver(_user, mail);
        WaitForServer();
    }

    /// <summary>Sends a request without waiting for an answer.</summary>
    public void Tell(IMessage request) => _client.Send(request, MsgBinding.IdOf(request.GetType()));

    /// <summary>Restarts the servers as if they had been killed, and logs in again. Everything that hasn't been saved yet is lost.</summary>
    public void RestartAndLogIn()
    {
        WaitForServer();
        var files = Directory.GetFiles(_folder, "*.json").ToDictionary(file => file, File.ReadAllBytes);
        var wereSimulatedPlayersActive = Server.AreSimulatedPlayersActive;
        _servers.Dispose();
        foreach (var (file, content) in files)
        {
            File.WriteAllBytes(file, content);
        }
        _servers = StartServers();
        Server.AreSimulatedPlayersActive = wereSimulatedPlayersActive;
        LogIn();
    }

    /// <summary>Sets the device's clock ahead, plays, and corrects the clock. The servers restart after both changes.</summary>
    /// <param name="play">What the player does at the wrong date; null for nothing but the login.</param>
    public void PlayAtWrongDate(int daysAhead, Action? play = null)
    {
        const int secondsADay = 86_400;
        Clock.SetAhead(daysAhead * secondsADay);
        RestartAndLogIn();
        play?.Invoke();
        Clock.SetBack(daysAhead * secondsADay);
        RestartAndLogIn();
    }

    /// <summary>Lets 12 hours pass. After this time, the servers trust a device's clock that was changed.</summary>
    public void WaitUntilClockIsTrusted()
    {
        Clock.Pass(12 * 3600);
        RestartAndLogIn();
    }

    /// <summary>Sends one of the servers' commands for developers.</summary>
    public void SendCommand(string command) => Ask(new MSG_REQUEST_GM_CMD { Cmd = command }, MSG_RESP_GM_CMD.Parser);

    /// <summary>Logs out and logs in to another account on the same servers.</summary>
    public void LogInAs(ulong user)
    {
        _client.Net.Close();
        _client.Until(() => Server.PlayerCount == 0);
        _user = user;
        LogIn();
    }

    public void Dispose()
    {
        _client.Dispose();
        _servers.Dispose();
        Directory.Delete(_folder, true);
        Assert.Empty(_serverLog);
    }

    private LocalServers StartServers() => new(_folder, new() { Clock = Clock, Log = _serverLog.Add });

    private void LogIn()
    {
        var (finishedLogins, logins) = (Hear(MSG_RESP_LOGIN_DATA_END.Parser), _client.Logins.Count);
        var count = finishedLogins.Count;
        _client.Connect(_servers.LoginPort, _user);
        _client.Until(() => _client.Logins.Count > logins);
        Tell(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP());
        _client.Until(() => finishedLogins.Count > count);
        Resources = Hear(MSG_DBSERVER_ROLEINFO.Parser)[^1].Resource;
        Items = Hear(MSG_RESP_GET_ITEM.Parser)[^1].Data.ToDictionary(item => item.ItemId, item => (long)item.Count);
    }

    private void ChangeItems(IEnumerable<ITEM_INFO> items, int sign)
    {
        foreach (var item in items)
        {
            Items[item.ItemId] = Items.GetValueOrDefault(item.ItemId) + (item.Count * sign);
        }
    }

    /// <summary>Waits until the server has handled all requests and all its messages have been processed.</summary>
    private void WaitForServer()
    {
        var heartbeats = Hear(MSG_RESP_ACTIVE.Parser);
        var count = heartbeats.Count;
        Tell(new MSG_REQUEST_ACTIVE());
        _client.Until(() => heartbeats.Count > count);
    }
}
