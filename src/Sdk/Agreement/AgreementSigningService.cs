using Api = Vantor.SDK.AgreementSigningServiceAPIGatewayDecider; // request paths, and the methods that read the answers

namespace Vantor.SDK;

/// <summary>The client of the web service for agreements.</summary>
internal sealed class AgreementSigningService : SimpleServiceClient
{
    private const string _version = "1.1";

    public AgreementSigningService()
        : base(VantorConfigurationManager.Configuration, _version, new AgreementSigningServiceURLMatcher(ServiceURLMatcherContext.Current).URLWithURI("/api/"))
        => AddHTTPInterceptor(new APIVersionInterceptor(_version));

    /// <summary>
    /// Asks whether the player has agreements to sign. If there are none, returns an error and a status that says why. If the request fails, the status
    /// is null.
    /// </summary>
    public async Task<(VantorError Error, VantorAgreementSigningStatus? Status)> RequestStatus(string accessKey)
    {
        var (error, status) = await Ask(Request(Api.RequestStatusPath, ("access_token", accessKey)), Api.RequestStatusResultProcessor, Api.CreateStatusFromResponse);
        return error.IsNone ? (error, status) : Api.ReadStatus(error);
    }

    public Task<VantorError> Sign(string accessKey, IEnumerable<VantorAgreement> agreements)
    {
        var policies = VantorAgreement.Write(agreements);
        UniformLogger.Info(nameof(AgreementSigningService), $"policies:{policies}");
        return Ask(Request(Api.SignPath, ("access_token", accessKey), ("policies", policies)), Api.SignResultProcessor);
    }

    /// <summary>Requests the agreements for the settings page.</summary>
    public Task<(VantorError Error, List<VantorAgreement>? Agreements)> RequestAssignedAgreementsForSetting() =>
        Ask(Request(Api.RequestAssignedAgreementsForSettingPath), Api.RequestAssignedAgreementsForSettingResultProcessor, static answer => VantorAgreement.ReadList(answer["data"]!.AsArray()));

    /// <summary>Requests the agreements that the player has signed, and the texts of the dialog in which the player confirms a withdrawal.</summary>
    public Task<(VantorError Error, (VantorAgreementSigningFile File, VantorAgreementTerminationAlert Alert) Signed)> RequestAssignedAgreementsForSigned() =>
        Ask(Request(Api.RequestAssignedAgreementsForSignedPath), Api.RequestAssignedAgreementsForSignedResultProcessor, static answer =>
            (VantorAgreementSigningFile.CreateAgreementSignedFile(answer), VantorAgreementTerminationAlert.CreateAgreementTerminationAlert(answer)));

    /// <summary>Withdraws the player's consent.</summary>
    public Task<VantorError> Terminate(string accessKey) => Ask(Request(Api.TerminatePath, ("access_token", accessKey)), Api.TerminateResultProcessor);

    private static HTTPRequest Request(string path, params (string Name, string Value)[] queries) =>
        new(HTTPRequest.Get, path) { Queries = queries.ToDictionary(static query => query.Name, static query => query.Value), Headers = DefaultRequestHeaders.GetHeaders() };
}
