using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The app configuration's settings for log files and for reports of failed requests. If one part is invalid, the other is still read.</summary>
internal sealed record Profiling(FlowLog FlowLog, RemoteApi RemoteApi)
{
    /// <param name="metaData">The SDK's own part of the app configuration, as JSON text.</param>
    public static Profiling ParseFromJson(string metaData)
    {
        JsonNode? profiling = null;
        try
        {
            profiling = JsonNode.Parse(metaData)!["profiling"];
        }
        catch (Exception error) // unexpected JSON can cause any kind of exception
        {
            UniformLogger.Warn(nameof(Profiling), error.Message);
        }
        return new(FlowLog.ParseFromJson(profiling), RemoteApi.ParseFromJson(profiling));
    }
}
