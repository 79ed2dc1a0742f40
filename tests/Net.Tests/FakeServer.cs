using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using Google.Protobuf;
using LoginMsg;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>A server that sends any bytes to a client, valid or not. It serves one client at a time.</summary>
internal sealed class FakeServer : IDisposable
{
    /// <summary>Length of a packet's head in bytes.</summary>
    private const int _headLength = 12;

    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private Socket? _client;

    public FakeServer() => _listener.Start();

    public int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;

    /// <summary>Returns a packet: a head, then the payload. Tests can put wrong numbers into the head.</summary>
    /// <param name="size">Size of the packet according to its head; null for the true size.</param>
    /// <param name="length">Length of the whole message, which can span several packets; null for the payload's length.</param>
    /// <param name="number">
    /// From a client: the message's number. From a server: 0, or for an encrypted payload its length before encryption, with the highest bit set.
    /// </param>
    /// <param name="flags">Bits that are added to the type; 0x8000 for a compressed payload.</param>
    public static byte[] Packet(MsgTypes type, byte[] payload, int? size = null, uint? length = null, uint number = 0, int flags = 0)
    {
        var packet = new byte[_headLength + payload.Length];
        BinaryPrimitives.WriteUInt16LittleEndian(packet, (ushort)(size ?? packet.Length));
        BinaryPrimitives.WriteUInt16LittleEndian(packet.AsSpan(2), (ushort)((int)type | flags));
        BinaryPrimitives.WriteUInt32LittleEndian(packet.AsSpan(4), length ?? (uint)payload.Length);
        BinaryPrimitives.WriteUInt32LittleEndian(packet.AsSpan(8), number);
        payload.CopyTo(packet, _headLength);
        return packet;
    }

    public static byte[] Packet(MsgTypes type, IMessage message) => Packet(type, message.ToByteArray());

    /// <summary>Answers a client's login, first as the login server, then as the game server.</summary>
    public void AcceptLogin(GameClient client)
    {
        client.Connect(Port);
        Accept(client);
        Receive(client);
        // Servers may send addresses with leading zeros.
        Send(Packet(MsgTypes._MSG_LOGINSERVER_VALIDATE, new MSG_LOGINSERVER_VALIDATE { Ip = "127.000.000.001", Port = Port, EncryptKey = ByteString.CopyFrom(Key) }));
        Accept(client);
        Receive(client);
        Send(Packet(MsgTypes._MSG_GAMESERVER_LOGINRESP, new MSG_GAMESERVER_LOGINRESP()));
        client.Until(() => client.Logins.Count > 0);
    }

    /// <summary>The key that the client gets at the login, for encrypted payloads.</summary>
    public static byte[] Key { get; } = [.. "0123456789abcdef"u8];

    /// <summary>Waits until the client has connected.</summary>
    public void Accept(GameClient client)
    {
        client.Until(_listener.Pending);
        _client?.Dispose();
        _client = _listener.AcceptSocket();
        _client.NoDelay = true;
    }

    /// <summary>Waits for the client's next packet. The client numbers its messages from 1.</summary>
    public (MsgTypes Type, uint Number, byte[] Payload) Receive(GameClient client)
    {
        var head = Read(client, _headLength);
        var payload = Read(client, BinaryPrimitives.ReadUInt16LittleEndian(head) - _headLength);
        return ((MsgTypes)BinaryPrimitives.ReadUInt16LittleEndian(head.AsSpan(2)), BinaryPrimitives.ReadUInt32LittleEndian(head.AsSpan(8)), payload);
    }

    public void Send(params byte[][] packets) => _client!.Send([.. packets.SelectMany(packet => packet)]);

    /// <summary>Closes the connection to the client. The server still accepts new connections.</summary>
    public void Disconnect() => _client!.Dispose();

    public void Dispose()
    {
        _client?.Dispose();
        _listener.Dispose();
    }

    private byte[] Read(GameClient client, int count)
    {
        client.Until(() => _client!.Available >= count);
        var bytes = new byte[count];
        _client!.Receive(bytes);
        return bytes;
    }
}
