namespace Vantor.LocalServices;

/// <summary>The file <c>agreements.json</c>: the agreements that players are asked to sign, and the texts of the dialogs for signing and withdrawing.</summary>
/// <param name="Signing">Texts of the dialog in which players agree, by the names of its parts.</param>
/// <param name="Withdrawing">Texts of the dialog in which they can withdraw their consent.</param>
internal sealed record AgreementFile(List<Agreement> Agreements, Dictionary<string, LocalizedText> Signing, Dictionary<string, LocalizedText> Withdrawing);
