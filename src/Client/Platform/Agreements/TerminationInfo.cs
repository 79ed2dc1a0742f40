using Vantor.SDK;

namespace Vantor.Sys;

/// <summary>What the player has signed, and how he is asked whether he takes it back.</summary>
public sealed record TerminationInfo(VantorAgreementSigningFile aFile, VantorAgreementTerminationAlert aAlert);
