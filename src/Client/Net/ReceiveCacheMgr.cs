using K4os.Compression.LZ4;
using Vantor.Net.Base;
using Vantor.Net.Msg.Base;
using Vantor.Net.Msg.ProtoBuf;
using Vantor.Tools.AES;

namespace Vantor.Net;

/// <summary>
/// Converts received bytes to messages and passes these to their handlers. The socket's thread queues complete messages. The main thread decrypts,
/// decompresses and delivers them in its next fixed step.
/// </summary>
/// <remarks>
/// A message that doesn't fit into one packet is sent in several consecutive packets. The head of the first packet applies to the whole message and
/// contains its length.
/// </remarks>
public sealed partial class ReceiveCacheMgr
{
    /// <summary>Bit 15 of a message id, which marks a compressed payload.</summary>
    private const ushort LZMsgType = 32768;

    /// <summary>Bit 31 of a sequence number, which marks an encrypted payload.</summary>
    private const uint LZMsgType2 = 2147483648;
    private const int _firstBufferSize = 1 << 20;

    /// <summary>Maximum number of bytes in the queue. A server that sends more between two fixed steps is disconnected.</summary>
    private const int _maxQueuedBytes = 4 * ConstValues.MAX_MSG_PROBUF_BAG_SIZE;

    /// <summary>Approximate size in bytes of a queued message without its payload.</summary>
    private const int _messageOverhead = 100;

    private readonly Lock _Resplock = new();
    private readonly Dictionary<int, ReceiveDataDelegateInfo> ReceiveDataCallbackArray = [];

    /// <summary>The queued messages, which the socket's thread adds.</summary>
    private List<MsgHead> _RespMsgCache = new(200);

    /// <summary>The messages that the main thread is delivering.</summary>
    private List<MsgHead> _RespMsgCache2 = new(200);

    /// <summary>Approximate size of the queued messages.</summary>
    private int _queuedBytes;

    /// <summary>The connection whose messages are accepted; null for none.</summary>
    private ClientSocket? _source;

    /// <summary>The message of which only some packets have arrived; null for none.</summary>
    private ProtobufContainer? _ProtobufContainer;

    /// <summary>Number of bytes of <see cref="_ProtobufContainer"/> that have arrived.</summary>
    private int _assembledBytes;

    private byte[] AESDecodeBuffer = [];
    private byte[] LZ4DecodeBuffer = [];

    /// <summary>Whether the game server has answered the login. Until then, only messages of the login are accepted. Guarded by the lock.</summary>
    private bool GameServerLoginStatus;

    /// <summary>Whether the server has answered the request for the world map. Until then, messages of the map are ignored. Guarded by the lock.</summary>
    private bool MapMessageBegin;

    internal AwaitedAnswers Awaited { get; } = new();

    /// <summary>Game time at which the client last connected or delivered a message.</summary>
    public double LastReceiveDataTime { get; set; }

    /// <summary>Whether no message is queued for delivery.</summary>
    public bool IsEmpty
    {
        get
        {
            lock (_Resplock)
            {
                return _RespMsgCache.Count == 0;
            }
        }
    }

    /// <summary>Starts to accept messages from a new connection, after the previous one has ended.</summary>
    public void Begin(ClientSocket source)
    {
        lock (_Resplock)
        {
            _source = source;
            GameServerLoginStatus = false;
            MapMessageBegin = false;
        }
        LastReceiveDataTime = Time.Now;
    }

    /// <summary>Sets whether the login is complete. Until then, only messages of the login are accepted.</summary>
    public void SetGameServerLoginStatus(bool status)
    {
        lock (_Resplock)
        {
            GameServerLoginStatus = status;
            MapMessageBegin &= status;
        }
    }

    /// <summary>Drops all messages of the connection that have not been delivered, so that they don't reach the next player.</summary>
    public void End()
    {
        lock (_Resplock)
        {
            _source = null;
            _ProtobufContainer = null;
            _RespMsgCache.Clear();
            _queuedBytes = 0;
        }
        Awaited.Clear();
        _RespMsgCache2.Clear(); // this also stops a delivery in progress
    }

    /// <summary>
    /// Reads all complete packets in a connection's receive buffer. Returns their length in bytes, or -1 if there is an invalid
    /// packet or the queue is full.
    /// </summary>
    public int DecodeMessage(ClientSocket source, int RecevieBuffLen)
    {
        var buffer = source.ReceiveBuff;
        var position = 0;
        while (position + sizeof(ushort) + sizeof(ushort) <= RecevieBuffLen) // a packet begins with its size and its message id
        {
            var next = position;
            ushort size = 0, messageId = 0;
            BufferTools.ReadBuffer(buffer, ref next, ref size);
            BufferTools.ReadBuffer(buffer, ref next, ref messageId);
            if (size < ProtobufContainer.ProtobufHeadSize || size > buffer.Length)
            {
                Log.Error($"A packet has an invalid size: {size} bytes");
                return -1;
            }
            if (size > RecevieBuffLen - position)
            {
                break;
            }
            if (!AddToRespMsgCache(source, messageId, position))
            {
                return -1;
            }
            position += size;
        }
        return position;
    }

    /// <summary>Delivers the queued messages. An error in one message doesn't affect the others.</summary>
    public void DoRespMsg()
    {
        lock (_Resplock)
        {
            (_RespMsgCache, _RespMsgCache2) = (_RespMsgCache2, _RespMsgCache); // takes the queued messages, and leaves an empty queue
            _queuedBytes = 0;
        }
        for (var i = 0; i < _RespMsgCache2.Count; i++)
        {
            var message = _RespMsgCache2[i];
            try
            {
                if (DecodeMsg(message))
                {
                    LastReceiveDataTime = Time.Now;
                    BuiltIn_DoRespMsg(message);
                }
            }
            catch (Exception error)
            {
                Log.Error(error, $"message {GetId(message)}");
            }
        }
        _RespMsgCache2.Clear();
    }

    /// <summary>Calls the message's handler, if there is one. "BuiltIn" in the name has no meaning.</summary>
    public void BuiltIn_DoRespMsg(MsgHead aMsg)
    {
        Awaited.End(aMsg.usType);
        if (ReceiveDataCallbackArray.TryGetValue(aMsg.usType, out var info))
        {
            info.Callback(aMsg);
        }
    }

    /// <summary>Registers the handler of a message id. If there already is one, it stays.</summary>
    public void RegisterReceiveDataCallback(int MessageType, ReceiveDataDelegateInfo info)
    {
        lock (_Resplock)
        {
            if (!ReceiveDataCallbackArray.TryAdd(MessageType, info))
            {
                Log.Error($"重复注册消息处理方法.MessageType:{MessageType},"); // "The message already has a handler."
            }
        }
    }

    public void UnregisterReceiveDataCallback(int MessageType)
    {
        lock (_Resplock)
        {
            ReceiveDataCallbackArray.Remove(MessageType);
        }
    }

    /// <summary>Adds a packet to its message, and queues the message once it is complete. Returns false if the queue is full.</summary>
    private bool AddToRespMsgCache(ClientSocket source, ushort MessageType, int Offset)
    {
        lock (_Resplock)
        {
            var id = MessageType & ~LZMsgType;
            var isAccepted = source == _source && DecodeMsgType(id); // DecodeMsgType: whether such a message is accepted now
            if (!isAccepted || !ReceiveDataCallbackArray.TryGetValue(id, out var info))
            {
                return true;
            }
            if (info.MsgType != null) // the message isn't serialised with Protobuf, and always fits into one packet
            {
                _ProtobufContainer = null;
                var head = (MsgHead)Activator.CreateInstance(info.MsgType)!;
                head.MsgOpt.ReadBuf(source.ReceiveBuff, Offset, head);
                return Queue(head, length: 0); // the message is short, so only _messageOverhead is added to the size of the queue
            }
            var packet = new ProtobufContainer();
            packet.MsgOpt.ReadBuf(source.ReceiveBuff, Offset, packet);
            return Assemble(packet) is not { } message || Queue(message, message.Protobuf.Length);
        }
    }

    /// <summary>
    /// Whether a message is accepted now; despite the name, nothing is decoded. Also stores that the answer to the login, or to the request for the map,
    /// has arrived.
    /// </summary>
    private bool DecodeMsgType(int id)
    {
        switch ((MsgTypes)id)
        {
            case MsgTypes._MSG_LOGINSERVER_VALIDATE or MsgTypes._MSG_CLIENT_LOGINTOLRESP:
                return true;
            case MsgTypes._MSG_GAMESERVER_LOGINRESP:
                return GameServerLoginStatus = true;
            case MsgTypes._MSG_RESP_LOGIN_FIRST_ENTRY_MAP:
                return MapMessageBegin = GameServerLoginStatus;
            case >= MsgTypes._MSG_MAIN_MAP_SERVER_BEGIN and <= MsgTypes._MSG_MAIN_MAP_SERVER_END:
                return MapMessageBegin;
            default:
                return GameServerLoginStatus;
        }
    }

    /// <summary>Adds a packet to its message. Returns the message if it is complete; otherwise null.</summary>
    private ProtobufContainer? Assemble(ProtobufContainer packet)
    {
        var message = _ProtobufContainer;
        if (message == null)
        {
            if (packet.uiPureDataSize <= packet.Protobuf.Length)
            {
                return packet;
            }
            if (packet.uiPureDataSize > ConstValues.MAX_MSG_PROBUF_BAG_SIZE)
            {
                Log.Error($"message {GetId(packet)} is too long: {packet.uiPureDataSize} bytes");
                return null;
            }
            _assembledBytes = packet.Protobuf.Length;
            Array.Resize(ref packet.Protobuf, (int)packet.uiPureDataSize);
            _ProtobufContainer = packet;
            return null;
        }
        if (packet.Protobuf.Length > message.Protobuf.Length - _assembledBytes)
        {
            Log.Error($"message {GetId(message)} is longer than its first packet says");
            _ProtobufContainer = null;
            return null;
        }
        packet.Protobuf.CopyTo(message.Protobuf, _assembledBytes);
        _assembledBytes += packet.Protobuf.Length;
        if (_assembledBytes < message.Protobuf.Length)
        {
            return null;
        }
        _ProtobufContainer = null;
        return message;
    }

    private bool Queue(MsgHead message, int length)
    {
        _RespMsgCache.Add(message);
        _queuedBytes += length + _messageOverhead;
        if (_queuedBytes <= _maxQueuedBytes)
        {
            return true;
        }
        Log.Error($"The server sends too much at once: {_queuedBytes} bytes are waiting");
        return false;
    }

    /// <summary>
    /// Decrypts and decompresses the payload of a message, and removes the flag for compression from the message id. Returns false if the message
    /// is invalid.
    /// </summary>
    private bool DecodeMsg(MsgHead head)
    {
        if (head is not ProtobufContainer message)
        {
            return true;
        }
        ReadOnlySpan<byte> payload = message.Protobuf;
        var isEncrypted = message.uiSeqId > LZMsgType2;
        var isCompressed = message.usType > LZMsgType;
        if (isEncrypted)
        {
            var plainLength = message.uiSeqId - LZMsgType2; // in an encrypted message, the sequence number is the plain length plus the flag
            if (plainLength > AESHelper.WholeBlocks(payload.Length))
            {
                Log.Error($"message {GetId(message)} is shorter than its plain length");
                return false;
            }
            EnsureLength(ref AESDecodeBuffer, payload.Length);
            AESHelper.AESDecrypt(message.Protobuf, 0, payload.Length, AESDecodeBuffer);
            payload = AESDecodeBuffer.AsSpan(0, (int)plainLength);
        }
        if (isCompressed)
        {
            var length = Decompress(payload);
            if (length <= 0)
            {
                Log.Error("LZ4Codec error!");
                return false;
            }
            payload = LZ4DecodeBuffer.AsSpan(0, length);
            message.usType -= LZMsgType;
        }
        else if (!isEncrypted)
        {
            return true;
        }
        message.Protobuf = payload.ToArray();
        return true;
    }

    /// <summary>
    /// Decompresses a payload into <see cref="LZ4DecodeBuffer"/>, and returns the new length; 0 or less if it fails. The length isn't known before, so a
    /// second try uses the largest buffer.
    /// </summary>
    private int Decompress(ReadOnlySpan<byte> payload)
    {
        EnsureLength(ref LZ4DecodeBuffer, length: 0); // creates the buffer on first use
        var length = LZ4Codec.Decode(payload, LZ4DecodeBuffer);
        if (length < 0 && LZ4DecodeBuffer.Length < ConstValues.MAX_MSG_PROBUF_BAG_SIZE)
        {
            EnsureLength(ref LZ4DecodeBuffer, ConstValues.MAX_MSG_PROBUF_BAG_SIZE);
            length = LZ4Codec.Decode(payload, LZ4DecodeBuffer);
        }
        return length;
    }

    private static int GetId(MsgHead message) => message.usType & ~LZMsgType;

    private static void EnsureLength(ref byte[] buffer, int length)
    {
        if (buffer.Length == 0 || buffer.Length < length)
        {
            buffer = new byte[Math.Max(length, _firstBufferSize)];
        }
    }
}
