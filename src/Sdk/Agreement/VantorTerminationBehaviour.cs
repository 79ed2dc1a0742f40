namespace Vantor.SDK;

/// <summary>The dialog that shows the signed agreements. The player can withdraw the consent or keep it.</summary>
public sealed class VantorTerminationBehaviour : VantorAgreementsBehaviour
{
    public const string Skin = "AgreementSignedDisagreeDialog";

    private const string _prefix = "AgreementSigning.Signed.";

    /// <summary>Called when the player wants to withdraw the consent.</summary>
    public Action? DisagreeAction { get; set; }

    /// <summary>Called when the player keeps the consent.</summary>
    public Action? AgreeAction { get; set; }

    protected override string TAG => "VantorAgreementSignedDisagreeDialog";

    public void ShowData(VantorAgreementSigningFile file)
    {
        Write(_prefix + "Tilte", file.LocalizedTitle); // "Tilte" is the control's name in the skin
        Write(_prefix + "Message", file.LocalizedCaption);
        Write(_prefix + "Disagree", file.LocalizedActionRefuse);
        Write(_prefix + "Agree", file.LocalizedActionSign);
        ShowAgreements(file.Agreements, _prefix, _prefix + "Agreements.One", _prefix + "Agreements.Two");
        CloseOnClick(_prefix + "Disagree", OnDisagree);
        CloseOnClick(_prefix + "Agree", OnAgree);
    }

    private void OnDisagree() => DisagreeAction?.Invoke();

    private void OnAgree() => AgreeAction?.Invoke();
}
