namespace Vantor.Net.Msg.ProtoBuf;

/// <content>What the interface requires, but nothing calls.</content>
public sealed partial class IO_ProtobufContainer
{
    /// <summary>Always throws, because packets with a payload can't be copied.</summary>
    public MsgHead CloneMsg(MsgHead msg) => throw new NotImplementedException("packets with a payload can't be copied");
}
