namespace Vantor.Net.Msg.Base;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial interface IO_MSG_BASE
{
    /// <summary>Returns a copy of a message head. Not supported by <see cref="ProtoBuf.IO_ProtobufContainer"/>, which throws an exception.</summary>
    MsgHead CloneMsg(MsgHead msg);
}
