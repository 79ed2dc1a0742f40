namespace Vantor.Net.Msg.Base;

/// <content>Ready for use, called by nothing yet.</content>
public partial interface IO_MSG_BASE
{
    /// <summary>Returns a copy of a message head. <see cref="ProtoBuf.IO_ProtobufContainer"/> always throws an exception instead.</summary>
    MsgHead CloneMsg(MsgHead msg);
}
