namespace Vantor.Sys.SysMessage;

/// <summary>Extension methods that add a component's handlers to the bus: <c>this.Hear(SysMessageTypes.SMT_Mail_List, ShowMails)</c>.</summary>
public static class Hearing
{
    /// <summary>Calls the handler for every message of this kind until the component is destroyed, even while the component is inactive.</summary>
    /// <param name="handler">Receives the message's result and payload.</param>
    public static void Hear(this Component listener, SysMessageTypes kind, Action<int, object?> handler) =>
        BusListeners.GetInstance().Add(listener, kind, (_, result, data) =>
        {
            handler(result, data);
            return true; // the bus ignores this value
        });

    /// <summary>Adds a handler that needs neither the result nor the payload. It is removed when the component is destroyed.</summary>
    public static void Hear(this Component listener, SysMessageTypes kind, Action handler) => listener.Hear(kind, (_, _) => handler());

    /// <summary>Adds a handler that needs only the result: <c>this.HearResult(SysMessageTypes.SMT_Mail_Action, ShowResult)</c>.</summary>
    public static void HearResult(this Component listener, SysMessageTypes kind, Action<int> handler) => listener.Hear(kind, (result, _) => handler(result));

    /// <summary>Adds a handler that receives the payload as the type that this kind of message carries.</summary>
    public static void Hear<T>(this Component listener, SysMessageTypes kind, Action<int, T> handler) => listener.Hear(kind, CheckPayload(kind, handler));

    /// <summary>Adds a handler that needs only the payload, as the type that this kind of message carries.</summary>
    public static void Hear<T>(this Component listener, SysMessageTypes kind, Action<T> handler) =>
        listener.Hear<T>(kind, (_, payload) => handler(payload));

    /// <summary>Wraps a handler so that it only receives payloads of type <typeparamref name="T"/>. Other payloads are logged as errors.</summary>
    internal static Action<int, object?> CheckPayload<T>(SysMessageTypes kind, Action<int, T> handler) => (result, data) =>
    {
        if (data is T || (data == null && default(T) == null))
        {
            handler(result, (T)data!);
            return;
        }
        Log.Error($"The payload of {kind} is {data?.GetType().Name ?? "missing"}, but the handler expects {typeof(T).Name}");
    };
}
