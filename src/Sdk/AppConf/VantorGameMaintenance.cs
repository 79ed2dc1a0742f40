using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>What the document says about closed servers and newer versions. What it doesn't say, or not as it should, is null.</summary>
public sealed class VantorGameMaintenance
{
    public string? State { get; private set; }

    public string? Title { get; private set; }

    public string? Message { get; private set; }

    /// <summary>Where there is a newer version.</summary>
    public string? BundleURL { get; private set; }

    public VantorTimePeriod? TimePeriod { get; private set; }

    /// <summary>When the notice came. Null if it says nothing about closed servers.</summary>
    public VantorEasternStandardTime? ServerTime { get; private set; }

    /// <param name="document">Null if it can't be read.</param>
    /// <param name="serverTime">Null if the server didn't tell.</param>
    internal static VantorGameMaintenance GetGameMaintenance(JsonNode? document, VantorEasternStandardTime? serverTime)
    {
        var notice = new VantorGameMaintenance();
        try
        {
            if (!notice.Read(document!))
            {
                return notice;
            }
        }
        catch (Exception error) // it can be wrong in every way
        {
            UniformLogger.Warn(nameof(VantorAppConf), $"Update: {error.Message}");
        }
        notice.ServerTime = serverTime ?? new(DateTimeHelper.GetNowTimeStamp());
        return notice;
    }

    /// <returns>It is about closed servers.</returns>
    private bool Read(JsonNode document)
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
