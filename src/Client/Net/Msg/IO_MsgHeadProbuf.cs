using Vantor.Net.Msg.Base;

namespace Vantor.Net.Msg;

/// <summary>Reads and writes the packet heads of Protobuf messages.</summary>
public sealed partial class IO_MsgHeadProbuf : MsgOpt_Singleton<IO_MsgHeadProbuf>, IO_MSG_BASE
{
    /// <summary>The number of this class in <see cref="MsgOpt_Pool"/>, passed to <c>GetInstance</c>. It has no other meaning.</summary>
    public const ushort Key = 30011;

    public void ReadBuf(byte[] buf, int Offset, MsgHead msg)
    {
        var head = (MsgHeadProbuf)msg;
        BufferTools.ReadBuffer(buf, ref Offset, ref head.usSize);
        BufferTools.ReadBuffer(buf, ref Offset, ref head.usType);
        BufferTools.ReadBuffer(buf, ref Offset, ref head.uiPureDataSize);
        BufferTools.ReadBuffer(buf, ref Offset, ref head.uiSeqId);
    }

    public void WriteBuf(byte[] buf, int Offset, MsgHead msg)
    {
        var head = (MsgHeadProbuf)msg;
        BufferTools.WriteBuffer(buf, ref Offset, head.usSize);
        BufferTools.WriteBuffer(buf, ref Offset, head.usType);
        BufferTools.WriteBuffer(buf, ref Offset, head.uiPureDataSize);
        BufferTools.WriteBuffer(buf, ref Offset, head.uiSeqId);
    }
}
