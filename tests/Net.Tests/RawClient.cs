using System.Net.Sockets;
using Google.Protobuf;
using LoginMsg;
using Vantor.LocalServices;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>A client that sends any bytes to the local servers, valid or not.</summary>
internal sealed class RawClient(LocalServers servers) : IDisposable
{
    private readonly List<TcpClient> _connections = [];

    /// <summary>Logs in to the login server. Returns the game server's port and the ticket for it.</summary>
    public (int Port, byte[] Ticket) GetTicket(ulong user)
    {
        var login = new MSG_CLIENT_LOGINTOL { UserId = user, SessionKey = ByteString.CopyFromUtf8("key") };
        var answer = MSG_LOGINSERVER_VALIDATE.Parser.ParseFrom(Ask(servers.LoginPort, FakeServer.Packet(MsgTypes._MSG_CLIENT_LOGINTOL, login.ToByteArray(), number: 1)));
        return (answer.Port, answer.CheckOutText.ToByteArray());
    }

    public bool IsLoginAccepted(int port, ulong user, byte[] ticket)
    {
        var login = new MSG_CLIENT_LOGINTOG { UserId = user, CheckOutText = ByteString.CopyFrom(ticket) };
        return Ask(port, FakeServer.Packet(MsgTypes._MSG_CLIENT_LOGINTOG, login.ToByteArray(), number: 1)) != null;
    }

    /// <summary>Sends bytes over a new connection. Returns the payload of the first answer; null if the server closes the connection instead.</summary>
    public byte[]? Ask(int port, byte[] bytes)
    {
        var connection = new TcpClient("127.0.0.1", port);
        _connections.Add(connection);
        connection.GetStream().Write(bytes);
        try
        {
            const int headLength = 12;
            var head = new byte[headLength];
            connection.GetStream().ReadExactly(head);
            var payload = new byte[BitConverter.ToUInt16(head) - headLength];
            connection.GetStream().ReadExactly(payload);
            return payload;
        }
        catch (IOException)
        {
            return null;
        }
    }

    public void Dispose() => _connections.ForEach(connection => connection.Dispose());
}
