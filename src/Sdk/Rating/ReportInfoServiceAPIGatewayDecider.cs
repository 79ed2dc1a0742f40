namespace Vantor.SDK;

/// <summary>Path for <see cref="ReportInfoService"/>, which sends the player's feedback, and the error codes for its answers.</summary>
internal static class ReportInfoServiceAPIGatewayDecider
{
    public const string FeedbackPath = "/report_center/report_info/score/do";

    public static readonly VantorServiceClientResponseListener FeedbackResultProcessor =
        new(Failed: "310108", NotReached: "310109", Unreadable: "310110", Refused: "310111");
}
