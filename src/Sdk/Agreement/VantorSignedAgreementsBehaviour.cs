namespace Vantor.SDK;

/// <summary>The dialog that lists the agreements, signed or not. The player opens it from the settings.</summary>
public sealed class VantorSignedAgreementsBehaviour : VantorAgreementsBehaviour
{
    public const string Skin = "AgreementSignListDialog";

    private const string _prefix = "AgreementSigning.List.";

    public Action? CloseAction { get; set; }

    protected override string TAG => "VantorAgreementSigningListDialog";

    public override void GoBack()
    {
        Close();
        CloseAction?.Invoke();
    }

    public void ShowData(IReadOnlyList<VantorAgreement> agreements)
    {
        ShowAgreements(agreements, _prefix, "AgreementSigning.Agreements.One", "AgreementSigning.Agreements.Two");
        OnClick(_prefix + "Close", GoBack);
    }
}
