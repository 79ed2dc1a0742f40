namespace Vantor.SDK;

/// <summary>Path and response handler for <see cref="IncidentService"/>.</summary>
internal static class IncidentServiceAPIGatewayDecider
{
    public const string CollectPath = "/report_center/app_bug_collect/collect";

    /// <summary>The error codes that <see cref="IncidentService"/> reports for each kind of failure.</summary>
    public static readonly VantorServiceClientResponseListener CollectResultProcessor =
        new(Failed: "220101", NotReached: "220103", Unreadable: "220104", Refused: "220105");
}
