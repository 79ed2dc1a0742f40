using Vantor.Net.Msg.Base;

namespace Vantor.Net.Msg;

/// <summary>A message, sent or received. Handlers read theirs with <see cref="NetManager.ParseProtobuf"/>.</summary>
public class MsgHead
{
    /// <summary>Bytes of the packet, head included.</summary>
    public ushort usSize;

    /// <summary>The <see cref="MsgTypes"/> value.</summary>
    public ushort usType;

    public IO_MSG_BASE MsgOpt = null!;
}
