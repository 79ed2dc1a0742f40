using Vantor.Net.Msg;
using Vantor.Net.Msg.Base;
using Vantor.Net.Msg.ProtoBuf;

namespace Vantor.Net.Tests;

/// <summary>Bytes that other programs rely on.</summary>
public sealed class WireTests
{
    [Fact]
    public void A_message_is_written_as_its_head_and_its_payload()
    {
        var message = new ProtobufContainer(MsgTypes._MSG_REQUEST_ACTIVE, [8, 9]) { uiSeqId = 7 };
        var bytes = new byte[16];

        message.MsgOpt.WriteBuf(bytes, 1, message);

        Assert.Equal("000E00E903020000000700000008090000"[..32], Convert.ToHexString(bytes));
    }

    [Fact]
    public void Values_are_little_endian_and_never_leave_the_buffer()
    {
        var bytes = new byte[] { 1, 0, 0, 0x80, 2, 5 };
        var position = 0;
        var number = 0;
        var flag = true;

        BufferTools.ReadBuffer(bytes, ref position, ref number);
        BufferTools.ReadBuffer(bytes, ref position, ref flag);

        Assert.Equal((-2147483647, false, 5), (number, flag, position));
        Assert.Throws<IndexOutOfRangeException>(() => BufferTools.WriteBuffer(bytes, ref position, -1));
        Assert.Equal(5, bytes[5]);
    }

    [Fact]
    public void The_log_viewer_gets_whole_records()
    {
        using var client = new GameClient();
        using var viewer = new StagedServer();
        var log = new SceneObject("log").AddComponent<Log4cs>();
        log.Connect("127.0.0.1", viewer.Port);
        log.Init(7);
        log.Add(1, 2, new string('x', 300));

        viewer.Accept(client);

        Assert.Equal("0800000007000000", Convert.ToHexString(viewer.Read(client, 8)));
        Assert.Equal("0C0102000100000002000000" + string.Concat(Enumerable.Repeat("78", 256)), Convert.ToHexString(viewer.Read(client, 268)));
    }
}
