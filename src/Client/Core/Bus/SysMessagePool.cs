namespace Vantor.Sys.SysMessage;

/// <summary>The queue of posted messages. Its records are reused.</summary>
public sealed partial class SysMessagePool
{
    /// <summary>Number of records that are created in advance.</summary>
    private const int _firstCount = 50;

    private readonly List<SysMessageBase> MessageList = new(_firstCount);

    /// <summary>Ids of the records that are free.</summary>
    private readonly Queue<int> IdleQueue = new(_firstCount);

    /// <summary>Ids of the records whose messages haven't been delivered yet, oldest first.</summary>
    private readonly Queue<int> PostQueue = new(_firstCount);

    public SysMessagePool()
    {
        for (var i = 0; i < _firstCount; i++)
        {
            IdleQueue.Enqueue(AddMessage().Id);
        }
    }

    public void PostMessage(SysMessageTypes MessageId, int Result, object? aData)
    {
        var message = GetIdleSysMessage();
        message.MessageId = MessageId;
        message.Result = Result;
        message.MessageData = aData;
        PostQueue.Enqueue(message.Id);
    }

    /// <summary>Takes the oldest message from the queue; returns false if the queue is empty.</summary>
    public bool GetSysMessage(out SysMessageTypes MessageId, out int Result, out object? aData)
    {
        if (!PostQueue.TryDequeue(out var id))
        {
            MessageId = SysMessageTypes.SMT_NONE;
            Result = 0;
            aData = null;
            return false;
        }
        var message = MessageList[id];
        MessageId = message.MessageId;
        Result = message.Result;
        aData = message.MessageData;
        IdleQueue.Enqueue(id);
        return true;
    }

    public SysMessageBase GetIdleSysMessage() => IdleQueue.TryDequeue(out var id) ? MessageList[id] : AddMessage();

    private SysMessageBase AddMessage()
    {
        var message = new SysMessageBase(MessageList.Count);
        MessageList.Add(message);
        return message;
    }
}
