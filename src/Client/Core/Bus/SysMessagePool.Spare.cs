namespace Vantor.Sys.SysMessage;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SysMessagePool
{
    public int MsgCount => MessageList.Count;
}
