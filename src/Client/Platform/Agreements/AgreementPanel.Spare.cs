namespace Vantor.UI.Account;

/// <content>These members are ready for use, but nothing calls them yet.</content>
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
