using System.Security.Cryptography;
using System.Text;

namespace Vantor.LocalServices;

/// <summary>
/// Where the game's events end: "POST /streams/region/name", a record a line, signed with the key that belongs to the streams. They
/// stay in memory and go no further.
/// </summary>
internal sealed class EventStreams
{
    public const string Path = "/streams";
    public const string Region = "here";

    private const int _most = 1000;

    private static readonly string[] _names = ["default", "sdk", "game"];

    private readonly Queue<string> _records = new();
    private readonly string _id = RandomNumberGenerator.GetHexString(16, lowercase: true);
    private readonly string _secret = RandomNumberGenerator.GetHexString(32, lowercase: true);

    /// <summary>Key and streams as the configuration tells them: the key's name, the key, and "region;stream" for SDK and game.</summary>
    public string[] Access => [_id, _secret, $"{Region};sdk", $"{Region};game"];

    /// <summary>The same for the stream that is there before any configuration: "name;key;region;stream".</summary>
    public string DefaultAccess => $"{_id};{_secret};{Region};default";

    public string[] Records
    {
        get
        {
            lock (_records)
            {
                return [.. _records];
            }
        }
    }

    public WebAnswer Answer(WebCall call)
    {
        var signature = Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.ASCII.GetBytes(_secret), call.Body));
        if (call.Method != "POST" || !CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes($"{_id} {signature}"), Encoding.ASCII.GetBytes(call.Header("Authorization"))))
        {
            return new WebAnswer([], 403);
        }
        if (!Array.Exists(_names, name => call.Path == $"{Path}/{Region}/{name}"))
        {
            return WebAnswer.Missing;
        }
        lock (_records)
        {
            foreach (var record in Encoding.UTF8.GetString(call.Body).Split('\n', StringSplitOptions.RemoveEmptyEntries))
            {
                _records.Enqueue(record);
                if (_records.Count > _most)
                {
                    _records.Dequeue();
                }
            }
        }
        return new WebAnswer([]);
    }
}
