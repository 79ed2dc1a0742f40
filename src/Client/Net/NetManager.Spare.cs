namespace Vantor.Net;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class NetManager
{
    /// <summary>The same for a class of heads that read their packets themselves.</summary>
    public void RegisterReceiveDataCallback(Type MessageType, ReceiveDataDelegate aCallback) =>
        _ReceiveCacheMgr.RegisterReceiveDataCallback(IdOf(MessageType), new(aCallback, MessageType, null));

    /// <summary>Sends a prepared head, or keeps a copy of it.</summary>
    public bool SendMessage(MsgHead aMsg) =>
        _SocketConnected ? Send(aMsg) : _SendCacheMgr.AddToSendMsgCache(aMsg.MsgOpt.CloneMsg(aMsg));

    public void AddToSendList(MsgHead aMsg) => _SendCacheMgr.AddToSendMsgCache(aMsg);

    public void SendList() => _SendCacheMgr.DoSendMsg();

    /// <summary>Takes the whole packets in the receive buffer, whether or not the connection is up. Returns how many bytes they are.</summary>
    public int DecodeMessage(int ReceiveBuffLen) => _ReceiveCacheMgr.DecodeMessage(_Socket!, ReceiveBuffLen);

    /// <summary>What the login server does from now on isn't heard.</summary>
    public void OnDisconnect()
    {
        if (_isLoginServer)
        {
            _Socket?.Forget();
        }
    }
}
