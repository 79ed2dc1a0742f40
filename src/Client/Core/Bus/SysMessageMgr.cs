using R3;

namespace Vantor.Sys.SysMessage;

/// <summary>
/// The local bus on which systems, scenes and panels talk to each other: a message is a kind, a result and a payload.
/// Sent messages arrive at once, posted ones in their order after the frame's updates.
/// </summary>
public sealed class SysMessageMgr : Sys_Singleton<SysMessageMgr>
{
    private readonly SysMessagePool aSysMessagePool = new();

    /// <summary>Each list is replaced when it changes, so that a message under way reaches those who listened when it began.</summary>
    private readonly Dictionary<SysMessageTypes, MessageCallback[]> CallbackDic = [];

    /// <summary>Tells everyone who listens. An error in one handler is logged and stops no other.</summary>
    public void SendMessage(SysMessageTypes MessageId, int Result, object? aData)
    {
        foreach (var callback in CallbackDic.GetValueOrDefault(MessageId, []))
        {
            try
            {
                callback(MessageId, Result, aData);
            }
            catch (Exception error)
            {
                Log.Error(error, $"{callback.Method.DeclaringType?.Name}.{callback.Method.Name} on {MessageId}");
            }
        }
    }

    public void PostMessage(SysMessageTypes MessageId, int Result, object? aData) => aSysMessagePool.PostMessage(MessageId, Result, aData);

    /// <param name="handler">Is given the message's result and payload.</param>
    /// <returns>Ends it; else it hears for good.</returns>
    public IDisposable Listen(SysMessageTypes kind, Action<int, object?> handler)
    {
        RegiesterMessage(kind, Tell);
        return Disposable.Create(() => UnRegiesterMessage(kind, Tell));

        bool Tell(SysMessageTypes _, int result, object? data)
        {
            handler(result, data);
            return true;
        }
    }

    /// <summary>The same for the payload that the kind carries.</summary>
    public IDisposable Listen<T>(SysMessageTypes kind, Action<int, T> handler) => Listen(kind, Hearing.Reading(kind, handler));

    public IDisposable Listen<T>(SysMessageTypes kind, Action<T> handler) => Listen<T>(kind, (_, payload) => handler(payload));

    /// <summary>Adds a handler at the end. One that is there already moves to the end.</summary>
    public void RegiesterMessage(SysMessageTypes MessageId, MessageCallback aCallback) =>
        CallbackDic[MessageId] = [.. Others(MessageId, aCallback), aCallback];

    public void UnRegiesterMessage(SysMessageTypes MessageId, MessageCallback aCallback)
    {
        CallbackDic[MessageId] = [.. Others(MessageId, aCallback)];
        if (CallbackDic[MessageId].Length == 0)
        {
            CallbackDic.Remove(MessageId);
        }
    }

    /// <summary>Delivers what was posted, and what is posted meanwhile.</summary>
    public void DeliverPosted()
    {
        while (aSysMessagePool.GetSysMessage(out var kind, out var result, out var data))
        {
            SendMessage(kind, result, data);
        }
    }

    private IEnumerable<MessageCallback> Others(SysMessageTypes kind, MessageCallback callback) =>
        CallbackDic.GetValueOrDefault(kind, []).Where(other => other != callback);
}
