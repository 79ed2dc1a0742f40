/*
 * Writes 200 encoded messages one after another into a socket's receive buffer, then measures 50
 * passes over those same bytes. In each pass DecodeMessage takes the buffer and its filled length,
 * and DoRespMsg follows it. The registered handler parses a message and adds its ServerTm to a
 * sum. Filling the buffer and registering the handler happen before the measured action, so their
 * cost stays out of the result.
 */
using Google.Protobuf;
using LoginMsg;
using Vantor.Net;
using Vantor.Net.Base;
using Vantor.Net.Msg;
using Vantor.Net.Msg.ProtoBuf;

namespace Vantor.Benchmarks;

/// <summary>Measures how long small messages take from the receive buffer to a handler that parses them.</summary>
internal static class Messages
{
    private const int _messagesInBuffer = 200;
    private const int _buffers = 50;

    public static void Run()
    {
        var socket = new ClientSocket();
        var receiver = new ReceiveCacheMgr();
        var sum = 0L;
        receiver.Begin(socket);
        receiver.SetGameServerLoginStatus(true); // before the login, messages of the game are rejected
        receiver.RegisterReceiveDataCallback((int)MsgTypes._MSG_RESP_ACTIVE, new(HandleMessage, MsgType: null, ProtoBufMsgType: typeof(MSG_RESP_ACTIVE)));
        var byteCount = 0;
        for (var i = 0; i < _messagesInBuffer; i++)
        {
            var message = new ProtobufContainer(MsgTypes._MSG_RESP_ACTIVE, new MSG_RESP_ACTIVE { ServerTm = 1_800_000_000_000 + i }.ToByteArray());
            message.MsgOpt.WriteBuf(socket.ReceiveBuff, byteCount, message);
            // The running total is both the offset for the next message and, after the loop, the
            // filled length that DecodeMessage gets.
            byteCount += message.usSize;
        }
        Measure.Report($"{_buffers * _messagesInBuffer:N0} messages received and parsed", goal: null, () =>
        {
            for (var i = 0; i < _buffers; i++)
            {
                receiver.DecodeMessage(socket, byteCount);
                receiver.DoRespMsg();
            }
        });

        void HandleMessage(MsgHead head) => sum += NetManager.ParseProtobuf(head, MSG_RESP_ACTIVE.Parser).ServerTm;
    }
}
