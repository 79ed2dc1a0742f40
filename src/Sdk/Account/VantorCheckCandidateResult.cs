namespace Vantor.SDK;

/// <summary>The account to which a sign-in leads.</summary>
/// <param name="HasBound">Whether there is such an account.</param>
/// <param name="VantorID">Id of the account; "0" or empty if there is none.</param>
public sealed record VantorCheckCandidateResult(bool HasBound, string VantorID);
