namespace Vantor.Net;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class NetManager
{
    /// <summary>Adds the handler for a type of message whose head reads the packet itself.</summary>
    public void RegisterReceiveDataCallback(Type MessageType, ReceiveDataDelegate aCallback) =>
        _ReceiveCacheMgr.RegisterReceiveDataCallback(IdOf(MessageType), new(aCallback, MessageType, null));

    /// <summary>Sends a prepared message, or keeps a copy of it until the game server is connected.</summary>
    public bool SendMessage(MsgHead aMsg) =>
        _SocketConnected ? Send(aMsg) : _SendCacheMgr.AddToSendMsgCache(aMsg.MsgOpt.CloneMsg(aMsg));

    public void AddToSendList(MsgHead aMsg) => _SendCacheMgr.AddToSendMsgCache(aMsg);

    public void SendList() => _SendCacheMgr.DoSendMsg();

    /// <summary>Reads all complete packets in the receive buffer, even if the connection isn't established. Returns their length in bytes.</summary>
    public int DecodeMessage(int ReceiveBuffLen) => _ReceiveCacheMgr.DecodeMessage(_Socket!, ReceiveBuffLen);

    /// <summary>Stops listening to the connection if it is the one to the login server.</summary>
    public void OnDisconnect()
    {
        if (_isLoginServer)
        {
            _Socket?.RemoveHandlers();
        }
    }
}
