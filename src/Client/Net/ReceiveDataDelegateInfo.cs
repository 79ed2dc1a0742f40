namespace Vantor.Net;

/// <summary>
/// The handler of one message id.
/// </summary>
/// <param name="MsgType">The head class whose instances read their packets themselves; null for serialised messages.</param>
/// <param name="ProtoBufMsgType">The class of the serialised message.</param>
public sealed record ReceiveDataDelegateInfo(NetManager.ReceiveDataDelegate Callback, Type? MsgType, Type? ProtoBufMsgType);
