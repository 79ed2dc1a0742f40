using Vantor.SDK;
using Vantor.UI.Account;

namespace Vantor.Sys;

/// <content>What the player agrees to, and how he takes it back.</content>
public sealed partial class VantorSDKHelper
{
    private VantorAgreementSigning AgreementSigning => _Keelson.GetPreparedAgreementSigning();

    /// <summary>Asks the player, if there is something that he hasn't agreed to yet.</summary>
    /// <param name="mode">When players are asked, as the app configuration has it.</param>
    public void ShowSigningAgreementsUI(string mode)
    {
        PrepareAgreementSigningUI().InformIfMatch(mode, static (error, status) => Log.Info($"agreements: {status?.Value}, {error.GetReadableUniqueCode()}")).Forget();
    }

    /// <summary>All papers that there are, to be read.</summary>
    public void ShowAgreementsListUI()
    {
        Show().Forget();

        async Task Show() => Log.Info($"list of agreements: {(await PrepareAgreementSigningUI().ShowAssignedAgreements()).GetReadableUniqueCode()}");
    }

    /// <inheritdoc cref="ShowSigningAgreementsUI"/>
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
            TellFailure(error);
            Callback?.SignAgreementCallback(error.IsNone);
        }
    }

    /// <summary>The player takes back what he has agreed to. Once that has arrived, nothing more is sent about him.</summary>
    public void TerminateAgreements()
    {
        Terminate().Forget();

        async Task Terminate()
        {
            const int isDone = 678313;
            var error = await AgreementSigning.Termination.Terminate();
            TellFailure(error);
            if (error.IsNone)
            {
                Toast(isDone);
            }
        }
    }

    private VantorAgreementSigningUI PrepareAgreementSigningUI()
    {
        _Keelson.PrepareAgreementSigningUI(new AgreementUIBehaviour(), agreement => Callback?.OnShowAgreement(agreement.URL));
        return _Keelson.GetPreparedAgreementSigningUI();
    }

    private void TellFailure(VantorError error)
    {
        if (error.IsOccurred)
        {
            Callback?.OnAnswerLost(error.GetReadableUniqueCode());
        }
    }
}
