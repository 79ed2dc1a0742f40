using Vantor.Net.Msg.Base;

namespace Vantor.Net.Msg;

/// <summary>A message that is sent or received. Handlers read its content with <see cref="NetManager.ParseProtobuf"/>.</summary>
public class MsgHead
{
    /// <summary>Length of the packet in bytes, including the head.</summary>
    public ushort usSize;

    /// <summary>The type of the message, a <see cref="MsgTypes"/> value.</summary>
    public ushort usType;

    /// <summary>Reads and writes the head of this message. Each class of heads has its own.</summary>
    public IO_MSG_BASE MsgOpt = null!;
}
