using Vantor.SDK;
using Vantor.UI.Account;

namespace Vantor.Sys;

/// <content>The player's consent to the publisher's agreements, and its withdrawal. Keelson is the entry point of the account SDK.</content>
public sealed partial class VantorSDKHelper
{
    /// <summary>The part of the account SDK that loads, signs and withdraws agreements.</summary>
    private VantorAgreementSigning AgreementSigning => _Keelson.GetPreparedAgreementSigning();

    /// <summary>Asks the player to sign agreements, if there are unsigned ones.</summary>
    /// <param name="mode">The mode for asking players to sign agreements: "asap" or "kindly". The modes have the same effect.</param>
    public void ShowSigningAgreementsUI(string mode)
    {
        PrepareAgreementSigningUI().InformIfMatch(mode, static (error, status) => Log.Info($"agreements: {status?.Value}, {error.GetReadableUniqueCode()}")).Forget();
    }

    /// <summary>Shows all agreements of the publisher for reading, signed or not.</summary>
    public void ShowAgreementsListUI()
    {
        Show().Forget();

        async Task Show() => Log.Info($"list of agreements: {(await PrepareAgreementSigningUI().ShowAssignedAgreements()).GetReadableUniqueCode()}");
    }

    /// <summary>Loads the agreements that the player hasn't signed yet, and passes them to the callback.</summary>
    /// <param name="mode">The mode for asking players to sign agreements: "asap" or "kindly". The modes have the same effect.</param>
    public void ReqeusetVantorAgreementSigningFile(string mode)
    {
        Request().Forget();

        async Task Request()
        {
            var signing = AgreementSigning.Signing;
            var (error, status) = await (mode.ToUpperInvariant() == "ASAP" ? signing.InformAsap() : signing.InformKindly());
            if (error.IsOccurred)
            {
                Log.Info($"agreements: {error.GetReadableUniqueCode()}");
            }
            Callback?.GetAgreementSigningFileCallback(status?.PrepareFileToBeSigned());
        }
    }

    /// <summary>Loads the agreements that the player has signed, and the warning to show before they are withdrawn.</summary>
    public void RequestAgreementSigned()
    {
        Request().Forget();

        async Task Request()
        {
            var (error, signed) = await AgreementSigning.Termination.RequestAssignedAgreements();
            Callback?.GetSignedAgreementCallback(error.IsNone ? new(signed.File, signed.Alert) : null, error.GetReadableUniqueCode());
        }
    }

    public void SignAgreement(VantorAgreementSigningFile agreementSigningFile)
    {
        Sign().Forget();

        async Task Sign()
        {
            var error = await AgreementSigning.Sign(agreementSigningFile);
            ReportFailure(error);
            Callback?.SignAgreementCallback(error.IsNone);
        }
    }

    /// <summary>Withdraws the player's consent. After that, the game sends only the data that the login needs.</summary>
    public void TerminateAgreements()
    {
        Terminate().Forget();

        async Task Terminate()
        {
            const int consentWithdrawnText = 678313;
            var error = await AgreementSigning.Termination.Terminate();
            ReportFailure(error);
            if (error.IsNone)
            {
                Toast(consentWithdrawnText);
            }
        }
    }

    private VantorAgreementSigningUI PrepareAgreementSigningUI()
    {
        _Keelson.PrepareAgreementSigningUI(new AgreementUIBehaviour(), agreement => Callback?.OnShowAgreement(agreement.URL));
        return _Keelson.GetPreparedAgreementSigningUI();
    }

    private void ReportFailure(VantorError error)
    {
        if (error.IsOccurred)
        {
            Callback?.OnAgreementAnswerNotSent(error.GetReadableUniqueCode());
        }
    }
}
