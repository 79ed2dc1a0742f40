namespace Vantor.SDK;

/// <summary>Path and response handler for <see cref="IncidentService"/>.</summary>
internal static class IncidentServiceAPIGatewayDecider
{
    public const string CollectPath = "/report_center/app_bug_collect/collect";

    public static readonly VantorServiceClientResponseListener CollectResultProcessor = new("220101", "220103", "220104", "220105");
}
