namespace Vantor.SDK;

/// <summary>Lists the agreements that the player has signed, and withdraws the consent to them.</summary>
public sealed class VantorAgreementTerminationController
{
    private readonly AgreementSigningService _service;

    internal VantorAgreementTerminationController(AgreementSigningService service) => _service = service;

    /// <summary>Requests the signed agreements, and the texts of the dialog in which the player confirms a withdrawal.</summary>
    public Task<(VantorError Error, (VantorAgreementSigningFile File, VantorAgreementTerminationAlert Alert) Signed)> RequestAssignedAgreements() =>
        _service.RequestAssignedAgreementsForSigned();

    /// <summary>Withdraws the player's consent to the agreements.</summary>
    public async Task<VantorError> Terminate()
    {
        var session = VantorSession.currentSession;
        var error = await _service.Terminate(AccountDefaultCompactProxy.GetAccessKey);
        if (error.IsNone)
        {
            // "Expire time" is the time at which the player agreed.
            UniformLogger.Info(nameof(VantorAgreementTerminationController), "clear expire time");
            Consent.Withdraw(session);
        }
        return error;
    }
}
