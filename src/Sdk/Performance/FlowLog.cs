using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Settings for the SDK's log files: whether they are written, and for which players they are sent to the publisher.</summary>
internal sealed class FlowLog
{
    /// <summary>1 if the log files aren't written.</summary>
    private int _off;

    /// <summary>Whether the log files are written.</summary>
    public bool IsOpen => _off != 1;

    /// <summary>Ids of the accounts whose log files are sent.</summary>
    public IReadOnlyList<string> VIPs { get; private set; } = [];

    /// <summary>Reads the settings. Invalid ones keep their defaults.</summary>
    public static FlowLog ParseFromJson(JsonNode? profiling)
    {
        var log = new FlowLog();
        try
        {
            log._off = (int?)profiling?["flow_log"]?["off"] ?? log._off;
            log.VIPs = profiling?["flow_log"]?.GetStringArray("vips") ?? [];
        }
        catch (Exception error) // unexpected JSON can cause any kind of exception
        {
            UniformLogger.Warn(nameof(FlowLog), error.Message);
        }
        return log;
    }
}
