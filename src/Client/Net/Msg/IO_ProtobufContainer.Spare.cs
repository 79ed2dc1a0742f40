namespace Vantor.Net.Msg.ProtoBuf;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class IO_ProtobufContainer
{
    /// <summary>Always throws, because packets with a payload can't be copied. The interface requires the method.</summary>
    public MsgHead CloneMsg(MsgHead msg) => throw new NotImplementedException("packets with a payload can't be copied");
}
