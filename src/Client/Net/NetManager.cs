using Google.Protobuf;
using Vantor.Net.Base;
using Vantor.Net.Msg.ProtoBuf;

namespace Vantor.Net;

/// <summary>The game's connection to its servers. A lost connection isn't restored, only reported by <see cref="OnClientSocketErrorCallback"/>.</summary>
public sealed partial class NetManager : Component
{
    private static NetManager? _Instance;

    private SendCacheMgr _SendCacheMgr = null!;
    private ReceiveCacheMgr _ReceiveCacheMgr = null!;

    /// <summary>Number of the next message. It starts with 1 on each connection to a game server.</summary>
    private uint _MsgSeqId = 1;

    public delegate void ReceiveDataDelegate(MsgHead aMsg);

    /// <summary>Whether a request from <see cref="SendOnce{T}"/> is waiting for its answer; false after ten seconds.</summary>
    public bool IsAnswerAwaited => _ReceiveCacheMgr.Awaited.IsAnyRecent;

    /// <summary>Returns the only instance; null while there is none.</summary>
    public static NetManager GetInstance() => _Instance!;

    /// <summary>Sends a serialised message, or keeps it until the game server is connected. Returns false if the message is lost.</summary>
    public bool SendMessage_ProtoBuf(byte[] ProtoBuf, MsgTypes MsgType) => SendMessage_ProtoBuf(ProtoBuf, MsgType, false);

    /// <summary>Sends a message, or keeps it until the game server is connected. Returns false if the message is lost.</summary>
    public bool SendMessage_ProtoBuf(IMessage message) => SendMessage_ProtoBuf(message.ToByteArray(), MsgBinding.IdOf(message.GetType()));

    /// <summary>Sends a request, unless the same request is still waiting for its answer. Returns false if it isn't sent.</summary>
    /// <typeparam name="T">The type of the answer.</typeparam>
    public bool SendOnce<T>(IMessage request) where T : IMessage<T> =>
        _ReceiveCacheMgr.Awaited.Begin(IdOf(typeof(T)), request) && SendMessage_ProtoBuf(request);

    /// <summary>Adds the handler for a type of server message. Each type has only one handler, which stays for all connections.</summary>
    public void Hear<T>(MessageParser<T> parser, Action<T> handler) where T : IMessage<T> =>
        RegisterReceiveDataCallback_Protobuf(typeof(T), head => handler(ParseProtobuf(head, parser)));

    /// <summary>Adds the handler for a type of server message. The handler reads the message itself with <see cref="ParseProtobuf"/>.</summary>
    public void RegisterReceiveDataCallback_Protobuf(Type ProtobufType, ReceiveDataDelegate aCallback) =>
        _ReceiveCacheMgr.RegisterReceiveDataCallback(IdOf(ProtobufType), new(aCallback, MsgType: null, ProtobufType));

    public void UnregisterReceiveDataCallback(Type MessageType) => _ReceiveCacheMgr.UnregisterReceiveDataCallback(IdOf(MessageType));

    /// <summary>Reads the message that was passed to a handler. Throws if the payload is invalid.</summary>
    public static T ParseProtobuf<T>(MsgHead aMsg, MessageParser<T> aParser) where T : IMessage<T> =>
        aParser.ParseFrom(((ProtobufContainer)aMsg).Protobuf.AsSpan());

    /// <summary>Calls the handler of a message from <see cref="Vantor.Battle.Services.BuiltInServer"/>, which replaces the game server in some battles.</summary>
    public void BuiltIn_DoRespMsg(MsgHead _msg) => _ReceiveCacheMgr.BuiltIn_DoRespMsg(_msg);

    /// <summary>Whether the game server is connected. Stays true after <see cref="Close"/>, although messages are then lost.</summary>
    public bool GetCanWrite() => _SocketConnected;

    /// <summary>Returns the latest connection, which may be closed; null before the first one.</summary>
    public ClientSocket GetClientSocket() => _Socket!;

    /// <summary>Writes a message to the send buffer.</summary>
    internal void Write(MsgHead message, int offset) => message.MsgOpt.WriteBuf(_Socket!.SendBuff, offset, message);

    private static int IdOf(Type messageType) => (int)MsgBinding.IdOf(messageType);

    /// <param name="isLogin">Whether the message is the login to a server. Other messages are kept until the game server is connected.</param>
    private bool SendMessage_ProtoBuf(byte[] payload, MsgTypes type, bool isLogin)
    {
        if (payload.Length > ClientSocket.BufferSize - ProtobufContainer.ProtobufHeadSize)
        {
            Log.Error($"{type} is too long to send: {payload.Length} bytes");
            return false;
        }
        var message = new ProtobufContainer(type, payload) { uiSeqId = _MsgSeqId++ };
        return _SocketConnected || isLogin ? Send(message) : _SendCacheMgr.AddToSendMsgCache(message);
    }

    private bool Send(MsgHead message)
    {
        Write(message, offset: 0);
        return _Socket!.SendBuf(message.usSize);
    }
}
