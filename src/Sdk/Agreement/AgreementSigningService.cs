namespace Vantor.SDK;

/// <summary>Asks the maker's service for agreements.</summary>
internal sealed class AgreementSigningService : SimpleServiceClient
{
    private const string _version = "1.1";

    public AgreementSigningService()
        : base(VantorConfigurationManager.Configuration, _version) => AddHTTPInterceptor(new APIVersionInterceptor(_version));

    /// <summary>Whether an account has something to sign. If not, the error says why, and the status as well.</summary>
    public async Task<(VantorError Error, VantorAgreementSigningStatus? Status)> RequestStatus(string accessKey)
    {
        const string refused = "320104";
        var (error, status) = await Ask(
            Request("has_agreed", ("access_token", accessKey)), new("320101", "320102", "320103", refused),
            static answer => new VantorAgreementSigningStatus(VantorAgreementSigningStatusValue.ShouldRenew, VantorAgreementSigningFile.CreateAgreementSigningFile(answer)));
        return (error.Code, error.GetBaseErrorCode()) switch
        {
            (refused, "201") => (error, new(VantorAgreementSigningStatusValue.NoConfiguration)),
            (refused, "202") => (error with { Code = "320105" }, new(VantorAgreementSigningStatusValue.Signed)),
            _ => (error, status),
        };
    }

    public Task<VantorError> Sign(string accessKey, IEnumerable<VantorAgreement> agreements) =>
        Ask(Request("agree", ("access_token", accessKey), ("policies", VantorAgreement.Write(agreements))), new("320201", "320202", "320203", "320204"));

    /// <summary>Those that a settings page may show.</summary>
    public Task<(VantorError Error, List<VantorAgreement>? Agreements)> RequestAssignedAgreementsForSetting() =>
        Ask(Request("policies"), new("320301", "320302", "320303", "320304"), static answer => VantorAgreement.ReadList(answer["data"]!));

    /// <summary>Those that the player has signed, and how he is asked whether he takes that back.</summary>
    public Task<(VantorError Error, (VantorAgreementSigningFile File, VantorAgreementTerminationAlert Alert) Signed)> RequestAssignedAgreementsForSigned() =>
        Ask(Request("popup_in_setting_page"), new("320401", "320402", "320403", "320404"), static answer =>
            (VantorAgreementSigningFile.CreateAgreementSignedFile(answer), VantorAgreementTerminationAlert.CreateAgreementTerminationAlert(answer)));

    public Task<VantorError> Terminate(string accessKey) => Ask(Request("disagree", ("access_token", accessKey)), new("320501", "320502", "320503", "320504"));

    private static HTTPRequest Request(string operation, params (string Name, string Value)[] queries) =>
        new(HTTPRequest.Get, $"/ums/policy/{operation}") { Queries = queries.ToDictionary(static query => query.Name, static query => query.Value), Headers = DefaultRequestHeaders.GetHeaders() };
}
