namespace Vantor.SDK;

/// <summary>The account to which a sign-in leads.</summary>
/// <param name="HasBound">Whether there is such an account.</param>
/// <param name="VantorID">Id of the account; "0" if there is none, empty if it is unknown.</param>
public sealed record VantorCheckCandidateResult(bool HasBound, string VantorID);
