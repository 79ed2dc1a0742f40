namespace Vantor.Sys.SysMessage;

/// <summary>How a component hears the bus, as often as it likes: <c>this.Hear(SysMessageTypes.SMT_Mail_List, ShowMails)</c>.</summary>
public static class Hearing
{
    /// <summary>Until the component ends, also while it isn't active.</summary>
    /// <param name="handler">Is given the message's result and payload.</param>
    public static void Hear(this Component listener, SysMessageTypes kind, Action<int, object?> handler) =>
        BusListeners.GetInstance().Add(listener, kind, (_, result, data) =>
        {
            handler(result, data);
            return true;
        });

    public static void Hear(this Component listener, SysMessageTypes kind, Action handler) => listener.Hear(kind, (_, _) => handler());

    /// <summary>For whoever needs only the result: <c>this.HearResult(SysMessageTypes.SMT_Mail_Action, TellWhetherDone)</c>.</summary>
    public static void HearResult(this Component listener, SysMessageTypes kind, Action<int> handler) => listener.Hear(kind, (result, _) => handler(result));

    /// <summary>For the payload that the kind carries.</summary>
    public static void Hear<T>(this Component listener, SysMessageTypes kind, Action<int, T> handler) => listener.Hear(kind, Reading(kind, handler));

    public static void Hear<T>(this Component listener, SysMessageTypes kind, Action<T> handler) =>
        listener.Hear<T>(kind, (_, payload) => handler(payload));

    /// <summary>Hands on what is of the wanted type; anything else is logged under the kind's name.</summary>
    internal static Action<int, object?> Reading<T>(SysMessageTypes kind, Action<int, T> handler) => (result, data) =>
    {
        if (data is T || (data == null && default(T) == null))
        {
            handler(result, (T)data!);
            return;
        }
        Log.Error($"{kind} came with {data?.GetType().Name ?? "nothing"}, not with {typeof(T).Name}");
    };
}
