namespace Vantor.Net.Msg.Base;

/// <content>Ready for use, called by nothing yet.</content>
public partial interface IO_MSG_BASE
{
    /// <summary>Returns a copy of <paramref name="msg"/>. Throws an exception for messages with a payload.</summary>
    MsgHead CloneMsg(MsgHead msg);
}
