namespace Vantor.SDK;

/// <summary>What the player has signed, and how he takes it back.</summary>
public sealed class VantorAgreementTerminationController
{
    private readonly AgreementSigningService _service;

    internal VantorAgreementTerminationController(AgreementSigningService service) => _service = service;

    /// <summary>With the words by which he is asked whether he takes it back.</summary>
    public Task<(VantorError Error, (VantorAgreementSigningFile File, VantorAgreementTerminationAlert Alert) Signed)> RequestAssignedAgreements() =>
        _service.RequestAssignedAgreementsForSigned();

    /// <summary>He will be asked again.</summary>
    public async Task<VantorError> Terminate()
    {
        var session = VantorSession.currentSession;
        var error = await _service.Terminate(AccountDefaultCompactProxy.GetAccessKey);
        if (error.IsNone)
        {
            UniformLogger.Info(nameof(VantorAgreementTerminationController), "clear expire time");
            Consent.TakeBack(session);
        }
        return error;
    }
}
