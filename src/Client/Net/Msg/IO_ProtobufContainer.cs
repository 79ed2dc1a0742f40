using Vantor.Net.Msg.Base;

namespace Vantor.Net.Msg.ProtoBuf;

/// <summary>Reads and writes packets with serialised messages.</summary>
public sealed partial class IO_ProtobufContainer : MsgOpt_Singleton<IO_ProtobufContainer>, IO_MSG_BASE
{
    /// <summary>The number of this class in <see cref="MsgOpt_Pool"/>, passed to <c>GetInstance</c>. It has no other meaning.</summary>
    public const ushort Key = 0;

    /// <summary>Reads a packet, which can be only a part of a long message.</summary>
    public void ReadBuf(byte[] buf, int Offset, MsgHead msg)
    {
        var container = (ProtobufContainer)msg;
        IO_MsgHeadProbuf.GetInstance(IO_MsgHeadProbuf.Key).ReadBuf(buf, Offset, container);
        Offset += ProtobufContainer.ProtobufHeadSize;
        container.Protobuf = buf.AsSpan(Offset, container.usSize - ProtobufContainer.ProtobufHeadSize).ToArray();
    }

    /// <summary>Writes a packet with the whole message: the client only sends messages that fit into one packet.</summary>
    public void WriteBuf(byte[] buf, int Offset, MsgHead msg)
    {
        var container = (ProtobufContainer)msg;
        IO_MsgHeadProbuf.GetInstance(IO_MsgHeadProbuf.Key).WriteBuf(buf, Offset, container);
        Offset += ProtobufContainer.ProtobufHeadSize;
        BufferTools.WriteBuffer(buf, ref Offset, container.Protobuf, (int)container.uiPureDataSize);
    }
}
