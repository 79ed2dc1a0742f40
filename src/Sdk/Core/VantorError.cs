using System.Globalization;

namespace Vantor.SDK;

/// <summary>
/// How something ended. A code has six digits: two each for the module, its operation, and the kind of failure; "0" is no
/// failure. The cause, if there is one, is the error of a lower layer or the service's own code.
/// </summary>
/// <param name="Situation">"10" refused or unclear, "20" the exchange failed, "32" no connection.</param>
public sealed record VantorError(string Code, string Situation = "", VantorError? UnderlyingError = null)
{
    /// <summary>Codes of the request layer: no address, no connection, an unusual status.</summary>
    public const string NoAddress = "3000";
    public const string NoConnection = "4000";
    public const string Refused = "6000";

    public static readonly VantorError NoneError = new("0");

    public bool IsNone => Code == "0";

    public bool IsOccurred => !IsNone;

    /// <summary>What could be done about it. Empty unless somebody knows.</summary>
    public string Suggestion { get; init; } = "";

    /// <summary>0 for a code that is no number, which some services have.</summary>
    public int GetCodeInteger()
    {
        if (!int.TryParse(Code, CultureInfo.InvariantCulture, out var number))
        {
            UniformLogger.Warn(nameof(VantorError), $"{Code} is no number");
        }
        return number;
    }

    /// <summary>Empty without a cause.</summary>
    public string GetBaseErrorCode() => UnderlyingError?.Code ?? "";

    /// <summary>What a player can tell the help desk.</summary>
    public string GetReadableUniqueCode() => UnderlyingError == null ? Code : $"{Code}-{UnderlyingError.Code}";

    /// <param name="baseErrorCode">The service's own code, if it has told one.</param>
    public static VantorError Instantiated(string errorCode, string situationCode, int baseErrorCode = -1) =>
        new(errorCode, situationCode, new(baseErrorCode.ToString(CultureInfo.InvariantCulture)));

    /// <summary>An operation's error for one of the request layer.</summary>
    /// <param name="codeMap">The operation's codes, by those of the request layer.</param>
    /// <param name="unknownCode">For what isn't among them.</param>
    public static VantorError Instantiated(VantorError oldError, IReadOnlyDictionary<string, string> codeMap, string unknownCode)
    {
        var code = codeMap.GetValueOrDefault(oldError.Code, unknownCode);
        return oldError.Code switch
        {
            NoAddress or NoConnection => new(code, "32", oldError),
            Refused => new(code, "20", oldError),
            _ => new(unknownCode, "10", oldError),
        };
    }
}
