namespace Vantor.SDK;

/// <summary>The dialog in which the player confirms withdrawing the consent to the agreements. After a confirmation, the caller must close it.</summary>
public sealed class VantorTerminationConfirmingBehaviour : VantorScreen
{
    public const string Skin = "AgreementSignedDisagreeConfirmDialog";

    private const string _prefix = "AgreementSigning.SignedConfirm.";

    /// <summary>Called when the player confirms the withdrawal.</summary>
    public Action? DisagreeAction { get; set; }

    /// <summary>Called when the player cancels, so that the consent stays valid.</summary>
    public Action? AgreeAction { get; set; }

    protected override string TAG => "VantorAgreementSignedDisagreeConfirmDialog";

    public void ShowData(VantorAgreementTerminationAlert alert)
    {
        // The last argument is the text's name in the log. "Tilte" is the control's name in the skin.
        Write(_prefix + "Tilte", alert.LocalizedTitle, "tilteComponent.text");
        Write(_prefix + "Message", alert.LocalizedCaption, "messageComponent.text");
        Write(_prefix + "Disagree", alert.LocalizedActionTerminate, "disagreeTextComponent.text");
        Write(_prefix + "Agree", alert.LocalizedActionDismiss, "agreeTextComponent.text");
        OnClick(_prefix + "Disagree", OnDisagree);
        CloseOnClick(_prefix + "Agree", OnAgree);
    }

    private void OnAgree() => AgreeAction?.Invoke();

    private void OnDisagree()
    {
        if (DisagreeAction == null)
        {
            UniformLogger.Info(TAG, "disagreeAction == null");
        }
        DisagreeAction?.Invoke();
        UniformLogger.Info(TAG, "OnDisagree");
    }
}
