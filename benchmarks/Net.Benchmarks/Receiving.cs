using BenchmarkDotNet.Attributes;
using Google.Protobuf;
using LoginMsg;
using Vantor.Net.Base;
using Vantor.Net.Msg;
using Vantor.Net.Msg.ProtoBuf;

namespace Vantor.Net.Benchmarks;

/// <summary>Measures how long a small message takes from the receive buffer to a handler that parses it.</summary>
[ShortRunJob, MemoryDiagnoser]
public class Receiving
{
    private const int _messageCount = 200;

    private readonly ClientSocket _socket = new();
    private readonly ReceiveCacheMgr _receiver = new();
    private int _byteCount;
    private long _sum;

    /// <summary>Registers the handler, and fills the receive buffer with messages.</summary>
    [GlobalSetup]
    public void Fill()
    {
        _receiver.Begin(_socket);
        _receiver.SetGameServerLoginStatus(true); // before the login, messages of the game are rejected
        _receiver.RegisterReceiveDataCallback((int)MsgTypes._MSG_RESP_ACTIVE, new(HandleMessage, MsgType: null, ProtoBufMsgType: typeof(MSG_RESP_ACTIVE)));
        for (var i = 0; i < _messageCount; i++)
        {
            var message = new ProtobufContainer(MsgTypes._MSG_RESP_ACTIVE, new MSG_RESP_ACTIVE { ServerTm = 1_800_000_000_000 + i }.ToByteArray());
            message.MsgOpt.WriteBuf(_socket.ReceiveBuff, _byteCount, message);
            _byteCount += message.usSize;
        }
    }

    /// <summary>Splits the bytes in the buffer into messages, and calls the handler for each.</summary>
    [Benchmark(OperationsPerInvoke = _messageCount)]
    public long SplitAndHandle()
    {
        _receiver.DecodeMessage(_socket, _byteCount);
        _receiver.DoRespMsg();
        return _sum;
    }

    private void HandleMessage(MsgHead head) => _sum += NetManager.ParseProtobuf(head, MSG_RESP_ACTIVE.Parser).ServerTm;
}
