/*
 * Runs the client's socket against a TLS server in the same process, over a loopback port. Each
 * test has its own listener and its own self-signed certificate, which is both the server's proof
 * of its name and the root that a client may trust. Connect sets which name the client expects and
 * whether it trusts the certificate, and Accept then does the server's half of the handshake. The
 * last test drives a GameClient instead and reads raw bytes from the TCP connection, to see what
 * is sent first.
 */
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Vantor.Net.Base;
using Vantor.Tools;

namespace Vantor.Net.Tests;

/// <summary>Tests connections that are encrypted by TLS.</summary>
public sealed class EncryptionTests : IDisposable
{
    private const string _serverName = "game.example";

    private readonly X509Certificate2 _certificate = CreateCertificate();
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);

    public EncryptionTests()
    {
        // Port is 0 until the listener has started, because the system picks a free port only
        // then.
        _listener.Start();
        // This switch is static and outlives the instance, so Dispose has to turn it on again.
        Log.Enabled = false;
    }

    private int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;

    public void Dispose()
    {
        _listener.Dispose();
        _certificate.Dispose();
        Log.Enabled = true;
    }

    [Fact]
    public async Task Packets_arrive_in_order_over_an_encrypted_connection()
    {
        var socket = Connect(_serverName, isTrusted: true);
        using var server = await Accept();
        TestWait.Until(() => socket.Port != 0); // 0 until the connection is established

        for (byte i = 0; i < 100; i++)
        {
            // Each round overwrites the same byte, so the server gets 0 to 99 only if SendBuf has
            // taken the old value before the next round.
            socket.SendBuff[0] = i;
            Assert.True(socket.SendBuf(1));
        }
        var received = new byte[100];
        await server.ReadExactlyAsync(received);
        await server.WriteAsync(received);

        Assert.Equal(Enumerable.Range(0, 100).Select(static i => (byte)i), received);
        TestWait.Until(() => socket.Received == received.Length);
        socket.Disconnect();
    }

    [Theory]
    [InlineData("other.example", true)] // the certificate belongs to another name
    [InlineData(_serverName, false)] // the client doesn't trust the certificate
    public async Task Server_without_the_right_certificate_is_refused(string name, bool isTrusted)
    {
        var errors = new List<ClientSocketErrorCode>();
        var socket = Connect(name, isTrusted, errors.Add);

        // The refusal can show in the server's handshake or only at its first read, so both are
        // inside the assertion and the exception's type is left open.
        await Assert.ThrowsAnyAsync<Exception>(async () => await (await Accept()).ReadExactlyAsync(new byte[1])); // the client closes the connection

        TestWait.Until(() => errors.Count > 0);
        Assert.Equal([ClientSocketErrorCode.CONNECT_ERROR], errors);
        Assert.Equal(0, socket.Port); // the connection was never established
    }

    /// <summary>The first message contains the access key, and must not be sent before the server has proven its name.</summary>
    [Fact]
    public void Login_is_not_sent_without_encryption_if_the_game_requires_it()
    {
        using var client = new GameClient();
        // The setting is static, so the name is set only around Connect, which must have read it
        // by the time it returns.
        BuildSettings.Set("ServerCertificateName", _serverName);
        client.Connect(Port);
        BuildSettings.Set("ServerCertificateName", "");
        using var server = _listener.AcceptTcpClient();

        var firstByte = new byte[1];
        server.GetStream().ReadExactly(firstByte);
        server.GetStream().Write(new byte[100]); // no valid answer to the handshake
        client.Until(() => client.Errors.Count > 0);

        const byte handshake = 22; // type of a TLS record
        // An unencrypted login would begin with the low byte of the packet's size instead.
        Assert.Equal(handshake, firstByte[0]);
        Assert.Equal([ClientSocketErrorCode.CONNECT_ERROR], client.Errors);
    }

    /// <summary>
    /// With CustomRootTrust, only roots in CustomTrustStore count. If the certificate isn't
    /// trusted, that store is empty, so the chain fails whatever the machine itself trusts.
    /// </summary>
    private ClientSocket Connect(string name, bool isTrusted, ClientSocketErrorDelegate? onError = null)
    {
        var trust = new X509ChainPolicy { TrustMode = X509ChainTrustMode.CustomRootTrust, RevocationMode = X509RevocationMode.NoCheck };
        if (isTrusted)
        {
            trust.CustomTrustStore.Add(_certificate);
        }
        var socket = new ClientSocket { Encryption = new() { TargetHost = name, CertificateChainPolicy = trust } };
        socket.OnClientSocketReceiveCallback += static length => length; // returns how many bytes have been handled: all
        socket.OnClientSocketErrorCallback += onError;
        socket.Connect("127.0.0.1", Port);
        return socket;
    }

    private async Task<SslStream> Accept()
    {
        var stream = new SslStream((await _listener.AcceptTcpClientAsync()).GetStream());
        await stream.AuthenticateAsServerAsync(_certificate);
        return stream;
    }

    /// <summary>
    /// The name is in the alternative names, where TLS clients look for it. The certificate keeps
    /// its own handle to the private key, so the key can be disposed here.
    /// </summary>
    private static X509Certificate2 CreateCertificate()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName(_serverName);
        var request = new CertificateRequest($"CN={_serverName}", key, HashAlgorithmName.SHA256) { CertificateExtensions = { names.Build() } };
        return request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
    }
}
