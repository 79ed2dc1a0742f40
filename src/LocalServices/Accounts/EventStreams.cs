using System.Security.Cryptography;
using System.Text;

namespace Vantor.LocalServices;

/// <summary>
/// Receives the events that the game records for statistics: "POST /streams/{region}/{name}", with one record per line, signed with the streams' key.
/// The latest events are kept in memory only.
/// </summary>
internal sealed class EventStreams
{
    public const string Path = "/streams";
    public const string Region = "here";

    private const int _maxRecords = 1000;

    private static readonly string[] _names = ["default", "sdk", "game"];

    private readonly Queue<string> _records = new();

    private readonly string _keyName = RandomNumberGenerator.GetHexString(16, lowercase: true);
    private readonly string _key = RandomNumberGenerator.GetHexString(32, lowercase: true);

    /// <summary>Key and streams for the configuration: the key's name, the key, and "region;stream" for the SDK and for the game.</summary>
    public string[] Access => [_keyName, _key, $"{Region};sdk", $"{Region};game"];

    /// <summary>Key and stream that the game uses before it has loaded the configuration: "key's name;key;region;stream".</summary>
    public string DefaultAccess => $"{_keyName};{_key};{Region};default";

    /// <summary>The latest events, the newest last.</summary>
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
        var signature = Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.ASCII.GetBytes(_key), call.Body));
        if (call.Method != "POST" || !CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes($"{_keyName} {signature}"), Encoding.ASCII.GetBytes(call.Header("Authorization"))))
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
                if (_records.Count > _maxRecords)
                {
                    _records.Dequeue();
                }
            }
        }
        return new WebAnswer([]);
    }
}
