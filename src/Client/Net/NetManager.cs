using Google.Protobuf;
using Vantor.Net.Base;
using Vantor.Net.Msg.ProtoBuf;

namespace Vantor.Net;

/// <summary>
/// The game's one connection to its servers. Every system sends its requests here and registers a handler for each
/// message that concerns it. <see cref="ConnectServer"/> walks the way in; a connection that is lost is reported and not
/// renewed: that is for the listeners to decide.
/// </summary>
public sealed partial class NetManager : Component
{
    private static NetManager? _Instance;

    private SendCacheMgr _SendCacheMgr = null!;
    private ReceiveCacheMgr _ReceiveCacheMgr = null!;
    private uint _MsgSeqId = 1;

    public delegate void ReceiveDataDelegate(MsgHead aMsg);

    /// <summary>The instance, from the moment the component is added.</summary>
    public static NetManager GetInstance() => _Instance!;

    /// <summary>Sends a serialised message, or keeps it until the game server can take it. False if it is lost.</summary>
    public bool SendMessage_ProtoBuf(byte[] ProtoBuf, MsgTypes MsgType) => SendMessage_ProtoBuf(ProtoBuf, MsgType, false);

    /// <summary>The same for a message that says itself what it is.</summary>
    public bool SendMessage_ProtoBuf(IMessage message) => SendMessage_ProtoBuf(message.ToByteArray(), MsgBinding.IdOf(message.GetType()));

    /// <summary>Sends what may cost something: not again before the server has answered with a <typeparamref name="T"/>.</summary>
    public bool SendOnce<T>(IMessage request) where T : IMessage<T> =>
        _ReceiveCacheMgr.Awaited.Begin(IdOf(typeof(T)), request) && SendMessage_ProtoBuf(request);

    /// <summary>Handles what the servers send of one kind. The first handler stays, through every connection.</summary>
    public void Hear<T>(MessageParser<T> parser, Action<T> handler) where T : IMessage<T> =>
        RegisterReceiveDataCallback_Protobuf(typeof(T), head => handler(ParseProtobuf(head, parser)));

    /// <summary>The same for a handler that reads its message itself.</summary>
    public void RegisterReceiveDataCallback_Protobuf(Type ProtobufType, ReceiveDataDelegate aCallback) =>
        _ReceiveCacheMgr.RegisterReceiveDataCallback(IdOf(ProtobufType), new(aCallback, null, ProtobufType));

    public void UnregisterReceiveDataCallback(Type MessageType) => _ReceiveCacheMgr.UnregisterReceiveDataCallback(IdOf(MessageType));

    /// <summary>Reads the message that a handler was given. A payload that isn't one raises an error, which ends the handler.</summary>
    public static T ParseProtobuf<T>(MsgHead aMsg, MessageParser<T> aParser) where T : IMessage<T> =>
        aParser.ParseFrom(((ProtobufContainer)aMsg).Protobuf.AsSpan());

    /// <summary>Hands a message of the client's own battle servers to its handler.</summary>
    public void BuiltIn_DoRespMsg(MsgHead _msg) => _ReceiveCacheMgr.BuiltIn_DoRespMsg(_msg);

    public bool GetCanWrite() => _SocketConnected;

    public ClientSocket GetClientSocket() => _Socket!;

    /// <summary>Writes a message into the send buffer.</summary>
    internal void Write(MsgHead message, int offset) => message.MsgOpt.WriteBuf(_Socket!.SendBuff, offset, message);

    private static int IdOf(Type messageType) => (int)MsgBinding.IdOf(messageType);

    /// <param name="isForced">The login itself goes out before anything else may.</param>
    private bool SendMessage_ProtoBuf(byte[] payload, MsgTypes type, bool isForced)
    {
        if (payload.Length > ClientSocket.BufferSize - ProtobufContainer.ProtobufHeadSize)
        {
            Log.Error($"{type} is too long to send: {payload.Length} bytes");
            return false;
        }
        var message = new ProtobufContainer(type, payload) { uiSeqId = _MsgSeqId++ };
        return _SocketConnected || isForced ? Send(message) : _SendCacheMgr.AddToSendMsgCache(message);
    }

    private bool Send(MsgHead message)
    {
        Write(message, 0);
        return _Socket!.SendBuf(message.usSize);
    }
}
