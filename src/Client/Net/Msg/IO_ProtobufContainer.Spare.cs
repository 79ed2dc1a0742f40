namespace Vantor.Net.Msg.ProtoBuf;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class IO_ProtobufContainer
{
    public MsgHead CloneMsg(MsgHead msg) => throw new NotImplementedException("packets with a payload can't be copied");
}
