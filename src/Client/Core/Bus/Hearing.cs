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
}
