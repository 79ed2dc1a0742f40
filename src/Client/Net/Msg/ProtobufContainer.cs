namespace Vantor.Net.Msg.ProtoBuf;

/// <summary>A head and the serialised message behind it: what the game sends and receives.</summary>
public sealed class ProtobufContainer : MsgHeadProbuf
{
    public const int ProtobufHeadSize = 12;

    public byte[] Protobuf = [];

    public ProtobufContainer()
        : base(IO_ProtobufContainer.GetInstance(0))
    {
    }

    public ProtobufContainer(MsgTypes type, byte[] payload)
        : this()
    {
        usSize = checked((ushort)(ProtobufHeadSize + payload.Length));
        usType = (ushort)type;
        uiPureDataSize = (uint)payload.Length;
        Protobuf = payload;
    }
}
