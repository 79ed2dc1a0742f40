using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Settings for the reports of failed requests.</summary>
internal sealed class RemoteApi
{
    /// <summary>1 if failed requests aren't reported.</summary>
    private int _off;

    /// <summary>The reported statuses: bit 0 for 100 to 199, bit 1 for 200 to 299, and so on. By default, 400 to 599.</summary>
    private int _filter = 0b11000;

    /// <summary>Whether failed requests are reported.</summary>
    public bool IsOpen => _off != 1;

    /// <summary>Reads the settings. Invalid ones keep their defaults.</summary>
    public static RemoteApi ParseFromJson(JsonNode? profiling)
    {
        var api = new RemoteApi();
        try
        {
            api._off = (int?)profiling?["remote_api"]?["off"] ?? api._off;
            UniformLogger.Info(nameof(RemoteApi), $"RemoteApi is open {api.IsOpen}");
            api._filter = (int?)profiling?["remote_api"]?["filter"] ?? api._filter;
        }
        catch (Exception error) // unexpected JSON can cause any kind of exception
        {
            UniformLogger.Warn(nameof(RemoteApi), error.Message);
        }
        return api;
    }

    /// <summary>Whether a request with this status is reported. Requests without a status are always reported.</summary>
    public bool IsValidResponseCode(int status) => status switch
    {
        200 => false,
        >= 100 and < 600 => (_filter & (1 << ((status / 100) - 1))) != 0,
        _ => true,
    };
}
