namespace Vantor.Net.Msg.Base;

/// <content>Ready for use, called by nothing yet.</content>
public partial interface IO_MSG_BASE
{
    MsgHead CloneMsg(MsgHead msg);
}
