namespace Vantor.SDK;

/// <summary>What the player has to agree to, has agreed to, and can take back.</summary>
/// <param name="informType">When the game asks its players: "asap", or "kindly". The app configuration says which.</param>
public sealed class VantorAgreementSigning(string informType) : AbstractBaseModule
{
    private readonly AgreementSigningService _service = new();
    private List<VantorAgreement> _forSetting = [];

    private static string AccessKey => AccountDefaultCompactProxy.GetAccessKey;

    /// <summary>When the account has last signed, or was known to have done so.</summary>
    private static long LastSigning
    {
        get => LocalStorage.ReadLong(Key);
        set => LocalStorage.WriteLong(Key, value);
    }

    private static string Key => $"vantor.sdk.agreement.last.signing.timestamp._{Configuration.GameId}_{AccountDefaultCompactProxy.GetVantorId}";

    public Task<(VantorError Error, VantorAgreementSigningStatus? Status)> InformAsap() => InformIfMatch("asap");

    public Task<(VantorError Error, VantorAgreementSigningStatus? Status)> InformKindly() => InformIfMatch("kindly");

    /// <summary>Whether there is something to sign, for a game that asks at this time. For a day after signing nobody is asked.</summary>
    public async Task<(VantorError Error, VantorAgreementSigningStatus? Status)> InformIfMatch(string inform)
    {
        if (inform != informType)
        {
            return (VantorError.NoneError, new(VantorAgreementSigningStatusValue.NotNeedRequest));
        }
        if (DateTimeHelper.GetNowTimeStamp() - LastSigning <= DateTimeHelper.SecondsADay)
        {
            return (VantorError.NoneError, new(VantorAgreementSigningStatusValue.ShouldRenewButPostponed));
        }
        var session = VantorSession.currentSession;
        var (error, status) = await _service.RequestStatus(AccessKey);
        if (status != null && session == VantorSession.currentSession)
        {
            Consent.IsGiven = status.Value == VantorAgreementSigningStatusValue.Signed; // who was never asked has agreed to nothing
            LastSigning = Consent.IsGiven ? DateTimeHelper.GetNowTimeStamp() : LastSigning;
        }
        return (error, status);
    }

    /// <summary>The player agrees to all that the file holds.</summary>
    public async Task<VantorError> Sign(VantorAgreementSigningFile file)
    {
        var session = VantorSession.currentSession;
        var error = await _service.Sign(AccessKey, file.Agreements);
        Remember(session, error, hasAgreed: true);
        return error;
    }

    /// <summary>The agreements that a settings page may show. Asked for once.</summary>
    public async Task<(VantorError Error, List<VantorAgreement>? Agreements)> RequestAssignedAgreements()
    {
        if (_forSetting.Count > 0)
        {
            return (VantorError.NoneError, _forSetting);
        }
        var (error, agreements) = await _service.RequestAssignedAgreementsForSetting();
        _forSetting = agreements ?? [];
        return (error, agreements);
    }

    /// <summary>What the player has signed, and the words with which he is asked whether he takes it back.</summary>
    public Task<(VantorError Error, (VantorAgreementSigningFile File, VantorAgreementTerminationAlert Alert) Signed)> RequestSignedAgreements() =>
        _service.RequestAssignedAgreementsForSigned();

    /// <summary>The player takes his consent back. He will be asked again.</summary>
    public async Task<VantorError> Terminate()
    {
        var session = VantorSession.currentSession;
        var error = await _service.Terminate(AccessKey);
        Remember(session, error, hasAgreed: false);
        return error;
    }

    /// <summary>Another player may have signed in before the answer came.</summary>
    private static void Remember(VantorSession? session, VantorError error, bool hasAgreed)
    {
        if (error.IsNone && session == VantorSession.currentSession)
        {
            LastSigning = hasAgreed ? DateTimeHelper.GetNowTimeStamp() : 0;
            Consent.IsGiven = hasAgreed;
        }
    }
}
