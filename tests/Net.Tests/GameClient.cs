using System.Runtime.CompilerServices;
using Google.Protobuf;
using Vantor.Net.Base;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>The game's network connection, with a clock that only moves when a test advances it.</summary>
internal sealed class GameClient : IDisposable
{
    /// <summary>Seconds of game time that a frame takes while the test waits for the server: almost none.</summary>
    private const double _waitingFrameSeconds = 0.000_001;

    private readonly Headless _platform = new();

    public GameClient()
    {
        Loop.Start(_platform);
        Time.FixedDelta = (float)_waitingFrameSeconds;
        Net = new SceneObject("net").AddComponent<NetManager>();
        Net.OnClientSocketErrorCallback += Errors.Add;
        Net.OnSessionValidateCallback += Refusals.Add;
        Net.OnGameServerConnectedCallback += answer => Logins.Add(answer);
    }

    public NetManager Net { get; }

    public List<ClientSocketErrorCode> Errors { get; } = [];

    /// <summary>Codes with which servers have refused the account.</summary>
    public List<int> Refusals { get; } = [];

    /// <summary>The game server's answers to logins.</summary>
    public List<LoginMsg.MSG_GAMESERVER_LOGINRESP> Logins { get; } = [];

    public void Connect(int port, ulong user = 7) => Net.ConnectServer("127.0.0.1", port, user, Version: "5", GameId: "10000000001", ClientSign: 0, SessionKey: "access");

    /// <summary>Returns a list to which each new message of a type will be added.</summary>
    public List<T> Hear<T>(MessageParser<T> parser) where T : IMessage<T>
    {
        var messages = new List<T>();
        Net.RegisterReceiveDataCallback_Protobuf(typeof(T), head => messages.Add(NetManager.ParseProtobuf(head, parser)));
        return messages;
    }

    public void Send(IMessage message, MsgTypes type) => Assert.True(Net.SendMessage_ProtoBuf(message.ToByteArray(), type));

    /// <summary>Runs frames until a condition holds. Fails after a minute.</summary>
    public void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string description = "")
    {
        var end = DateTime.UtcNow.AddSeconds(60);
        while (!condition())
        {
            Assert.True(DateTime.UtcNow < end, $"{description} never happened");
            _platform.RunFrame(_waitingFrameSeconds);
            Thread.Sleep(0);
        }
    }

    /// <summary>Runs the client for some seconds of game time.</summary>
    public void Pass(double seconds)
    {
        Time.FixedDelta = 0.1f;
        for (var passed = 0.0; passed < seconds; passed += 0.1)
        {
            _platform.RunFrame(0.1);
        }
        Time.FixedDelta = (float)_waitingFrameSeconds;
    }

    public void Dispose() => Loop.Stop();
}
