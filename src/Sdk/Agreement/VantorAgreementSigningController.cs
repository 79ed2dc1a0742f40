namespace Vantor.SDK;

/// <summary>Whether the player has something to sign.</summary>
public sealed class VantorAgreementSigningController
{
    private readonly string _informType;
    private readonly AgreementSigningService _service;

    /// <param name="informType">When the game asks its players.</param>
    internal VantorAgreementSigningController(string informType, AgreementSigningService service) => (_informType, _service) = (informType, service);

    public Task<(VantorError Error, VantorAgreementSigningStatus? Status)> InformAsap() => InformIfMatch("asap");

    public Task<(VantorError Error, VantorAgreementSigningStatus? Status)> InformKindly() => InformIfMatch("kindly");

    /// <summary>For a game that asks at this time. For a day after signing nobody is asked.</summary>
    /// <returns>Who has nothing to sign may get an error, too: it says why.</returns>
    public async Task<(VantorError Error, VantorAgreementSigningStatus? Status)> InformIfMatch(string inform) =>
        IsMatch(inform) ? await RequestStatus() : (VantorError.NoneError, new(VantorAgreementSigningStatusValue.NotNeedRequest));

    /// <summary>By exactly this name.</summary>
    public bool IsMatch(string inform) => inform == _informType;

    private async Task<(VantorError Error, VantorAgreementSigningStatus? Status)> RequestStatus()
    {
        UniformLogger.Info(nameof(VantorAgreementSigningController), $"expire time:{Consent.LastSigning}");
        if (DateTimeHelper.GetNowTimeStamp() - Consent.LastSigning <= DateTimeHelper.SecondsADay)
        {
            return (VantorError.NoneError, new(VantorAgreementSigningStatusValue.ShouldRenewButPostponed));
        }
        var session = VantorSession.currentSession;
        var (error, status) = await _service.RequestStatus(AccountDefaultCompactProxy.GetAccessKey);
        if (status?.Value == VantorAgreementSigningStatusValue.Signed)
        {
            Consent.Remember(session, hasAgreed: true);
        }
        else if (status != null && session == VantorSession.currentSession)
        {
            Consent.IsGiven = false; // who was never asked has agreed to nothing
        }
        return (error, status);
    }
}
