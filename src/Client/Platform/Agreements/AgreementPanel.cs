using Vantor.SDK;

namespace Vantor.UI.Account;

/// <summary>The panel for signing the publisher's agreements, or for reading them again and withdrawing the consent.</summary>
public sealed partial class AgreementPanel : UIBase_Info
{
    /// <summary>The agreements to sign; null if they are already signed.</summary>
    private VantorAgreementSigningFile? _File;

    /// <summary>The signed agreements that the player reads; null while there are agreements to sign.</summary>
    private TerminationInfo? _TerminationInfo;

    private static IPlateform Platform => PlateformInterface.GetInstance().GetPlateformInterface();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.AgreementPanel.Prefab.AgreementPanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        CloseWith("Btn_Close2", "Button_Agree", "Button_Agree2");
        Controls.Get("Btn_Close2").SetActive(false); // only ShowAgreementView shows this button
        Controls.OnClick("Button_Agree", () =>
        {
            if (_File != null)
            {
                Platform.SignAgreement(_File);
            }
        });
        Controls.OnClick("Button_Disagre", () =>
        {
            if (_TerminationInfo != null)
            {
                AskToTerminate(_TerminationInfo.aAlert);
            }
        });
    }

    /// <summary>Shows agreements for signing.</summary>
    public void ShowAgreement(VantorAgreementSigningFile aFile)
    {
        (_File, _TerminationInfo) = (aFile, null);
        Show(aFile, aFile.LocalizedTitle, aFile.LocalizedCaption);
        Controls.Get("GO_Agree").SetActive(true);
        SetText("Text", aFile.LocalizedActionSign);
    }

    /// <summary>Shows signed agreements, with a button for withdrawing the consent.</summary>
    /// <param name="aFile">The signed agreements, with the texts for withdrawing the consent.</param>
    public void ShowTermination(TerminationInfo aFile)
    {
        var alert = aFile.aAlert;
        (_File, _TerminationInfo) = (null, aFile);
        Show(aFile.aFile, alert.LocalizedTitle, alert.LocalizedCaption);
        Controls.Get("GO_Disagree").SetActive(true);
        SetText("Text_Agree2", alert.LocalizedActionDismiss);
        SetText("Text_Disagree", alert.LocalizedActionTerminate);
    }

    private void Show(VantorAgreementSigningFile file, string title, string caption)
    {
        Controls.Get("GO_Agree").SetActive(false);
        Controls.Get("GO_Disagree").SetActive(false);
        SetText("Text_Title", title);
        SetText("Text_Content", caption);
        Controls.Get("AgreementList").GetOrAddComponent<AgreementList>().Show(file.Agreements);
    }

    /// <summary>Asks whether to withdraw the consent. Closes the panel after either answer.</summary>
    private void AskToTerminate(VantorAgreementTerminationAlert alert) =>
        MessagePanelMgr.GetInstance().ShowConfirmPanel(alert.LocalizedTitle, alert.LocalizedCaption, alert.LocalizedActionTerminate, alert.LocalizedActionDismiss, (answer, _, _) =>
        {
            if (answer == ConfirmPanel.ConfirmPanelResult.OK)
            {
                Platform.TerminateAgreements();
            }
            Close();
        });

    private void SetText(string label, string text) => Controls.Get<Label>(label).Text = Label.Escape(text);
}
