using System.Net;
using System.Net.Sockets;
using Vantor.Tools;

namespace Vantor.Net.Tests;

/// <summary>Tests the component that sends the game's log to a log server.</summary>
public sealed class LogServerTests
{
    [Fact]
    public void Warnings_reach_the_log_server_without_secrets()
    {
        const int length = 8 + 4 + 268; // of the three records that are sent, in bytes
        using var client = new GameClient();
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        BuildSettings.Set("LogIP", "127.0.0.1");
        BuildSettings.Set("LogPort", $"{((IPEndPoint)server.LocalEndpoint).Port}");
        var log = new SceneObject("log").AddComponent<Log4cs>();
        BuildSettings.Set("LogIP", ""); // only needed while the component is created

        log.Init(0x1_0000_0007); // the player's id, of which only the lower 32 bits are sent
        Log.Enabled = false; // only turns off the console; the log server still gets the warning
        Log.Info("nothing of note");
        Log.Warning("no answer from http://server/page?key=secret");
        Log.Enabled = true;
        client.Until(server.Pending);
        using var connection = server.AcceptSocket();
        client.Until(() => connection.Available >= length);

        var bytes = new byte[length];
        connection.Receive(bytes);
        // Three records, which begin with their length and type, 16 bits each: the player's id, "clear the earlier log", and the warning.
        // Before its text, the warning has the number of its source (0, the game) and its severity (1).
        Assert.Equal([8, 0, 0, 0, 7, 0, 0, 0, 4, 0, 1, 0, 12, 1, 2, 0, 0, 0, 0, 0, 1, 0, 0, 0], bytes[..24]);
        Assert.Equal("no answer from http://server/page", System.Text.Encoding.ASCII.GetString(bytes[24..]).TrimEnd('\0'));

        connection.Dispose();
        client.Until(() => log == null); // the component destroys itself without a connection
    }
}
