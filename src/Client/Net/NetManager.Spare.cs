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
}
