using System.Globalization;

namespace Vantor.SDK;

/// <summary>
/// The outcome of an operation. Its code has six digits, two each for the module, the operation and the kind of error; "0" means success. The
/// underlying error has a code of another kind, such as <see cref="NoAddress"/> or the web service's own.
/// </summary>
/// <param name="Situation">A rough reason, see <see cref="ErrorSituation"/>; empty if it isn't given.</param>
public sealed partial record VantorError(string Code, string Situation = "", VantorError? UnderlyingError = null)
{
    /// <summary>Code of a failed web request: it wasn't sent, because it has no address or an unsupported method.</summary>
    public const string NoAddress = "3000";

    /// <summary>Code of a failed web request: there was no answer, or its HTTP status was 400 or more, except 401.</summary>
    public const string NoConnection = "4000";

    /// <summary>Code of a failed web request: the HTTP status was 401, or below 400 but not 200.</summary>
    public const string UnexpectedStatus = "6000";

    public static readonly VantorError NoneError = new("0");

    /// <summary>Whether there is no error, so the operation has succeeded.</summary>
    public bool IsNone => Code == "0";

    public bool IsOccurred => !IsNone;

    /// <summary>Returns the code of the underlying error; empty if there is none.</summary>
    public string GetBaseErrorCode() => UnderlyingError?.Code ?? "";

    /// <summary>Returns the code that the player can tell the help desk.</summary>
    public string GetReadableUniqueCode() => UnderlyingError == null ? Code : $"{Code}-{UnderlyingError.Code}";

    /// <param name="baseErrorCode">Code of the underlying error, such as the web service's own; -1 if it is unknown.</param>
    public static VantorError Instantiated(string errorCode, string situationCode, int baseErrorCode = -1) =>
        new(errorCode, situationCode, new(baseErrorCode.ToString(CultureInfo.InvariantCulture)));

    /// <summary>Converts the error of a web request to an error of the operation that has sent it.</summary>
    /// <param name="codeMap">The operation's codes. The keys are the codes of failed web requests.</param>
    /// <param name="unknownCode">The operation's code for all other errors.</param>
    public static VantorError Instantiated(VantorError oldError, IReadOnlyDictionary<string, string> codeMap, string unknownCode)
    {
        var code = codeMap.GetValueOrDefault(oldError.Code, unknownCode);
        return oldError.Code switch
        {
            NoAddress or NoConnection => new(code, ErrorSituation.Unreachable, oldError),
            UnexpectedStatus => new(code, ErrorSituation.FailedRequest, oldError),
            _ => new(unknownCode, ErrorSituation.RefusedOrOther, oldError),
        };
    }
}
