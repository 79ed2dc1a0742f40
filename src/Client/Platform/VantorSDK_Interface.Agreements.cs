using Vantor.SDK;

namespace Vantor.Sys;

/// <content>The player's consent to the publisher's agreements, and its withdrawal.</content>
public sealed partial class VantorSDK_Interface
{
    // The number in SMT_PLATE_GetAgreement says which agreements have been loaded.
    private const int _unsignedAgreements = 0;
    private const int _signedAgreements = 1;

    /// <summary>The mode for asking players to sign agreements: "asap" or "kindly". Both have the same effect.</summary>
    private string InformedConsentMode => (_Vantor_AppConfigInfo?.InformedConsent ?? new()).mode;

    /// <summary>Asks the player to sign agreements, if there are unsigned ones.</summary>
    public void ShowSigningAgreementsUI() => _VantorSDKHelper?.ShowSigningAgreementsUI(InformedConsentMode);

    /// <summary>Shows the publisher's agreements for reading, signed or not.</summary>
    public void ShowAgreementsListUI() => _VantorSDKHelper?.ShowAgreementsListUI();

    /// <summary>Loads the agreements that the player hasn't signed yet.</summary>
    public void ReqeusetVantorAgreementSigningFile() => _VantorSDKHelper?.ReqeusetVantorAgreementSigningFile(InformedConsentMode);

    /// <summary>Loads the agreements that the player has signed.</summary>
    public void RequestAgreementSigned() => _VantorSDKHelper?.RequestAgreementSigned();

    public void SignAgreement(VantorAgreementSigningFile agreementSigningFile) => _VantorSDKHelper?.SignAgreement(agreementSigningFile);

    /// <summary>Withdraws the player's consent.</summary>
    public void TerminateAgreements() => _VantorSDKHelper?.TerminateAgreements();

    void IVantorSDKHelp_Callback.GetAgreementSigningFileCallback(VantorAgreementSigningFile? aFile) =>
        Post(SysMessageTypes.SMT_PLATE_GetAgreement, _unsignedAgreements, aFile);

    void IVantorSDKHelp_Callback.GetSignedAgreementCallback(TerminationInfo? aTerminationInfo, string code)
    {
        const int cannotBeShownText = 678311;
        if (aTerminationInfo == null)
        {
            Toast(Text(cannotBeShownText, code));
        }
        else
        {
            Log.Info($"signed: {aTerminationInfo.aFile.LocalizedTitle}");
        }
        Post(SysMessageTypes.SMT_PLATE_GetAgreement, _signedAgreements, aTerminationInfo);
    }

    void IVantorSDKHelp_Callback.SignAgreementCallback(bool Result) => Post(SysMessageTypes.SMT_PLATE_SignAgreementCallback, Result ? 0 : 1);

    /// <summary>Shows the agreement in the game. The SDK's list of agreements, if open, is hidden meanwhile.</summary>
    void IVantorSDKHelp_Callback.OnShowAgreement(string Url)
    {
        var canvas = UIMgr.instance.VantorSDKCanvas.Owner;
        var page = UIMgr.instance.OpenPanel<CustomWebPanel>();
        page.OpenUrl(Url);
        if (HasList())
        {
            canvas.SetActive(false);
            page.CloseEvent += _ => canvas.SetActive(HasList());
        }

        bool HasList() => canvas.GetComponentInChildren<VantorSignedAgreementsBehaviour>(includeInactive: true) != null;
    }

    void IVantorSDKHelp_Callback.OnAgreementAnswerNotSent(string code)
    {
        const int notSentText = 678312;
        Toast(Text(notSentText, code));
    }
}
