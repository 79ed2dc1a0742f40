using Google.Protobuf;
using Vantor.Net;

namespace Vantor.Sys.SysMessage;

/// <summary>
/// Short forms for messages to the bus and to the game server: <c>Post(SysMessageTypes.SMT_Mail_List)</c>, <c>Send(new MSG_REQUEST_MAIL_LOAD())</c>.
/// </summary>
public static class MessageShortcuts
{
    /// <summary>Posts a message on the bus. It is delivered after the frame's updates, not at once.</summary>
    public static void Post(SysMessageTypes kind, int result = 0, object? data = null) => SysMessageMgr.GetInstance().PostMessage(kind, result, data);

    /// <summary>Shows the player a text, given by its number, in a line that disappears by itself.</summary>
    public static void Toast(int text) => Post(SysMessageTypes.SMT_ShowMessage, text);

    /// <summary>Shows the player a text in a line that disappears by itself.</summary>
    public static void Toast(string text) => Post(SysMessageTypes.SMT_ShowMessage, 0, text);

    /// <summary>Sends a message to the game server, or keeps it until the game server is connected. Returns false if neither is possible.</summary>
    public static bool Send(IMessage message) => NetManager.GetInstance().SendMessage_ProtoBuf(message);

    /// <summary>
    /// Sends a request, unless the same request is still waiting for its answer. Returns false in this case, and also if the
    /// request could not be sent or kept. Use it where a second request would cost the player something.
    /// </summary>
    /// <typeparam name="T">The type of the answer.</typeparam>
    public static bool SendOnce<T>(IMessage request) where T : IMessage<T> => NetManager.GetInstance().SendOnce<T>(request);
}
