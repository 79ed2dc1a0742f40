/*
 * Connects a GameClient to a FakeServer on the loopback address and checks what the client makes
 * of bad packets, oddly split streams, silence and closed connections. Most tests log in with
 * AcceptLogin, send packets, wait with the client's Until for a result, and then compare the
 * received messages, errors and refusals. The faulty packets are in two tables: after a harmless
 * one the next message must still arrive, and after a fatal one the connection must end with an
 * error. A valid packet often follows the tested one as a marker, since packets are handled in
 * order: once it has arrived, the ones before it are done. CauseFailure holds the ways in which a
 * connection can fail.
 */
using System.Net;
using Google.Protobuf;
using K4os.Compression.LZ4;
using LoginMsg;
using MapMsg;
using Vantor.Net.Base;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>Tests how the client handles servers that send faulty data or fail.</summary>
public sealed class FaultTests : IDisposable
{
    /// <summary>Message id of the packets, unless a test needs another one.</summary>
    private const MsgTypes _id = MsgTypes._MSG_RESP_ACTIVE;

    /// <summary>Added to a packet's message id if the payload is compressed.</summary>
    private const int _compressed = 0x8000;

    /// <summary>If a payload is encrypted, the packet's number is this bit plus the plain length: the payload's length before encryption.</summary>
    private const uint _encrypted = 0x8000_0000;

    /// <summary>Bytes of payload that fit into a packet.</summary>
    private const int _maxPayload = 4_084;

    /// <summary>Seconds of silence after which the client gives up a server.</summary>
    private const int _silenceTimeout = 30;

    /// <summary>
    /// The tests recognise this packet by its ServerTm of 1. Like the next field, it is built by a
    /// static initializer, and these run in the order of the text.
    /// </summary>
    private static readonly byte[] _validPacket = FakeServer.Packet(_id, new MSG_RESP_ACTIVE { ServerTm = 1 });
    /// <summary>
    /// Must stay above the two tables, because _harmless uses it while it is initialized. It can't
    /// be parsed as a message: a protobuf tag has at most 10 bytes, and each 0xFF announces that
    /// another byte follows.
    /// </summary>
    private static readonly byte[] _invalidPayload = [.. Enumerable.Repeat((byte)0xFF, 40)];

    /// <summary>Faulty packets that the client skips. The next message still arrives.</summary>
    private static readonly Dictionary<string, byte[]> _harmless = new()
    {
        ["an unknown id"] = FakeServer.Packet((MsgTypes)9_999, _invalidPayload),
        ["an id without a handler"] = FakeServer.Packet(MsgTypes._MSG_RESP_MAIL, _invalidPayload),
        ["a payload that is no message"] = FakeServer.Packet(_id, _invalidPayload),
        ["a handler that throws"] = FakeServer.Packet(MsgTypes._MSG_RESP_LOGIN_DATA_END, []),
        ["a corrupt compressed payload"] = FakeServer.Packet(_id, _invalidPayload, flags: _compressed),
        ["a compressed payload without an end"] = FakeServer.Packet(_id, Compress(new byte[4_000])[..^3], flags: _compressed),
        ["a compressed payload beyond all limits"] = Fragments(Compress(new byte[17_000_000]), _compressed),
        ["an empty compressed payload"] = FakeServer.Packet(_id, [], flags: _compressed),
        ["a corrupt encrypted payload"] = FakeServer.Packet(_id, _invalidPayload, number: _encrypted + 30),
        ["a plain length beyond the decrypted bytes"] = FakeServer.Packet(_id, _invalidPayload, number: _encrypted + 39), // only whole blocks are decrypted: 32 of the 40 bytes
        ["a plain length of 2 GB"] = FakeServer.Packet(_id, _invalidPayload, number: uint.MaxValue),
        ["a message of 4 GB"] = FakeServer.Packet(_id, _invalidPayload, length: uint.MaxValue),
        ["a message longer than its head says"] = [.. FakeServer.Packet(_id, _invalidPayload, length: 50), .. FakeServer.Packet(_id, _invalidPayload, length: 50)],
    };

    /// <summary>
    /// Packets with an invalid size, so that the client can't find the next packet. The client closes the connection and reports an error.
    /// </summary>
    private static readonly Dictionary<string, byte[]> _fatal = new()
    {
        ["a packet shorter than its head"] = FakeServer.Packet(_id, [], size: 11), // the head has 12 bytes
        ["a packet longer than allowed"] = FakeServer.Packet(_id, [], size: 4_097), // 4,096 are allowed
    };

    private readonly GameClient _client = new();
    private readonly FakeServer _server = new();
    /// <summary>
    /// The client adds to this list as messages arrive, so its count shows how many packets of this
    /// type got through. It isn't cleared when the client logs in again.
    /// </summary>
    private readonly List<MSG_RESP_ACTIVE> _received;

    public FaultTests()
    {
        Log.Enabled = false;
        _received = _client.Hear(MSG_RESP_ACTIVE.Parser);
        // Serves the case of a handler that throws. It also guards the test of split packets: a
        // message that was wrongly given this id would end here and be missing from _received.
        _client.Net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_LOGIN_DATA_END), _ => throw new InvalidOperationException("a fault in the game"));
    }

    /// <summary>
    /// Passes only the names to the test, which looks up the bytes, so a new entry in the table
    /// becomes a test case by itself. The encrypted cases differ in the plain length they claim: 30
    /// fits into the 32 decrypted bytes, so only the content is wrong; 39 doesn't fit; and
    /// uint.MaxValue without its highest bit claims 2,147,483,647 bytes.
    /// </summary>
    public static TheoryData<string> Harmless => [.. _harmless.Keys];

    /// <summary>
    /// Both packets really have 12 bytes. Only the size in the head is wrong, by one below the
    /// minimum of 12 or one above the maximum of 4,096.
    /// </summary>
    public static TheoryData<string> Fatal => [.. _fatal.Keys];

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    [Theory, MemberData(nameof(Harmless))]
    public void Faulty_packet_does_not_stop_the_next_message(string fault)
    {
        _server.AcceptLogin(_client);

        _server.Send(_harmless[fault], _validPacket);
        // Waits for the marker's value and not just for any message. If the faulty packet were
        // delivered as a message too, the list would have two entries and Assert.Single would
        // fail.
        _client.Until(() => _received.Count > 0 && _received[^1].ServerTm == 1);

        Assert.Single(_received);
        Assert.Empty(_client.Errors);
        Assert.Empty(_client.Refusals);
    }

    [Theory, MemberData(nameof(Fatal))]
    public void Connection_is_closed_after_a_packet_of_invalid_size(string fault)
    {
        _server.AcceptLogin(_client);

        // The packet before the fault must be handled and the one after it must not, so exactly
        // one message is expected below.
        _server.Send(_validPacket, _fatal[fault], _validPacket);
        _client.Until(() => _client.Errors.Count > 0);

        Assert.Equal([ClientSocketErrorCode.READ_ERROR], _client.Errors);
        Assert.Single(_received);
        _server.AcceptLogin(_client); // the player can log in again
        _server.Send(_validPacket);
        // One message is left from the first connection, so the new one makes 2.
        _client.Until(() => _received.Count == 2);
    }

    [Fact]
    public void Packets_are_read_however_they_are_split_or_joined()
    {
        _server.AcceptLogin(_client);
        // Encoded, this has 2 bytes, a tag and a value, so neither half is a whole message. The
        // first head gives the full length of 2 and the second only its own 1, so the client must
        // go by the first.
        var splitMessage = new MSG_RESP_ACTIVE { ServerTm = 2 }.ToByteArray();
        // The second message comes in two packets. The id of its second packet doesn't count.
        byte[] stream = [.. _validPacket, .. FakeServer.Packet(_id, splitMessage[..1], length: 2), .. FakeServer.Packet(MsgTypes._MSG_RESP_LOGIN_DATA_END, splitMessage[1..]), .. _validPacket];

        // FakeServer sets NoDelay, so each byte is sent on its own and heads and payloads can
        // arrive cut at any place.
        foreach (var singleByte in stream)
        {
            _server.Send([singleByte]);
        }
        _client.Until(() => _received.Count == 3);
        _server.Send([.. Enumerable.Repeat(stream, 1_000)]);
        // The stream has 3 messages: 3 from the single bytes, plus 1,000 times 3 from the joined
        // send.
        _client.Until(() => _received.Count == 3_003);

        Assert.Equal(Enumerable.Range(0, 1_001).SelectMany(_ => new long[] { 1, 2, 1 }), _received.Select(message => message.ServerTm));
    }

    [Fact]
    public void Highly_compressed_messages_are_read()
    {
        _server.AcceptLogin(_client);
        // The message also has a long field that the game doesn't know.
        byte[] plain = [.. new MSG_RESP_ACTIVE { ServerTm = 3 }.ToByteArray(), 0x7A, 0x80, 0x80, 0x80, 0x01, .. new byte[1 << 21]];

        // LZ4 packs at most about 255 bytes into one, so the 2,097,152 zeros still need over 8,200
        // bytes, more than the 8,168 that fit into two packets. The four bytes before the zeros
        // are their count as a varint and must change with it.
        _server.Send(Fragments(Compress(plain), _compressed));
        _client.Until(() => _received.Count == 1);

        Assert.Equal(3, _received[0].ServerTm);
    }

    [Fact]
    public void World_map_messages_are_ignored_until_the_map_opens()
    {
        var maps = _client.Hear(MSG_RESP_MAP_VIEW_DETAIL_INFO.Parser);
        _server.AcceptLogin(_client);
        var map = FakeServer.Packet(MsgTypes._MSG_RESP_MAP_VIEW_DETAIL_INFO, []);

        // MSG_RESP_LOGIN_FIRST_ENTRY_MAP opens the map, so only the second map message counts.
        _server.Send(map, FakeServer.Packet(MsgTypes._MSG_RESP_LOGIN_FIRST_ENTRY_MAP, []), map, _validPacket);
        // The valid packet was sent last, so both map messages have been handled or dropped by now
        // and the count is final.
        _client.Until(() => _received.Count == 1);

        Assert.Single(maps);
    }

    [Theory]
    [InlineData("no server", ClientSocketErrorCode.CONNECT_ERROR)]
    [InlineData("the login server hangs up", ClientSocketErrorCode.READ_ERROR)]
    [InlineData("the login server is silent", ClientSocketErrorCode.READ_ERROR)]
    [InlineData("the login server names an invalid address", ClientSocketErrorCode.CONNECT_ERROR)]
    [InlineData("the game server isn't there", ClientSocketErrorCode.CONNECT_ERROR)]
    [InlineData("the game server hangs up", ClientSocketErrorCode.READ_ERROR)]
    [InlineData("the game server is silent", ClientSocketErrorCode.READ_ERROR)]
    [InlineData("the game server falls silent later", ClientSocketErrorCode.READ_ERROR)]
    public void Connection_failures_are_reported(string failure, ClientSocketErrorCode error)
    {
        CauseFailure(failure);
        _client.Until(() => _client.Errors.Count > 0);

        Assert.Equal([error], _client.Errors);
        // FakeServer's Disconnect closes only the client's connection and not the listener, so the
        // same server can take the new login.
        _server.AcceptLogin(_client); // the player can log in again
        Assert.Single(_client.Errors);
    }

    [Fact]
    public void Last_message_before_a_disconnect_is_handled()
    {
        _client.Connect(_server.Port);
        _server.Accept(_client);
        _server.Send(FakeServer.Packet(MsgTypes._MSG_CLIENT_LOGINTOLRESP, new MSG_CLIENT_LOGINTOLRESP { ErrCode = 5 }));
        _server.Disconnect();
        // Waits with TestWait and not with the client's Until, so that the socket is already
        // closed when Pass lets the client handle the message.
        TestWait.Until(() => _client.Net.GetClientSocket().IsClosed);
        // 40 seconds are longer than the timeout of 30, so neither the closed connection nor the
        // silence may be reported after a refusal.
        _client.Pass(_silenceTimeout + 10);

        Assert.Equal([5], _client.Refusals);
        Assert.Empty(_client.Errors);
    }

    [Fact]
    public void Login_answer_is_ignored_after_disconnecting()
    {
        _client.Connect(_server.Port);
        _server.Accept(_client);
        _server.Receive(_client);
        _client.Net.OnDisconnect();
        _server.Send(FakeServer.Packet(MsgTypes._MSG_CLIENT_LOGINTOLRESP, new MSG_CLIENT_LOGINTOLRESP { ErrCode = 5 }));
        _server.Disconnect();
        TestWait.Until(() => _client.Net.GetClientSocket().IsClosed);
        // Gives the client time to handle the late answer; without it, the empty lists would prove
        // nothing.
        _client.Pass(1);

        Assert.Empty(_client.Refusals);
        Assert.Empty(_client.Errors);
    }

    [Fact]
    public void Message_names_are_found_by_number()
    {
        Assert.Equal("_MSG_GAMESERVER_LOGINRESP", ReceiveCacheMgr.GetMsgName(1103));
        // The first number above the highest gives null and no exception.
        Assert.Null(ReceiveCacheMgr.GetMsgName(ReceiveCacheMgr.GetMessageTypeMax() + 1));
    }

    [Fact]
    public void Game_server_can_refuse_the_player_after_the_login()
    {
        _server.AcceptLogin(_client);
        _server.Send(FakeServer.Packet(MsgTypes._MSG_CLIENT_LOGINTOLRESP, new MSG_CLIENT_LOGINTOLRESP { ErrCode = 5 }));
        _client.Until(() => _client.Refusals.Count > 0);
        // The server sends nothing more, but after a refusal this silence must not count as a
        // failure.
        _client.Pass(_silenceTimeout + 10);
        Assert.Empty(_client.Errors);
    }

    [Fact]
    public void Game_server_cannot_send_the_player_to_another_server()
    {
        _server.AcceptLogin(_client);
        var socket = _client.Net.GetClientSocket();
        // The address is that of the running server, so the test can't pass merely because nobody
        // answers there.
        _server.Send(FakeServer.Packet(MsgTypes._MSG_LOGINSERVER_VALIDATE, new MSG_LOGINSERVER_VALIDATE { Ip = "127.0.0.1", Port = _server.Port }), _validPacket);
        _client.Until(() => _received.Count == 1);
        Assert.Same(socket, _client.Net.GetClientSocket());
    }

    /// <summary>A login server on the internet must not make the client send bytes to programs in the player's network.</summary>
    [Theory]
    [InlineData("203.0.113.5", "198.51.100.7", true)]
    [InlineData("127.0.0.1", "198.51.100.7", false)]
    [InlineData("0.0.0.0", "198.51.100.7", false)]
    [InlineData("192.168.1.1", "::ffff:198.51.100.7", false)]
    [InlineData("::ffff:10.0.0.1", "2001:db8::7", false)]
    [InlineData("::1", "2001:db8::7", false)]
    [InlineData("router", "198.51.100.7", false)]
    [InlineData("192.168.1.1", "::ffff:192.168.1.7", true)]
    [InlineData("203.0.113.5", "127.0.0.1", true)]
    public void Only_login_servers_in_the_players_network_can_name_game_servers_there(string gameServer, string loginServer, bool isAccepted) =>
        Assert.Equal(isAccepted, NetManager.MayBeGameServer(gameServer, IPAddress.Parse(loginServer)));

    [Fact]
    public void Messages_are_numbered_when_they_are_queued()
    {
        _client.Connect(_server.Port);
        // Must come before the client runs again: the login isn't numbered yet, so this message
        // takes 1 and the login 2.
        _client.Send(new MSG_REQUEST_ACTIVE(), MsgTypes._MSG_REQUEST_ACTIVE);
        _server.Accept(_client);
        // The login is sent first, but the message that was queued before it already has number 1.
        var login = _server.Receive(_client);
        Assert.Equal((MsgTypes._MSG_CLIENT_LOGINTOL, 2u), (login.Type, login.Number));
    }

    [Fact]
    public void No_messages_arrive_after_the_client_closes_the_connection()
    {
        _server.AcceptLogin(_client);
        // Closes the connection from inside a handler. The third packet is sent together with the
        // first two, so it may already have been read by then and must still be dropped.
        _client.Net.Hear(MSG_RESP_LOGIN_FIRST_ENTRY_MAP.Parser, _ => _client.Net.Close());
        _server.Send(_validPacket, FakeServer.Packet(MsgTypes._MSG_RESP_LOGIN_FIRST_ENTRY_MAP, []), _validPacket);
        _client.Until(() => _client.Net.GetClientSocket().IsClosed);
        _client.Pass(1);
        Assert.Single(_received);
        Assert.Empty(_client.Errors);
    }

    /// <summary>
    /// Brings the connection to the named stage and breaks it there. The names must match those in
    /// the test's InlineData, and a new failure needs its own case, because any other name ends in
    /// the default branch.
    /// </summary>
    private void CauseFailure(string failure)
    {
        // The tests rely on no program listening on this port of the test machine.
        const int unusedPort = 1;
        switch (failure)
        {
            case "no server":
                _client.Connect(unusedPort);
                break;
            case "the login server hangs up":
                ReachLoginServer();
                _server.Disconnect();
                break;
            case "the login server is silent":
                ReachLoginServer();
                StaySilent();
                break;
            case "the login server names an invalid address":
                ReachLoginServer();
                // The port is real, so only the address can cause the error.
                NameGameServer("127.0.1x", _server.Port);
                break;
            case "the game server isn't there":
                ReachLoginServer();
                NameGameServer("127.0.0.1", unusedPort);
                break;
            case "the game server hangs up":
                ReachGameServer();
                _server.Disconnect();
                break;
            case "the game server is silent":
                ReachGameServer();
                StaySilent();
                break;
            default: // "the game server falls silent later"
                _server.AcceptLogin(_client);
                _client.Pass(_silenceTimeout + 1);
                break;
        }

        // Returns when the client has sent its login and is waiting for an answer.
        void ReachLoginServer()
        {
            _client.Connect(_server.Port);
            _server.Accept(_client);
            _server.Receive(_client);
        }

        void NameGameServer(string address, int port) =>
            _server.Send(FakeServer.Packet(MsgTypes._MSG_LOGINSERVER_VALIDATE, new MSG_LOGINSERVER_VALIDATE { Ip = address, Port = port }));

        // The same FakeServer plays both servers: its second Accept drops the login connection and
        // keeps the new one. The client must not report that as an error.
        void ReachGameServer()
        {
            ReachLoginServer();
            NameGameServer("127.0.0.1", _server.Port);
            _server.Accept(_client);
            _server.Receive(_client);
        }

        // Checks the timeout from both sides: no error after 29 seconds, then 2 more make 31,
        // which is past the limit of 30.
        void StaySilent()
        {
            _client.Pass(_silenceTimeout - 1);
            Assert.Empty(_client.Errors);
            _client.Pass(2);
        }
    }

    /// <summary>
    /// Returns a bare LZ4 block, cut to the length that Encode reports. Neither the block nor the
    /// packet's head states the plain length, so the client has to cope without knowing it.
    /// </summary>
    private static byte[] Compress(byte[] plain)
    {
        var compressed = new byte[LZ4Codec.MaximumOutputSize(plain.Length)];
        return compressed[..LZ4Codec.Encode(plain, compressed)];
    }

    /// <summary>
    /// Splits a payload into packets of at most 4,096 bytes, each with the length of the whole
    /// payload and the same flags. For example, 8,240 bytes become parts of 4,084, 4,084 and 72. An
    /// empty payload gives no packet at all.
    /// </summary>
    private static byte[] Fragments(byte[] payload, int flags) =>
        [.. payload.Chunk(_maxPayload).SelectMany(part => FakeServer.Packet(_id, part, length: (uint)payload.Length, flags: flags))];
}
