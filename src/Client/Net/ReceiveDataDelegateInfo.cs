namespace Vantor.Net;

/// <summary>The handler of one message id. One of the two types is null.</summary>
/// <param name="MsgType">For a message that isn't serialised with Protobuf, its class, which reads the packet itself.</param>
/// <param name="ProtoBufMsgType">For a message that is serialised with Protobuf, its class.</param>
public sealed record ReceiveDataDelegateInfo(NetManager.ReceiveDataDelegate Callback, Type? MsgType, Type? ProtoBufMsgType);
