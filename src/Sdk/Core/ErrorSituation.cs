namespace Vantor.SDK;

/// <summary>
/// The values of <see cref="VantorError.Situation"/>: a rough reason for an error. Account operations, such as a login, swap two values: a refusal is
/// <see cref="FailedRequest"/>, and an unreadable answer is <see cref="RefusedOrOther"/>.
/// </summary>
internal static class ErrorSituation
{
    /// <summary>The service refused the request, or the reason is none of the others.</summary>
    public const string RefusedOrOther = "10";

    /// <summary>The request to the service failed, or its answer can't be used.</summary>
    public const string FailedRequest = "20";

    /// <summary>The service couldn't be reached.</summary>
    public const string Unreachable = "32";
}
