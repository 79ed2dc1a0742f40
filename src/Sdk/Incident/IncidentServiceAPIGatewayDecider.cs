namespace Vantor.SDK;

/// <summary>Path for <see cref="IncidentService"/>, and the error codes for its answers.</summary>
internal static class IncidentServiceAPIGatewayDecider
{
    public const string CollectPath = "/report_center/app_bug_collect/collect";

    public static readonly VantorServiceClientResponseListener CollectResultProcessor =
        new(Failed: "220101", NotReached: "220103", Unreadable: "220104", Refused: "220105");
}
