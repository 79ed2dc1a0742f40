using R3;

namespace Vantor.Sys.SysMessage;

/// <summary>
/// The local message bus between systems, views and panels. A message has a kind, a number called result, and a payload. Sent messages are delivered at
/// once, posted messages after the frame's updates.
/// </summary>
public sealed class SysMessageMgr : Sys_Singleton<SysMessageMgr>
{
    private readonly SysMessagePool aSysMessagePool = new();

    /// <summary>
    /// The handlers of each kind. An array is replaced, never changed, so a message always reaches the handlers that existed when its delivery began.
    /// </summary>
    private readonly Dictionary<SysMessageTypes, MessageCallback[]> CallbackDic = [];

    /// <summary>Calls all handlers for this kind of message at once.</summary>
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

    /// <summary>Delivers a message after the frame's updates, not at once.</summary>
    public void PostMessage(SysMessageTypes MessageId, int Result, object? aData) => aSysMessagePool.PostMessage(MessageId, Result, aData);

    /// <summary>Adds a handler. Returns an object that removes it when disposed; otherwise the handler stays for good.</summary>
    /// <param name="handler">Receives the message's result and payload.</param>
    public IDisposable Listen(SysMessageTypes kind, Action<int, object?> handler)
    {
        RegiesterMessage(kind, CallHandler);
        return Disposable.Create(() => UnRegiesterMessage(kind, CallHandler));

        bool CallHandler(SysMessageTypes _, int result, object? data)
        {
            handler(result, data);
            return true; // required by the delegate, but ignored
        }
    }

    /// <summary>Adds a handler that receives the payload as the type that this kind of message carries.</summary>
    public IDisposable Listen<T>(SysMessageTypes kind, Action<int, T> handler) => Listen(kind, Hearing.CheckPayload(kind, handler));

    /// <summary>Adds a handler that needs only the payload, as the type that this kind of message carries.</summary>
    public IDisposable Listen<T>(SysMessageTypes kind, Action<T> handler) => Listen<T>(kind, (_, payload) => handler(payload));

    /// <summary>Adds a handler after all others. A handler that is already registered moves to the end.</summary>
    public void RegiesterMessage(SysMessageTypes MessageId, MessageCallback aCallback) =>
        CallbackDic[MessageId] = [.. GetOtherHandlers(MessageId, aCallback), aCallback];

    public void UnRegiesterMessage(SysMessageTypes MessageId, MessageCallback aCallback)
    {
        CallbackDic[MessageId] = [.. GetOtherHandlers(MessageId, aCallback)];
        if (CallbackDic[MessageId].Length == 0)
        {
            CallbackDic.Remove(MessageId);
        }
    }

    /// <summary>Delivers all posted messages, including those that handlers post during the delivery.</summary>
    public void DeliverPosted()
    {
        while (aSysMessagePool.GetSysMessage(out var kind, out var result, out var data))
        {
            SendMessage(kind, result, data);
        }
    }

    private IEnumerable<MessageCallback> GetOtherHandlers(SysMessageTypes kind, MessageCallback callback) =>
        CallbackDic.GetValueOrDefault(kind, []).Where(other => other != callback);
}
