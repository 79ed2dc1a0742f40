namespace Vantor.SDK;

/// <summary>Signs agreements for the player, and lists them. <see cref="Signing"/> knows what there is to sign, <see cref="Termination"/> takes it back.</summary>
public sealed class VantorAgreementSigning : AbstractBaseModule
{
    private readonly AgreementSigningService _service = new();
    private VantorAgreementSigningController? _signing;
    private VantorAgreementTerminationController? _termination;

    /// <summary>The first answer, empty if that was an error; null before it.</summary>
    private List<VantorAgreement>? _assigned;

    /// <summary>When the game asks its players, as the app configuration says: "asap", or "kindly". What comes after <see cref="Signing"/> is first asked for changes nothing.</summary>
    public string InformType { get; set; } = "";

    public VantorAgreementSigningController Signing => _signing ??= new(InformType, _service);

    public VantorAgreementTerminationController Termination => _termination ??= new(_service);

    /// <summary>The player agrees to all that the file holds.</summary>
    public async Task<VantorError> Sign(VantorAgreementSigningFile file)
    {
        var session = VantorSession.currentSession;
        var error = await _service.Sign(AccountDefaultCompactProxy.GetAccessKey, file.Agreements);
        if (error.IsNone)
        {
            Consent.Remember(session, hasAgreed: true);
        }
        return error;
    }

    /// <summary>The agreements that a settings page may show. Asked for once, if the first answer had some.</summary>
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
