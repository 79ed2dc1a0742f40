using Vantor.Net.Msg.Base;

namespace Vantor.Net.Msg;

/// <summary>The head of a message. Derived classes add the content, which handlers read with <see cref="NetManager.ParseProtobuf"/>.</summary>
public class MsgHead
{
    /// <summary>Length of the packet in bytes, including the head. If a received message consists of several packets, the length of the first.</summary>
    public ushort usSize;

    /// <summary>The type of the message, a <see cref="MsgTypes"/> value.</summary>
    public ushort usType;

    /// <summary>The packet serialiser that reads and writes messages of this class. Set by the constructors of derived classes.</summary>
    public IO_MSG_BASE MsgOpt = null!;
}
