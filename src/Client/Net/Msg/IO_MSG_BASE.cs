namespace Vantor.Net.Msg.Base;

/// <summary>
/// A packet serialiser: reads and writes whole packets, or only their heads. Implementations have no state, because the socket's thread reads
/// while the main thread writes.
/// </summary>
public partial interface IO_MSG_BASE : I_PoolClass
{
    void ReadBuf(byte[] buf, int Offset, MsgHead msg);

    void WriteBuf(byte[] buf, int Offset, MsgHead msg);
}
