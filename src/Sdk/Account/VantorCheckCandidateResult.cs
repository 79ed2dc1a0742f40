namespace Vantor.SDK;

/// <summary>Where signing in would lead.</summary>
/// <param name="HasBound">There is an account already.</param>
/// <param name="VantorID">Which.</param>
public sealed record VantorCheckCandidateResult(bool HasBound, string VantorID);
