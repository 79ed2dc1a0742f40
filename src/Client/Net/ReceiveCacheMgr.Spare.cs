namespace Vantor.Net;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ReceiveCacheMgr
{
    public static int GetMessageTypeMax() => (int)Enum.GetValues<MsgTypes>().Max();

    /// <summary>Null for an id that no message has.</summary>
    public static string? GetMsgName(int _type) => Enum.GetName((MsgTypes)_type);

    /// <summary>Drops the messages that wait to be delivered.</summary>
    public void Init()
    {
        lock (_Resplock)
        {
            _RespMsgCache.Clear();
            _waiting = 0;
        }
    }
}
