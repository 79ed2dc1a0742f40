namespace Vantor.SDK;

/// <summary>Signs and lists agreements. <see cref="Signing"/> finds what there is to sign; <see cref="Termination"/> withdraws the consent.</summary>
public sealed class VantorAgreementSigning : AbstractBaseModule
{
    private readonly AgreementSigningService _service = new();
    private VantorAgreementSigningController? _signing;
    private VantorAgreementTerminationController? _termination;

    /// <summary>The agreements in the first response; empty if it was an error, null until it has arrived.</summary>
    private List<VantorAgreement>? _assigned;

    /// <summary>
    /// The mode in which the game asks for consent, "asap" or "kindly", from the app configuration. Requests in the
    /// other mode do nothing; there is no further difference. Set the value before using <see cref="Signing"/>.
    /// </summary>
    public string InformType { get; set; } = "";

    public VantorAgreementSigningController Signing => _signing ??= new(InformType, _service);

    public VantorAgreementTerminationController Termination => _termination ??= new(_service);

    /// <summary>Signs all agreements in the file for the player.</summary>
    public async Task<VantorError> Sign(VantorAgreementSigningFile file)
    {
        var session = VantorSession.currentSession;
        var error = await _service.Sign(AccountDefaultCompactProxy.GetAccessKey, file.Agreements);
        if (error.IsNone)
        {
            Consent.SaveDecision(session, hasAgreed: true);
        }
        return error;
    }

    /// <summary>Requests the agreements for the settings page. They are cached if the first response contains any.</summary>
    public async Task<(VantorError Error, List<VantorAgreement>? Agreements)> RequestAssignedAgreements()
    {
        if (_assigned is { Count: > 0 })
        {
            return (VantorError.NoneError, _assigned);
        }
        var (error, agreements) = await _service.RequestAssignedAgreementsForSetting();
        _assigned ??= agreements ?? [];
        return (error, agreements);
    }
}
