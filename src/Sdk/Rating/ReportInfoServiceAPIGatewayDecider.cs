namespace Vantor.SDK;

/// <summary>Path and response handler for <see cref="ReportInfoService"/>.</summary>
internal static class ReportInfoServiceAPIGatewayDecider
{
    public const string FeedbackPath = "/report_center/report_info/score/do";

    public static readonly VantorServiceClientResponseListener FeedbackResultProcessor =
        new(Failed: "310108", NotReached: "310109", Unreadable: "310110", Refused: "310111");
}
