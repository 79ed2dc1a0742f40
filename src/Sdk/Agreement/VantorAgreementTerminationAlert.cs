using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The words with which a player is asked whether he really takes his consent back.</summary>
public sealed record VantorAgreementTerminationAlert(string LocalizedTitle, string LocalizedCaption, string LocalizedActionDismiss, string LocalizedActionTerminate)
{
    internal static VantorAgreementTerminationAlert CreateAgreementTerminationAlert(JsonObject answer)
    {
        var labels = answer["data"]!.Member("displayLabels");
        return new(Label("popupTitle"), Label("popupConfirmDisagreeMessage"), Label("labelOfAgreeButtonInConfirmation"), Label("labelOfDisagreeButtonInConfirmation"));

        string Label(string name) => (string?)labels?.Member(name) ?? "";
    }
}
