using System.Buffers.Binary;
using System.Net.Sockets;

namespace Vantor.SDK;

/// <summary>Asks a public time server for the time.</summary>
internal static class NTPServerHelper
{
    private const int _port = 123;
    private const int _packetLength = 48;

    private static readonly long _millisecondsFrom1900To1970 = (long)(DateTime.UnixEpoch - new DateTime(1900, 1, 1)).TotalMilliseconds;

    /// <summary>Asks a time server. Returns its time in milliseconds since 1970.</summary>
    /// <exception cref="InvalidDataException">The answer doesn't come from a synchronised time server.</exception>
    public static async Task<long> GetTimestamp(string host)
    {
        const byte versionAndMode = 0x1B; // version 3, request of a client
        using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(5));
        using var client = new UdpClient();
        client.Connect(host, _port);
        UniformLogger.Info(nameof(NTPServerHelper), $"host({host}):ip({client.Client.RemoteEndPoint})");
        var request = new byte[_packetLength];
        request[0] = versionAndMode;
        await client.SendAsync(request, timeout.Token);
        var time = Read((await client.ReceiveAsync(timeout.Token)).Buffer);
        UniformLogger.Info(nameof(NTPServerHelper), $"networkDateTime:{DateTimeHelper.TimestampToUtc(time)}");
        return time;
    }

    /// <summary>Returns the time in the answer of a time server, in milliseconds since 1970.</summary>
    internal static long Read(ReadOnlySpan<byte> answer)
    {
        const int serverMode = 4;
        // The second byte is 0 while the server has no exact time itself.
        if (answer.Length < _packetLength || (answer[0] & 7) != serverMode || answer[1] == 0)
        {
            throw new InvalidDataException("the answer doesn't come from a synchronised time server");
        }
        // The time at which the answer was sent: seconds since 1900, and the fraction of a second in units of 1 / 2^32.
        var (seconds, fraction) = (BinaryPrimitives.ReadUInt32BigEndian(answer[40..]), BinaryPrimitives.ReadUInt32BigEndian(answer[44..]));
        return (seconds * 1000L) + (fraction * 1000L >> 32) - _millisecondsFrom1900To1970;
    }
}
