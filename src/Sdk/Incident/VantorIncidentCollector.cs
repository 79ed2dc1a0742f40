namespace Vantor.SDK;

/// <summary>Sends reports about problems to the publisher, if the player has consented.</summary>
public sealed class VantorIncidentCollector : AbstractBaseModule
{
    private readonly IncidentService _service = new();

    /// <summary>Sends a report to the publisher. Returns an error if the player hasn't consented.</summary>
    public async Task<VantorError> SaveIncident(VantorIncident incident)
    {
        const string notAgreedCode = "220105";
        return Consent.IsGiven ? await _service.Collect(incident) : new(notAgreedCode, ErrorSituation.RefusedOrOther);
    }
}
