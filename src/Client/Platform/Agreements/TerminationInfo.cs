using Vantor.SDK;

namespace Vantor.Sys;

/// <summary>The agreements that the player has signed, and the texts of the dialog for withdrawing the consent.</summary>
public sealed record TerminationInfo(VantorAgreementSigningFile aFile, VantorAgreementTerminationAlert aAlert);
