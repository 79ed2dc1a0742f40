using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The texts of the dialog in which the player confirms withdrawing the consent to the agreements.</summary>
public sealed record VantorAgreementTerminationAlert(string LocalizedTitle, string LocalizedCaption, string LocalizedActionDismiss, string LocalizedActionTerminate)
{
    internal static VantorAgreementTerminationAlert CreateAgreementTerminationAlert(JsonObject answer)
    {
        var labels = answer["data"]!.Member("displayLabels");
        // "Agree" keeps the consent, "disagree" withdraws it.
        return new(Label("popupTitle"), Label("popupConfirmDisagreeMessage"), Label("labelOfAgreeButtonInConfirmation"), Label("labelOfDisagreeButtonInConfirmation"));

        string Label(string name) => (string?)labels?.Member(name) ?? "";
    }
}
