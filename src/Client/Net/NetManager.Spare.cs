namespace Vantor.Net;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class NetManager
{
    /// <summary>Adds the handler for a type of message that isn't serialised with Protobuf: its class reads the packet itself.</summary>
    /// <param name="MessageType">A class that derives from <see cref="MsgHead"/>.</param>
    public void RegisterReceiveDataCallback(Type MessageType, ReceiveDataDelegate aCallback) =>
        _ReceiveCacheMgr.RegisterReceiveDataCallback(IdOf(MessageType), new(aCallback, MessageType, null));

    /// <summary>Sends a message that isn't serialised with Protobuf, or keeps a copy of it until the game server is connected.</summary>
    public bool SendMessage(MsgHead aMsg) =>
        _SocketConnected ? Send(aMsg) : _SendCacheMgr.AddToSendMsgCache(aMsg.MsgOpt.CloneMsg(aMsg));

    /// <summary>Adds a message to those that are sent in the next fixed step, or as soon as the game server is connected.</summary>
    public void AddToSendList(MsgHead aMsg) => _SendCacheMgr.AddToSendMsgCache(aMsg);

    /// <summary>Sends the messages from <see cref="AddToSendList"/> now. Does nothing before the game server is connected.</summary>
    public void SendList() => _SendCacheMgr.DoSendMsg();

    /// <summary>
    /// Reads all complete packets in the receive buffer. Returns their length in bytes, or -1 if there is an invalid packet or the queue of
    /// received messages is full.
    /// </summary>
    public int DecodeMessage(int ReceiveBuffLen) => _ReceiveCacheMgr.DecodeMessage(_Socket!, ReceiveBuffLen);

    /// <summary>Stops listening to the connection to the login server. Does nothing if the connection is to the game server.</summary>
    public void OnDisconnect()
    {
        if (_isLoginServer)
        {
            _Socket?.RemoveHandlers();
        }
    }
}
