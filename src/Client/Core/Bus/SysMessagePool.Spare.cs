namespace Vantor.Sys.SysMessage;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SysMessagePool
{
    /// <summary>Number of records for posted messages, both free ones and those in use.</summary>
    public int MsgCount => MessageList.Count;
}
