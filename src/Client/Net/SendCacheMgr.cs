namespace Vantor.Net;

/// <summary>The queue of messages that are sent as soon as the game server is connected.</summary>
public sealed class SendCacheMgr(NetManager net)
{
    private const int _growth = 10;
    private const int _maxCount = 210;

    private readonly Queue<MsgHead> _SendMsgCache = new();

    /// <summary>Number of messages for which the queue has room. Grows when the queue is full.</summary>
    private int _SendMsgCacheCount = 30;

    /// <summary>Drops the messages that haven't been sent yet.</summary>
    public void Init() => _SendMsgCache.Clear();

    /// <summary>Adds a message. Returns false if the queue is full.</summary>
    public bool AddToSendMsgCache(MsgHead aMsg)
    {
        if (_SendMsgCache.Count == _SendMsgCacheCount)
        {
            if (_SendMsgCacheCount == _maxCount)
            {
                return false;
            }
            Log.Error("发送缓冲区扩大......"); // "The queue grows."
            _SendMsgCacheCount += _growth;
        }
        _SendMsgCache.Enqueue(aMsg);
        return true;
    }

    /// <summary>Sends as many messages as fit into the send buffer. The others are sent by the next call.</summary>
    public void DoSendMsg()
    {
        if (!net.GetCanWrite())
        {
            return;
        }
        var bytesInBuffer = 0;
        while (_SendMsgCache.TryPeek(out var message) && bytesInBuffer + message.usSize <= net.GetClientSocket().SendBuffSize)
        {
            net.Write(_SendMsgCache.Dequeue(), offset: bytesInBuffer);
            bytesInBuffer += message.usSize;
        }
        if (bytesInBuffer > 0)
        {
            net.GetClientSocket().SendBuf(bytesInBuffer);
        }
    }
}
