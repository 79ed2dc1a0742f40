namespace Vantor.UI.Account;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class AgreementPanel
{
    /// <summary>Shows signed agreements for reading only, without the button for withdrawing the consent.</summary>
    public void ShowAgreementView(TerminationInfo aFile)
    {
        ShowTermination(aFile); // "termination" is withdrawing the consent
        Controls.Get("GO_Disagree").SetActive(false);
        Controls.Get("Btn_Close2").SetActive(true);
    }
}
