namespace Vantor.SDK;

/// <summary>Finds out whether the player has agreements to sign.</summary>
public sealed class VantorAgreementSigningController
{
    private readonly string _informType;
    private readonly AgreementSigningService _service;

    /// <param name="informType">
    /// The mode for asking players to sign agreements: "asap" or "kindly". <see cref="InformIfMatch"/> asks the service only if it is called with this
    /// mode.
    /// </param>
    internal VantorAgreementSigningController(string informType, AgreementSigningService service) => (_informType, _service) = (informType, service);

    /// <summary>Checks for agreements to sign, if the game asks for consent in the mode "asap". See <see cref="InformIfMatch"/>.</summary>
    public Task<(VantorError Error, VantorAgreementSigningStatus? Status)> InformAsap() => InformIfMatch("asap");

    /// <summary>Checks for agreements to sign, if the game asks for consent in the mode "kindly". See <see cref="InformIfMatch"/>.</summary>
    public Task<(VantorError Error, VantorAgreementSigningStatus? Status)> InformKindly() => InformIfMatch("kindly");

    /// <summary>
    /// Asks the service whether the player has agreements to sign. Doesn't ask if <see cref="IsMatch"/> is false, or if the player signed less than a
    /// day ago. The status is null if the request failed. If there is a status, ignore the error.
    /// </summary>
    /// <param name="inform">"asap" or "kindly".</param>
    public async Task<(VantorError Error, VantorAgreementSigningStatus? Status)> InformIfMatch(string inform) =>
        IsMatch(inform) ? await RequestStatus() : (VantorError.NoneError, new(VantorAgreementSigningStatusValue.NotNeedRequest));

    /// <summary>Whether this is the mode in which the game asks for consent, "asap" or "kindly".</summary>
    public bool IsMatch(string inform) => inform == _informType;

    private async Task<(VantorError Error, VantorAgreementSigningStatus? Status)> RequestStatus()
    {
        UniformLogger.Info(nameof(VantorAgreementSigningController), $"expire time:{Consent.ConsentTime}"); // the check is skipped until a day after this time
        if (DateTimeHelper.GetNowTimeStamp() - Consent.ConsentTime <= DateTimeHelper.SecondsADay)
        {
            return (VantorError.NoneError, new(VantorAgreementSigningStatusValue.ShouldRenewButPostponed)); // there is nothing to sign for now
        }
        var session = VantorSession.currentSession;
        var (error, status) = await _service.RequestStatus(AccountDefaultCompactProxy.GetAccessKey);
        if (status?.Value == VantorAgreementSigningStatusValue.Signed)
        {
            Consent.SaveDecision(session, hasAgreed: true);
        }
        else if (status != null && session == VantorSession.currentSession)
        {
            Consent.IsGiven = false; // without a signature there is no consent
        }
        return (error, status);
    }
}
