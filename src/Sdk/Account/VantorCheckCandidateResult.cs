namespace Vantor.SDK;

/// <summary>The result of checking to which account a sign-in would lead.</summary>
/// <param name="HasBound">Whether this account exists.</param>
/// <param name="VantorID">Id of the account; "0" if there is none, empty if it is unknown.</param>
public sealed record VantorCheckCandidateResult(bool HasBound, string VantorID);
