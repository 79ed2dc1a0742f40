using Vantor.SDK;
using Vantor.UI.Account;

namespace Vantor.Sys;

/// <summary>What the player agrees to, and how he takes it back.</summary>
public sealed partial class VantorSDK_Interface
{
    private const int _isUnsigned = 0;
    private const int _isSigned = 1;

    private VantorAgreementSigning AgreementSigning => _Keelson!.GetPreparedAgreementSigning();

    /// <summary>Asks the player, if there is something that he hasn't agreed to yet.</summary>
    public void ShowSigningAgreementsUI()
    {
        var keelson = _Keelson!;
        keelson.PrepareAgreementSigningUI(new AgreementUIBehaviour(), static agreement => UIMgr.instance.OpenPanel<CustomWebPanel>().OpenUrl(agreement.URL));
        keelson.GetPreparedAgreementSigningUI().InformIfMatch(keelson.GeInformType(), static (error, status) => Log.Info($"agreements: {status?.Value}, {error.GetReadableUniqueCode()}")).Forget();
    }

    /// <summary>For the settings: what the player has signed, or could sign.</summary>
    public void ShowAgreementsListUI()
    {
        if (Consent.IsGiven)
        {
            RequestAgreementSigned();
            return;
        }
        ReqeusetVantorAgreementSigningFile();
    }

    /// <summary>Who has nothing to sign has done so on another device, or hears why he can't.</summary>
    public void ReqeusetVantorAgreementSigningFile()
    {
        Request().Forget();

        async Task Request()
        {
            if (await RequestFile() is { } file)
            {
                Post(SysMessageTypes.SMT_PLATE_GetAgreement, _isUnsigned, file);
                return;
            }
            RequestAgreementSigned();
        }
    }

    public void RequestAgreementSigned()
    {
        Request().Forget();

        async Task Request()
        {
            const int notReached = 678311;
            var (error, signed) = await AgreementSigning.Termination.RequestAssignedAgreements();
            if (error.IsOccurred)
            {
                MessagePanelMgr.GetInstance().ShowMessage(Text(notReached, error.GetReadableUniqueCode()));
                return;
            }
            Post(SysMessageTypes.SMT_PLATE_GetAgreement, _isSigned, new TerminationInfo(signed.File, signed.Alert));
        }
    }

    public void SignAgreement(VantorAgreementSigningFile agreementSigningFile)
    {
        Sign().Forget();

        async Task Sign()
        {
            var error = await AgreementSigning.Sign(agreementSigningFile);
            TellFailure(error);
            Post(SysMessageTypes.SMT_PLATE_SignAgreementCallback, error.IsNone ? 0 : 1);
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

    private async Task<VantorAgreementSigningFile?> RequestFile()
    {
        var keelson = _Keelson!;
        var (error, status) = await AgreementSigning.Signing.InformIfMatch(keelson.GeInformType());
        if (error.IsOccurred)
        {
            Log.Info($"agreements: {error.GetReadableUniqueCode()}");
        }
        return keelson == _Keelson ? status?.PrepareFileToBeSigned() : null;
    }

    private static void TellFailure(VantorError error)
    {
        const int notArrived = 678312;
        if (error.IsOccurred)
        {
            MessagePanelMgr.GetInstance().ShowMessage(Text(notArrived, error.GetReadableUniqueCode()));
        }
    }
}
