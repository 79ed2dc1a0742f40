/*
 * Turns the bytes of a connection into a WebCall, and a WebAnswer back into bytes. WebServer
 * awaits Receive once per connection, and sends what Write returns. Neither method keeps state
 * between calls. Bytes after the declared body are dropped, which fits the "Connection: close" in
 * each answer.
 */
using System.Globalization;
using System.Net;
using System.Text;

namespace Vantor.LocalServices;

/// <summary>Reads HTTP requests, and writes the answers.</summary>
internal static class HttpMessages
{
    private const int _maxHeadSize = 64 << 10;
    private const int _maxBodySize = 16 << 20;

    /// <summary>Reads a request. Returns it, or null and the status code with which it is refused.</summary>
    /// <exception cref="IOException">The connection has ended before the request was complete.</exception>
    public static async Task<(WebCall? Call, int Refusal)> Receive(Stream stream, CancellationToken cancellation)
    {
        var received = new byte[_maxHeadSize];
        var count = 0;
        var headEnd = -1;
        while (headEnd < 0)
        {
            // Reading into a full buffer would return 0, which the check below takes for the end
            // of the connection.
            if (count == received.Length)
            {
                return (null, (int)HttpStatusCode.RequestHeaderFieldsTooLarge);
            }
            var read = await stream.ReadAsync(received.AsMemory(count), cancellation);
            count = read > 0 ? count + read : throw new EndOfStreamException();
            // Searches from the start again, because the empty line may be split between two
            // reads.
            headEnd = received.AsSpan(0, count).IndexOf("\r\n\r\n"u8);
        }
        var lines = Encoding.Latin1.GetString(received, 0, headEnd).Split("\r\n");
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var line in lines.Skip(1))
        {
            if (line.Split(':', 2) is not [var name, var value] || !headers.TryAdd(name, value.Trim()))
            {
                return (null, (int)HttpStatusCode.BadRequest); // a malformed header, or a duplicate whose meaning is unclear
            }
        }
        if (lines[0].Split(' ') is not [var method, var target, "HTTP/1.1" or "HTTP/1.0"] || headers.ContainsKey("Transfer-Encoding"))
        {
            return (null, (int)HttpStatusCode.BadRequest);
        }
        // Accepts digits only, so length can't be negative; a sign or a number too large for an
        // int is refused too.
        if (!int.TryParse(headers.GetValueOrDefault("Content-Length", "0"), NumberStyles.None, CultureInfo.InvariantCulture, out var length) || length > _maxBodySize)
        {
            return (null, (int)HttpStatusCode.RequestEntityTooLarge);
        }
        var bodyStart = headEnd + "\r\n\r\n".Length;
        var body = new byte[length];
        // Reading the head may have taken part of the body: with length 10 and 4 bytes after the
        // head, 4 are copied and 6 read.
        var bodyBytesRead = Math.Min(length, count - bodyStart);
        received.AsSpan(bodyStart, bodyBytesRead).CopyTo(body);
        await stream.ReadExactlyAsync(body.AsMemory(bodyBytesRead), cancellation);
        return (new WebCall(method, target, headers, body), 0);
    }

    public static byte[] Write(WebAnswer answer)
    {
        // The reason is the enum's name, so 404 gives "NotFound".
        var head = new StringBuilder($"HTTP/1.1 {answer.Status} {(HttpStatusCode)answer.Status}\r\nContent-Length: {answer.Body.Length}\r\nConnection: close\r\n");
        if (answer.ContentType != "")
        {
            head.Append($"Content-Type: {answer.ContentType}\r\n");
        }
        foreach (var (name, value) in answer.Headers)
        {
            head.Append($"{name}: {value}\r\n");
        }
        return [.. Encoding.Latin1.GetBytes($"{head}\r\n"), .. answer.Body];
    }
}
