using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The request paths of <see cref="AgreementSigningService"/>, and the listeners ("result processors") that read the answers.</summary>
internal static class AgreementSigningServiceAPIGatewayDecider
{
    public const string RequestStatusPath = "/ums/policy/has_agreed";
    public const string SignPath = "/ums/policy/agree";

    /// <summary>Path for the agreements on the settings page.</summary>
    public const string RequestAssignedAgreementsForSettingPath = "/ums/policy/policies";

    /// <summary>Path for the agreements that the player has signed, although it mentions the settings page.</summary>
    public const string RequestAssignedAgreementsForSignedPath = "/ums/policy/popup_in_setting_page";
    public const string TerminatePath = "/ums/policy/disagree";

    /// <summary>Error code that means that the player has already agreed to all.</summary>
    private const string _alreadySigned = "320105";

    public static readonly VantorServiceClientResponseListener RequestStatusResultProcessor = ListenerOf(3201);
    public static readonly VantorServiceClientResponseListener SignResultProcessor = ListenerOf(3202);
    public static readonly VantorServiceClientResponseListener RequestAssignedAgreementsForSettingResultProcessor = ListenerOf(3203);
    public static readonly VantorServiceClientResponseListener RequestAssignedAgreementsForSignedResultProcessor = ListenerOf(3204);
    public static readonly VantorServiceClientResponseListener TerminateResultProcessor = ListenerOf(3205);

    /// <summary>Reads the status from a successful answer, which always means that there are agreements to sign.</summary>
    public static VantorAgreementSigningStatus CreateStatusFromResponse(JsonObject answer) =>
        new(VantorAgreementSigningStatusValue.ShouldRenew, VantorAgreementSigningFile.CreateAgreementSigningFile(answer));

    /// <summary>Reads the status from an error. Some errors mean that there is nothing to sign; after all others, the status is null.</summary>
    /// <param name="error">Its underlying code is 201 if the game has no agreements, and 202 if the player has agreed to all.</param>
    public static (VantorError Error, VantorAgreementSigningStatus? Status) ReadStatus(VantorError error) => (error.Situation, error.GetBaseErrorCode()) switch
    {
        (ErrorSituation.RefusedOrOther, "201") => (error, new(VantorAgreementSigningStatusValue.NoConfiguration)),
        (ErrorSituation.RefusedOrOther, "202") => (error with { Code = _alreadySigned }, new(VantorAgreementSigningStatusValue.Signed)),
        _ => (error, null),
    };

    /// <param name="operation">First four digits of the operation's error codes. 01 to 04 stand for: failed, not reached, unreadable, refused.</param>
    private static VantorServiceClientResponseListener ListenerOf(int operation) => new($"{operation}01", $"{operation}02", $"{operation}03", $"{operation}04");
}
