using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>
/// Agreements with the texts of the dialog that shows them. <c>LocalizedActionRefuse</c> is the caption of the button with which players withdraw their
/// consent. It is empty in the dialog that asks players to sign.
/// </summary>
public sealed record VantorAgreementSigningFile(
    string LocalizedTitle, string LocalizedCaption, string LocalizedActionSign, string LocalizedActionRefuse, IReadOnlyList<VantorAgreement> Agreements)
{
    /// <summary>The agreements, in the order in which they are shown. <see cref="VantorAgreementSigningStatus.PrepareFileToBeSigned"/> can change this order.</summary>
    public IReadOnlyList<VantorAgreement> Agreements { get; internal set; } = Agreements;

    /// <summary>Reads the agreements that the player is asked to sign. Some may be signed already.</summary>
    internal static VantorAgreementSigningFile CreateAgreementSigningFile(JsonObject answer) => Create(answer["data"]!, "policies", "");

    /// <summary>Reads the agreements that the player has signed.</summary>
    internal static VantorAgreementSigningFile CreateAgreementSignedFile(JsonObject answer) => Create(answer["data"]!, "popupPolicies", "labelOfDisAgreeButton");

    private static VantorAgreementSigningFile Create(JsonNode data, string listName, string refuseLabelName)
    {
        var labels = data.Member("displayLabels");
        var refuseLabel = refuseLabelName == "" ? "" : Label(refuseLabelName);
        return new(Label("popupTitle"), Label("popupMessage"), Label("labelOfAgreeButton"), refuseLabel, VantorAgreement.ReadList(data.Member(listName)));

        string Label(string name) => (string?)labels?.Member(name) ?? "";
    }
}
