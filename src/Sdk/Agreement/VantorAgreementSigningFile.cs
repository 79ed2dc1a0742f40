using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Agreements with the words of the dialog that shows them. The word for refusing is empty when they are to be signed.</summary>
public sealed record VantorAgreementSigningFile(string LocalizedTitle, string LocalizedCaption, string LocalizedActionSign, string LocalizedActionRefuse, IReadOnlyList<VantorAgreement> Agreements)
{
    internal static VantorAgreementSigningFile CreateAgreementSigningFile(JsonObject answer) => Create(answer["data"]!, "policies");

    internal static VantorAgreementSigningFile CreateAgreementSignedFile(JsonObject answer) => Create(answer["data"]!, "popupPolicies");

    private static VantorAgreementSigningFile Create(JsonNode data, string list)
    {
        var labels = data["displayLabels"];
        return new(Label("popupTitle"), Label("popupMessage"), Label("labelOfAgreeButton"), Label("labelOfDisAgreeButton"), VantorAgreement.ReadList(data[list]));

        string Label(string name) => (string?)labels?[name] ?? "";
    }
}
