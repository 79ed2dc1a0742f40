namespace Vantor.Net;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ReceiveCacheMgr
{
    public static int GetMessageTypeMax() => (int)Enum.GetValues<MsgTypes>().Max();

    /// <summary>Returns the name of a message type, or null if there is no such type.</summary>
    public static string? GetMsgName(int _type) => Enum.GetName((MsgTypes)_type);

    /// <summary>Drops all messages that have not been delivered yet.</summary>
    public void Init()
    {
        lock (_Resplock)
        {
            _RespMsgCache.Clear();
            _queuedBytes = 0;
        }
    }
}
