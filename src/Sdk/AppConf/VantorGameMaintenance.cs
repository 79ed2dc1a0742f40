using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The app configuration's notice about maintenance and updates. Members that are missing or invalid are null.</summary>
public sealed class VantorGameMaintenance
{
    /// <summary>"1" if a maintenance is announced, otherwise "0".</summary>
    public string? State { get; private set; }

    public string? Title { get; private set; }

    public string? Message { get; private set; }

    /// <summary>Address of a newer version of the game.</summary>
    public string? BundleURL { get; private set; }

    /// <summary>Start and end of the maintenance.</summary>
    public VantorTimePeriod? TimePeriod { get; private set; }

    /// <summary>
    /// When the notice was loaded. Null if the app configuration has no notice. If the app configuration is invalid, this value is set all the same.
    /// </summary>
    public VantorEasternStandardTime? ServerTime { get; private set; }

    /// <summary>Reads the notice, as far as the document is valid.</summary>
    /// <param name="document">The document of the app configuration; null if it is invalid.</param>
    /// <param name="serverTime">The server's time; null if it is unknown.</param>
    internal static VantorGameMaintenance GetGameMaintenance(JsonNode? document, VantorEasternStandardTime? serverTime)
    {
        var notice = new VantorGameMaintenance();
        try
        {
            if (document != null && !notice.ReadNotice(document))
            {
                return notice; // ServerTime stays null
            }
        }
        catch (Exception error) // unexpected JSON can cause any kind of exception
        {
            UniformLogger.Warn(nameof(VantorAppConf), $"Update: {error.Message}");
        }
        notice.ServerTime = serverTime ?? new(DateTimeHelper.GetNowTimeStamp());
        return notice;
    }

    /// <summary>Reads the document. Returns whether it has a part about maintenance.</summary>
    private bool ReadNotice(JsonNode document)
    {
        if (document["Update"] is not { } update)
        {
            UniformLogger.Error(nameof(VantorAppConf), "Json Update struct is null.");
            return false;
        }
        Title = (string?)update["title"];
        Message = (string?)update["message"];
        BundleURL = (string?)update["bundleURL"];
        UniformLogger.Info(nameof(VantorAppConf), $"Title:{Title} Message:{Message} BundleURL:{BundleURL}");
        if (update["isMaintain"] is not { } isMaintain)
        {
            UniformLogger.Error(nameof(VantorAppConf), "Json isMaintain struct is null.");
            return false;
        }
        State = (string?)isMaintain["state"];
        UniformLogger.Info(nameof(VantorAppConf), $"State:{State}");
        TimePeriod = VantorTimePeriod.GetPeriodTime(isMaintain);
        return true;
    }
}
