namespace Vantor.SDK;

/// <summary>Signs and lists agreements. <see cref="Signing"/> finds what there is to sign; <see cref="Termination"/> withdraws the consent.</summary>
public sealed class VantorAgreementSigning : AbstractBaseModule
{
    private readonly AgreementSigningService _service = new();
    private VantorAgreementSigningController? _signing;
    private VantorAgreementTerminationController? _termination;

    /// <summary>The agreements for the settings page in the first answer of the service; null before this answer, empty after an error.</summary>
    private List<VantorAgreement>? _firstAnswer;

    /// <summary>
    /// Which method of <see cref="Signing"/> works: "asap" for InformAsap, "kindly" for InformKindly. Set this value before you use
    /// <see cref="Signing"/>.
    /// </summary>
    public string InformType { get; set; } = "";

    /// <summary>The part that finds out whether the player has agreements to sign.</summary>
    public VantorAgreementSigningController Signing => _signing ??= new(InformType, _service);

    /// <summary>The part that lists the signed agreements, and withdraws the player's consent.</summary>
    public VantorAgreementTerminationController Termination => _termination ??= new(_service);

    /// <summary>Signs agreements for the player: tells the service, and saves the consent.</summary>
    /// <param name="file">The agreements that the player has seen, with the texts of the dialog that has shown them.</param>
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

    /// <summary>Requests the agreements for the settings page, whether signed or not. Later calls return the first list again, unless it was empty.</summary>
    public async Task<(VantorError Error, List<VantorAgreement>? Agreements)> RequestAssignedAgreements()
    {
        if (_firstAnswer is { Count: > 0 })
        {
            return (VantorError.NoneError, _firstAnswer);
        }
        var (error, agreements) = await _service.RequestAssignedAgreementsForSetting();
        _firstAnswer ??= agreements ?? [];
        return (error, agreements);
    }
}
