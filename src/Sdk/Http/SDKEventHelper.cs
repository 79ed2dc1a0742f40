using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Records events about failures in the SDK.</summary>
internal static class SDKEventHelper
{
    /// <summary>Records an event about a failed request.</summary>
    public static void SDKAPIFailedEvent(SDKEvent failure)
    {
        var value = failure.ToJson();
        UniformLogger.Info(nameof(SDKEventHelper), $"SDKAPIFailedEvent:{value.ToJsonString()}");
        LogEvent("sdk.api.failed", value);
    }

    /// <summary>Records that the last token for web pages is used again, because no new one could be loaded.</summary>
    /// <param name="tag">Name of the caller that has requested the token.</param>
    public static void LogSSOTokenFailedEvent(VantorError error, string tag) =>
        LogEvent("sdk.accout.ssotoken.failover.failed", new() { ["module"] = tag, ["code"] = error.Code, ["msg"] = error.GetBaseErrorCode() });

    /// <summary>Records an event. Does nothing before the SDK has started.</summary>
    public static void LogEvent(string name, JsonObject value) => InternalEventCollection.PushWithPlanB(new(name, value), VantorEventEscalation.None, VantorEventImportance.Crucial);
}
