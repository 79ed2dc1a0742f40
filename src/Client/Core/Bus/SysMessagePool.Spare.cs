namespace Vantor.Sys.SysMessage;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class SysMessagePool
{
    /// <summary>Number of records for posted messages, both free ones and those in use.</summary>
    public int MsgCount => MessageList.Count;
}
