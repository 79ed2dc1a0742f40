namespace Vantor.Net;

/// <summary>Messages that wait until the game server's connection can take them.</summary>
public sealed class SendCacheMgr(NetManager net)
{
    private const int _growth = 10;
    private const int _most = 210;

    private readonly Queue<MsgHead> _SendMsgCache = new();
    private int _SendMsgCacheCount = 30;

    public void Init() => _SendMsgCache.Clear();

    /// <summary>False if too many are waiting already.</summary>
    public bool AddToSendMsgCache(MsgHead aMsg)
    {
        if (_SendMsgCache.Count == _SendMsgCacheCount)
        {
            if (_SendMsgCacheCount == _most)
            {
                return false;
            }
            Log.Error("发送缓冲区扩大......");
            _SendMsgCacheCount += _growth;
        }
        _SendMsgCache.Enqueue(aMsg);
        return true;
    }

    /// <summary>Sends as many as fit into the send buffer, in one go. The rest keep their order for the next step.</summary>
    public void DoSendMsg()
    {
        if (!net.GetCanWrite())
        {
            return;
        }
        var length = 0;
        while (_SendMsgCache.TryPeek(out var message) && length + message.usSize <= net.GetClientSocket().SendBuffSize)
        {
            net.Write(_SendMsgCache.Dequeue(), length);
            length += message.usSize;
        }
        if (length > 0)
        {
            net.GetClientSocket().SendBuf(length);
        }
    }
}
