using Vantor.SDK;

namespace Vantor.UI.Account;

/// <summary>Asks whether the player agrees to what the maker keeps about him. Only an answer closes it, and no means to leave the game.</summary>
public sealed class AgreementSigningDialog : UIBase_Info
{
    private bool _hasAgreed;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.AgreementPanel.Prefab.AgreementSigningDialog_prefab;

    public override bool NeedShowPanelBase() => true;

    public override bool OnCloseQuery() => _hasAgreed;

    public void ShowData(VantorAgreementSigningFile file)
    {
        Controls.Get<Label>("AgreementSigning.Signing.Tilte").Text = Label.Escape(file.LocalizedTitle);
        Controls.Get<Label>("AgreementSigning.Signing.Message").Text = Label.Escape(file.LocalizedCaption);
        Controls.Get("AgreementSigning.Signing.Sign").GetComponentInChildren<Label>()!.Text = Label.Escape(file.LocalizedActionSign);
        Controls.Get("AgreementSigning.Signing.Agreements").GetOrAddComponent<AgreementPapers>().Show(file.Agreements);
        Controls.OnClick("AgreementSigning.Signing.Sign", () => PlateformInterface.GetInstance().GetPlateformInterface().SignAgreement(file));
        Controls.OnClick("AgreementSigning.Signing.Close", App.Quit);
        this.Hear(SysMessageTypes.SMT_PLATE_SignAgreementCallback, OnSigned);
    }

    private void OnSigned(int result, object? data)
    {
        if (result == 0)
        {
            _hasAgreed = true;
            Close();
        }
    }
}
