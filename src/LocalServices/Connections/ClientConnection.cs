using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using K4os.Compression.LZ4;

namespace Vantor.LocalServices;

/// <summary>
/// The server's side of a connection to a client. A packet has at most 4,096 bytes. Its header has 12 bytes, little-endian: the packet's size (2 bytes),
/// the message's id (2), the payload's length (4), and a number (4).
/// </summary>
/// <remarks>
/// From the client, each message comes in one packet and isn't encrypted. The number counts the messages; the server ignores it.
/// To the client, a long message is split into consecutive packets whose headers differ only in the size. The top bit of the id means "compressed". The
/// top bit of the number means "encrypted"; the other bits are the payload's length before it was padded for the encryption.
/// </remarks>
internal sealed class ClientConnection(Socket socket) : IDisposable
{
    private const int _headSize = 12;
    private const int _packetSize = 4096;

    /// <summary>Shorter payloads aren't compressed.</summary>
    private const int _minCompressedSize = 256;

    /// <summary>Encrypted payloads are padded to a multiple of this size.</summary>
    private const int _blockSize = 16;
    private const ushort _compressedFlag = 0x8000;
    private const uint _encryptedFlag = 0x8000_0000;

    private readonly NetworkStream _stream = new(socket, ownsSocket: true);

    /// <summary>Packets that are sent with the next <see cref="Flush"/>.</summary>
    private readonly MemoryStream _waiting = new();

    /// <summary>Number of bytes that the client has sent and the server has read.</summary>
    private long _received;

    /// <summary>Total size, in bytes, of the client's messages that the server has answered.</summary>
    private long _answered;

    /// <summary>Number of bytes that were sent to the client.</summary>
    private long _sent;
    private volatile bool _isWaitingForClient;

    /// <summary>Encrypts the payloads; null as long as they are sent plainly.</summary>
    private Aes? _cipher;

    /// <summary>The client's port.</summary>
    public int Port { get; } = ((IPEndPoint)socket.RemoteEndPoint!).Port;

    /// <summary>
    /// Whether no messages are pending: the server has answered all bytes from the client, and the client has received all bytes from the server.
    /// </summary>
    /// <param name="sent">Number of bytes that the client has sent.</param>
    /// <param name="received">Number of bytes that the client has received.</param>
    public bool IsQuiet(long sent, long received) => Volatile.Read(ref _answered) == sent && Volatile.Read(ref _sent) == received;

    /// <summary>Whether everything that the client has sent has been processed.</summary>
    public bool HasProcessedAll
    {
        get
        {
            try
            {
                return _isWaitingForClient && socket.Available == 0;
            }
            catch (ObjectDisposedException)
            {
                return true; // closed in the meantime
            }
        }
    }

    /// <summary>Encrypts all payloads from now on.</summary>
    public void StartEncryption(byte[] key)
    {
        _cipher = Aes.Create();
        _cipher.Key = key;
    }

    /// <summary>Waits for the next message. Throws an exception if the client has disconnected or sends an invalid packet.</summary>
    public (int Id, byte[] Payload) Receive()
    {
        Volatile.Write(ref _answered, _received); // the server only calls this method after it has answered the previous message
        _isWaitingForClient = true;
        socket.Poll(-1, SelectMode.SelectRead); // -1: without a time limit
        _isWaitingForClient = false;
        Span<byte> head = stackalloc byte[_headSize];
        _stream.ReadExactly(head);
        var size = BinaryPrimitives.ReadUInt16LittleEndian(head);
        var length = BinaryPrimitives.ReadUInt32LittleEndian(head[4..]);
        if (size is < _headSize or > _packetSize || length != size - _headSize)
        {
            throw new InvalidDataException($"invalid packet header: a size of {size} bytes, and a payload of {length} bytes");
        }
        var payload = new byte[length];
        _stream.ReadExactly(payload);
        _received += size;
        return (BinaryPrimitives.ReadUInt16LittleEndian(head[2..]), payload);
    }

    /// <summary>Sends a message at once, before those that wait for the next <see cref="Flush"/>.</summary>
    public void Send(IMessage message)
    {
        using var packets = new MemoryStream();
        Write(message, packets);
        Send(packets);
    }

    /// <summary>Adds a message that is sent with the next <see cref="Flush"/>.</summary>
    public void Add(IMessage message) => Write(message, _waiting);

    /// <summary>Sends all messages that were added.</summary>
    public void Flush()
    {
        if (_waiting.Length > 0)
        {
            Send(_waiting);
            _waiting.SetLength(0);
        }
    }

    public void Dispose() => _stream.Dispose();

    /// <summary>Sends packets in portions. The connection's time limit applies to each portion, not to the whole message.</summary>
    private void Send(MemoryStream packets)
    {
        const int portionSize = 65_536;
        Volatile.Write(ref _sent, _sent + packets.Length);
        for (var rest = packets.GetBuffer().AsSpan(0, (int)packets.Length); rest.Length > 0; rest = rest[Math.Min(portionSize, rest.Length)..])
        {
            _stream.Write(rest[..Math.Min(portionSize, rest.Length)]);
        }
    }

    private void Write(IMessage message, MemoryStream packets)
    {
        var id = (ushort)MsgBinding.IdOf(message.GetType());
        var payload = message.ToByteArray();
        var number = 0u;
        if (payload.Length >= _minCompressedSize && Compress(payload) is { } compressed)
        {
            payload = compressed;
            id |= _compressedFlag;
        }
        if (_cipher != null && payload.Length > 0)
        {
            number = _encryptedFlag | (uint)payload.Length;
            Array.Resize(ref payload, (payload.Length + _blockSize - 1) / _blockSize * _blockSize);
            payload = _cipher.EncryptCbc(payload, _cipher.Key, PaddingMode.None); // the key is also the initialisation vector, as in the client
        }
        Write(id, number, payload, packets);
    }

    private static void Write(ushort id, uint number, ReadOnlySpan<byte> payload, MemoryStream packets)
    {
        Span<byte> head = stackalloc byte[_headSize];
        var rest = payload;
        do
        {
            var fragment = rest[..Math.Min(rest.Length, _packetSize - _headSize)];
            rest = rest[fragment.Length..];
            BinaryPrimitives.WriteUInt16LittleEndian(head, (ushort)(_headSize + fragment.Length));
            BinaryPrimitives.WriteUInt16LittleEndian(head[2..], id);
            BinaryPrimitives.WriteUInt32LittleEndian(head[4..], (uint)payload.Length);
            BinaryPrimitives.WriteUInt32LittleEndian(head[8..], number);
            packets.Write(head);
            packets.Write(fragment);
        }
        while (rest.Length > 0);
    }

    /// <summary>Returns the compressed payload, or null if it isn't shorter.</summary>
    private static byte[]? Compress(byte[] payload)
    {
        var compressed = new byte[payload.Length];
        var length = LZ4Codec.Encode(payload, compressed);
        return length > 0 && length < payload.Length ? compressed[..length] : null;
    }
}
