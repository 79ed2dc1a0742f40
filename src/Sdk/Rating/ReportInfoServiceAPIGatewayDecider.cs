namespace Vantor.SDK;

/// <summary>Path and response handler for <see cref="ReportInfoService"/>.</summary>
internal static class ReportInfoServiceAPIGatewayDecider
{
    public const string FeedbackPath = "/report_center/report_info/score/do";

    public static readonly VantorServiceClientResponseListener FeedbackResultProcessor = new("310108", "310109", "310110", "310111");
}
