using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using K4os.Compression.LZ4;

namespace Vantor.LocalServices;

/// <summary>
/// One client's connection, seen from the server. Both directions carry packets of at most 4,096 bytes behind a head of 12,
/// little-endian: size, id, length of the payload, number. The client numbers its messages as they come about, also those
/// that have to wait for the line, so the numbers needn't rise here. The server uses the number's top bit for "enciphered,
/// with this plain length" and the id's top bit for "compressed"; what doesn't fit into one packet goes out in several, back
/// to back, whose heads differ in the size alone.
/// </summary>
internal sealed class ClientLine(Socket socket) : IDisposable
{
    private const int _headSize = 12;
    private const int _packetSize = 4096;
    private const int _worthCompressing = 256;
    private const int _blockSize = 16;
    private const ushort _compressed = 0x8000;
    private const uint _enciphered = 0x8000_0000;

    private readonly NetworkStream _stream = new(socket, true);
    private readonly MemoryStream _waiting = new();
    private long _received;
    private long _answered;
    private long _sent;
    private volatile bool _isWaitingForClient;
    private Aes? _cipher;

    /// <summary>The client's port.</summary>
    public int Port { get; } = ((IPEndPoint)socket.RemoteEndPoint!).Port;

    /// <summary>Nothing is under way: this side has answered all that the client has sent, and the client has all that was said.</summary>
    public bool IsQuiet(long sent, long received) => Volatile.Read(ref _answered) == sent && Volatile.Read(ref _sent) == received;

    /// <summary>All that the client has sent is done.</summary>
    public bool IsIdle
    {
        get
        {
            try
            {
                return _isWaitingForClient && socket.Available == 0;
            }
            catch (ObjectDisposedException)
            {
                return true; // it ends at this moment
            }
        }
    }

    /// <summary>From now on payloads go out enciphered.</summary>
    public void Encipher(byte[] key)
    {
        _cipher = Aes.Create();
        _cipher.Key = key;
    }

    /// <summary>Waits for the next message. An error ends the line: the client has gone, or doesn't keep to the rules.</summary>
    public (int Id, byte[] Payload) Receive()
    {
        Volatile.Write(ref _answered, _received);
        _isWaitingForClient = true;
        socket.Poll(-1, SelectMode.SelectRead);
        _isWaitingForClient = false;
        Span<byte> head = stackalloc byte[_headSize];
        _stream.ReadExactly(head);
        var size = BinaryPrimitives.ReadUInt16LittleEndian(head);
        var length = BinaryPrimitives.ReadUInt32LittleEndian(head[4..]);
        if (size is < _headSize or > _packetSize || length != size - _headSize)
        {
            throw new InvalidDataException($"a packet of {size} bytes with {length} bytes of payload");
        }
        var payload = new byte[length];
        _stream.ReadExactly(payload);
        _received += size;
        return (BinaryPrimitives.ReadUInt16LittleEndian(head[2..]), payload);
    }

    /// <summary>Sends at once, also before what waits.</summary>
    public void Send(IMessage message)
    {
        using var packets = new MemoryStream();
        Write(message, packets);
        Send(packets);
    }

    /// <summary>Sends with the next flush.</summary>
    public void Add(IMessage message) => Write(message, _waiting);

    public void Flush()
    {
        if (_waiting.Length > 0)
        {
            Send(_waiting);
            _waiting.SetLength(0);
        }
    }

    public void Dispose() => _stream.Dispose();

    /// <summary>In portions: the client has the line's patience for each, however much there is to say.</summary>
    private void Send(MemoryStream packets)
    {
        const int portion = 65_536;
        Volatile.Write(ref _sent, _sent + packets.Length);
        for (var rest = packets.GetBuffer().AsSpan(0, (int)packets.Length); rest.Length > 0; rest = rest[Math.Min(portion, rest.Length)..])
        {
            _stream.Write(rest[..Math.Min(portion, rest.Length)]);
        }
    }

    private void Write(IMessage message, MemoryStream packets)
    {
        var type = (ushort)MessageIds.Of(message.GetType());
        var payload = message.ToByteArray();
        var number = 0u;
        if (payload.Length >= _worthCompressing && Compress(payload) is { } compressed)
        {
            payload = compressed;
            type |= _compressed;
        }
        if (_cipher != null && payload.Length > 0)
        {
            number = _enciphered | (uint)payload.Length;
            Array.Resize(ref payload, (payload.Length + _blockSize - 1) / _blockSize * _blockSize);
            payload = _cipher.EncryptCbc(payload, _cipher.Key, PaddingMode.None);
        }
        Write(type, number, payload, packets);
    }

    private static void Write(ushort type, uint number, ReadOnlySpan<byte> payload, MemoryStream packets)
    {
        Span<byte> head = stackalloc byte[_headSize];
        var rest = payload;
        do
        {
            var part = rest[..Math.Min(rest.Length, _packetSize - _headSize)];
            rest = rest[part.Length..];
            BinaryPrimitives.WriteUInt16LittleEndian(head, (ushort)(_headSize + part.Length));
            BinaryPrimitives.WriteUInt16LittleEndian(head[2..], type);
            BinaryPrimitives.WriteUInt32LittleEndian(head[4..], (uint)payload.Length);
            BinaryPrimitives.WriteUInt32LittleEndian(head[8..], number);
            packets.Write(head);
            packets.Write(part);
        }
        while (rest.Length > 0);
    }

    /// <summary>Null if it doesn't get shorter.</summary>
    private static byte[]? Compress(byte[] payload)
    {
        var compressed = new byte[payload.Length];
        var length = LZ4Codec.Encode(payload, compressed);
        return length > 0 && length < payload.Length ? compressed[..length] : null;
    }
}
