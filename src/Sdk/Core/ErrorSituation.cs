namespace Vantor.SDK;

/// <summary>
/// The values of <see cref="VantorError.Situation"/>: a rough reason for an error. Account operations, such as a login, swap two values: a refusal is
/// <see cref="FailedRequest"/>, and an unreadable answer is <see cref="RefusedOrOther"/>.
/// </summary>
internal static class ErrorSituation
{
    /// <summary>The service refused the request, or the reason is none of the others.</summary>
    public const string RefusedOrOther = "10";

    /// <summary>The service gave no usable answer. A <see cref="SimpleServiceClient"/> also uses this value for an unreachable service.</summary>
    public const string FailedRequest = "20";

    /// <summary>The service couldn't be reached.</summary>
    public const string Unreachable = "32";
}
