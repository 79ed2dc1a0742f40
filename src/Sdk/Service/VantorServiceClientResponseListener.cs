namespace Vantor.SDK;

/// <summary>Converts the answers to a <see cref="SimpleServiceClient"/> into errors. Each operation has its own error codes.</summary>
/// <param name="Failed">Code for a request that couldn't be sent or got no answer, and for an HTTP status that means an error.</param>
/// <param name="NotReached">Not used yet: code for a missing address or connection.</param>
/// <param name="Unreadable">Code for an answer that can't be read.</param>
/// <param name="Refused">Code for a refusal by the service.</param>
/// <param name="Incomplete">Code for an answer without the expected data; empty to use the code for unreadable answers.</param>
internal sealed record VantorServiceClientResponseListener(string Failed, string NotReached, string Unreadable, string Refused, string Incomplete = "")
{
    // Not used yet: SimpleServiceClient never reports these codes.
    private const int _noAddress = 3000;
    private const int _noConnection = 4000;
    private const int _unusableResponse = 5000;
    private const int _unexpectedStatus = 6000;

    /// <summary>Returns the error for an answer without the expected data.</summary>
    public VantorError OnIncomplete() => Incomplete == "" ? OnFail(ServiceAnswer.Unreadable) : VantorError.Instantiated(Incomplete, ErrorSituation.FailedRequest);

    /// <summary>Returns the error for an answer; <see cref="VantorError.NoneError"/> if the request has succeeded.</summary>
    public VantorError OnFinished(ServiceAnswer answer) => answer switch
    {
        { Code: 0 } => VantorError.NoneError,
        { Answer: not null } => OnBusinessError(answer.Code),
        _ => OnFail(answer.Code),
    };

    /// <summary>Returns the error for a refusal by the service. The code calls a refusal "business error".</summary>
    private VantorError OnBusinessError(int code) => VantorError.Instantiated(Refused, ErrorSituation.RefusedOrOther, code);

    private VantorError OnFail(int code) => VantorError.Instantiated(
        code switch
        {
            _noAddress or _noConnection => NotReached,
            _unusableResponse or _unexpectedStatus or ServiceAnswer.Unreadable => Unreadable,
            _ => Failed,
        },
        ErrorSituation.FailedRequest,
        code);
}
