using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>What the app configuration says about logs and reports of failed calls. Each part is read by itself.</summary>
internal sealed record Profiling(FlowLog FlowLog, RemoteApi RemoteApi)
{
    /// <param name="metaData">The SDK's own settings in it.</param>
    public static Profiling ParseFromJson(string metaData)
    {
        JsonNode? profiling = null;
        try
        {
            profiling = JsonNode.Parse(metaData)!["profiling"];
        }
        catch (Exception error) // it can be wrong in every way
        {
            UniformLogger.Warn(nameof(Profiling), error.Message);
        }
        return new(FlowLog.ParseFromJson(profiling), RemoteApi.ParseFromJson(profiling));
    }
}
