using Vantor.Net.Msg.Base;

namespace Vantor.Net.Msg;

/// <summary>Reads and writes the heads of messages between servers, see <see cref="MsgHeadProbufInnerNet"/>.</summary>
public sealed class IO_MsgHeadProbufInnerNet : MsgOpt_Singleton<IO_MsgHeadProbufInnerNet>, IO_MSG_BASE
{
    /// <summary>The number of this class in <see cref="MsgOpt_Pool"/>, passed to <c>GetInstance</c>. It has no other meaning.</summary>
    public const ushort Key = 30012;

    /// <summary>Offset of the three arguments in bytes. They follow the common head and four unused bytes.</summary>
    private const int _argumentsOffset = 16;

    public void ReadBuf(byte[] buf, int Offset, MsgHead msg)
    {
        var head = (MsgHeadProbufInnerNet)msg;
        IO_MsgHeadProbuf.GetInstance(IO_MsgHeadProbuf.Key).ReadBuf(buf, Offset, msg);
        Offset += _argumentsOffset;
        BufferTools.ReadBuffer(buf, ref Offset, ref head.ui64Arg1);
        BufferTools.ReadBuffer(buf, ref Offset, ref head.usArg2);
        BufferTools.ReadBuffer(buf, ref Offset, ref head.usArg3);
    }

    public void WriteBuf(byte[] buf, int Offset, MsgHead msg)
    {
        var head = (MsgHeadProbufInnerNet)msg;
        IO_MsgHeadProbuf.GetInstance(IO_MsgHeadProbuf.Key).WriteBuf(buf, Offset, msg);
        Offset += _argumentsOffset;
        BufferTools.WriteBuffer(buf, ref Offset, head.ui64Arg1);
        BufferTools.WriteBuffer(buf, ref Offset, head.usArg2);
        BufferTools.WriteBuffer(buf, ref Offset, head.usArg3);
    }

    public MsgHead CloneMsg(MsgHead msg)
    {
        var head = (MsgHeadProbufInnerNet)msg;
        return new MsgHeadProbufInnerNet
        {
            usSize = head.usSize,
            usType = head.usType,
            uiPureDataSize = head.uiPureDataSize,
            uiSeqId = head.uiSeqId,
            ui64Arg1 = head.ui64Arg1,
            usArg2 = head.usArg2,
            usArg3 = head.usArg3,
        };
    }
}
