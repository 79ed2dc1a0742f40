namespace Vantor.LocalServices;

/// <summary>All that players are asked to agree to, and the words with which they are asked.</summary>
/// <param name="Signing">On the dialog that asks for it, by the names of its parts.</param>
/// <param name="Withdrawing">On the one where it can be taken back.</param>
internal sealed record Contract(List<Agreement> Agreements, Dictionary<string, Words> Signing, Dictionary<string, Words> Withdrawing);
