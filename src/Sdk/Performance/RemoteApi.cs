using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Which failed calls are reported.</summary>
internal sealed class RemoteApi
{
    private int _off;

    /// <summary>A bit for each hundred of the statuses from 100 on.</summary>
    private int _filter = 0b11000;

    public bool IsOpen => _off != 1;

    /// <summary>What can't be read is as usual.</summary>
    public static RemoteApi ParseFromJson(JsonNode? profiling)
    {
        var api = new RemoteApi();
        try
        {
            api._off = (int?)profiling?["remote_api"]?["off"] ?? api._off;
            UniformLogger.Info(nameof(RemoteApi), $"RemoteApi is open {api.IsOpen}");
            api._filter = (int?)profiling?["remote_api"]?["filter"] ?? api._filter;
        }
        catch (Exception error) // it can be wrong in every way
        {
            UniformLogger.Warn(nameof(RemoteApi), error.Message);
        }
        return api;
    }

    /// <summary>What brought no status is always reported, and 200 never.</summary>
    public bool IsValidResponseCode(int status) => status switch
    {
        200 => false,
        >= 100 and < 600 => (_filter & (1 << ((status / 100) - 1))) != 0,
        _ => true,
    };
}
