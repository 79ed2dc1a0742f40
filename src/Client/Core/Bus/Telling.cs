using Google.Protobuf;
using Vantor.Net;

namespace Vantor.Sys.SysMessage;

/// <summary>How everyone tells the bus and the game server: <c>Post(SysMessageTypes.SMT_Mail_List)</c>, <c>Send(new MSG_REQUEST_MAIL_LOAD())</c>.</summary>
public static class Telling
{
    /// <summary>Tells all who listen, but not at once: the message waits for its turn.</summary>
    public static void Post(SysMessageTypes kind, int result = 0, object? data = null) => SysMessageMgr.GetInstance().PostMessage(kind, result, data);

    /// <summary>Tells the player a text by its number, in a line that goes by itself.</summary>
    public static void Toast(int text) => Post(SysMessageTypes.SMT_ShowMessage, text);

    public static void Toast(string text) => Post(SysMessageTypes.SMT_ShowMessage, 0, text);

    /// <summary>Asks or tells the game server.</summary>
    /// <returns>False without a connection.</returns>
    public static bool Send(IMessage message) => NetManager.GetInstance().SendMessage_ProtoBuf(message);

    /// <summary>The same for what the player would regret to have asked twice, because the answer took its time.</summary>
    /// <typeparam name="T">The answer.</typeparam>
    /// <returns>False also while the answer to the same request is still to come.</returns>
    public static bool SendOnce<T>(IMessage request) where T : IMessage<T> => NetManager.GetInstance().SendOnce<T>(request);
}
