using Vantor.SDK;

namespace Vantor.UI.Account;

/// <summary>The maker's agreements, from the settings: to be signed, or to be read again and taken back.</summary>
public sealed class AgreementPanel : UIBase_Info
{
    private static IPlateform Platform => PlateformInterface.GetInstance().GetPlateformInterface();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.AgreementPanel.Prefab.AgreementPanel_prefab;

    public override bool NeedShowPanelBase() => true;

    public override void OnCreate() => CloseWith("Btn_Close2", "Button_Agree", "Button_Agree2");

    public void ShowAgreement(VantorAgreementSigningFile aFile)
    {
        Show(aFile, isSigned: false);
        Write("Text", aFile.LocalizedActionSign);
        Controls.OnClick("Button_Agree", () => Platform.SignAgreement(aFile));
    }

    public void ShowTermination(TerminationInfo aFile)
    {
        Show(aFile.aFile, isSigned: true);
        Write("Text_Agree2", aFile.aFile.LocalizedActionSign);
        Write("Text_Disagree", aFile.aFile.LocalizedActionRefuse);
        Controls.OnClick("Button_Disagre", () => AskToTerminate(aFile.aAlert));
    }

    private void Show(VantorAgreementSigningFile file, bool isSigned)
    {
        Controls.Get("GO_Agree").SetActive(!isSigned);
        Controls.Get("GO_Disagree").SetActive(isSigned);
        Write("Text_Title", file.LocalizedTitle);
        Write("Text_Content", file.LocalizedCaption);
        Controls.Get("AgreementList").GetOrAddComponent<AgreementPapers>().Show(file.Agreements);
    }

    private void AskToTerminate(VantorAgreementTerminationAlert alert) =>
        MessagePanelMgr.GetInstance().ShowConfirmPanel(alert.LocalizedTitle, alert.LocalizedCaption, alert.LocalizedActionTerminate, alert.LocalizedActionDismiss, (answer, _, _) =>
        {
            if (answer == ConfirmPanel.ConfirmPanelResult.OK)
            {
                Platform.TerminateAgreements();
                Close();
            }
        });

    private void Write(string label, string text) => Controls.Get<Label>(label).Text = Label.Escape(text);
}
