namespace Vantor.Net.Msg.ProtoBuf;

/// <summary>A packet's head together with the serialised message. All messages are sent and received in this form.</summary>
public sealed class ProtobufContainer : MsgHeadProbuf
{
    /// <summary>Length of the head in bytes.</summary>
    public const int ProtobufHeadSize = 12;

    /// <summary>The serialised message, without the head.</summary>
    public byte[] Protobuf = [];

    public ProtobufContainer()
        : base(IO_ProtobufContainer.GetInstance(IO_ProtobufContainer.Key)) // the object that reads and writes such packets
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
