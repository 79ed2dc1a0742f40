using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Whether the SDK keeps its log, and whose the maker wants to read.</summary>
internal sealed class FlowLog
{
    private int _off;

    public bool IsOpen => _off != 1;

    /// <summary>By their accounts.</summary>
    public IReadOnlyList<string> VIPs { get; private set; } = [];

    /// <summary>What can't be read is as usual.</summary>
    public static FlowLog ParseFromJson(JsonNode? profiling)
    {
        var log = new FlowLog();
        try
        {
            log._off = (int?)profiling?["flow_log"]?["off"] ?? log._off;
            log.VIPs = profiling?["flow_log"]?.GetStringArray("vips") ?? [];
        }
        catch (Exception error) // it can be wrong in every way
        {
            UniformLogger.Warn(nameof(FlowLog), error.Message);
        }
        return log;
    }
}
