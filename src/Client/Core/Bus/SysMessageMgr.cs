namespace Vantor.Sys.SysMessage;

/// <summary>
/// The local bus on which systems, scenes and panels talk to each other: a message is a kind, a result and a payload.
/// Sent messages arrive at once, posted ones in their order after the frame's updates.
/// </summary>
public sealed class SysMessageMgr : Sys_Singleton<SysMessageMgr>
{
    private readonly SysMessagePool aSysMessagePool = new();
    private readonly Dictionary<SysMessageTypes, MessageCallback> CallbackDic = [];

    public void SendMessage(SysMessageTypes MessageId, int Result, object? aData)
    {
        if (CallbackDic.TryGetValue(MessageId, out var callbacks))
        {
            callbacks(MessageId, Result, aData);
        }
    }

    public void PostMessage(SysMessageTypes MessageId, int Result, object? aData) => aSysMessagePool.PostMessage(MessageId, Result, aData);

    /// <summary>Adds a handler at the end. One that is there already moves to the end.</summary>
    public void RegiesterMessage(SysMessageTypes MessageId, MessageCallback aCallback)
    {
        var others = CallbackDic.GetValueOrDefault(MessageId) - aCallback;
        CallbackDic[MessageId] = others + aCallback;
    }

    public void UnRegiesterMessage(SysMessageTypes MessageId, MessageCallback aCallback)
    {
        if (CallbackDic.GetValueOrDefault(MessageId) - aCallback is { } others)
        {
            CallbackDic[MessageId] = others;
            return;
        }
        CallbackDic.Remove(MessageId);
    }

    /// <summary>Delivers what was posted, and what is posted meanwhile. An error leaves the rest for the next frame.</summary>
    public void DeliverPosted()
    {
        while (aSysMessagePool.GetSysMessage(out var kind, out var result, out var data))
        {
            SendMessage(kind, result, data);
        }
    }
}
