using Vantor.SDK;

namespace Vantor.Sys;

/// <summary>The agreements that the player has signed, and the texts of the dialog in which the player can terminate them.</summary>
public sealed record TerminationInfo(VantorAgreementSigningFile aFile, VantorAgreementTerminationAlert aAlert);
