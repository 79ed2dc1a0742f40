namespace Vantor.SDK;

/// <summary>Where the gateway takes incidents, and what it answers.</summary>
internal static class IncidentServiceAPIGatewayDecider
{
    public const string CollectPath = "/report_center/app_bug_collect/collect";

    public static readonly VantorServiceClientResponseListener CollectResultProcessor = new("220101", "220103", "220104", "220105");
}
