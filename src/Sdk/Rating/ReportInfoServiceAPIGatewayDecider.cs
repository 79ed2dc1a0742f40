namespace Vantor.SDK;

/// <summary>Where the gateway takes opinions, and what it answers.</summary>
internal static class ReportInfoServiceAPIGatewayDecider
{
    public const string FeedbackPath = "/report_center/report_info/score/do";

    public static readonly VantorServiceClientResponseListener FeedbackResultProcessor = new("310108", "310109", "310110", "310111");
}
