namespace Vantor.SDK;

/// <summary>Whether the player has agreements to sign now, and which.</summary>
/// <param name="File">The agreements to sign; null if there are none.</param>
public sealed record VantorAgreementSigningStatus(VantorAgreementSigningStatusValue Value, VantorAgreementSigningFile? File = null)
{
    /// <summary>Returns the agreements to sign, in the order in which they are shown; null if there are none.</summary>
    /// <param name="agreementOrderInType">Types of agreements to list first, in this order.</param>
    public VantorAgreementSigningFile? PrepareFileToBeSigned(IReadOnlyList<int>? agreementOrderInType = null)
    {
        if (File is { Agreements.Count: > 0 } && agreementOrderInType is { Count: > 0 })
        {
            UniformLogger.Info(nameof(VantorAgreementSigningStatus), $"agreements size:{File.Agreements.Count}");
            File.Agreements = SortAgreements(agreementOrderInType, File.Agreements);
        }
        return File;
    }

    /// <summary>Puts agreements of the listed types first, in the order of the list.</summary>
    private static List<VantorAgreement> SortAgreements(IReadOnlyList<int> agreementOrderInType, IReadOnlyList<VantorAgreement> agreements) =>
    [
        .. agreementOrderInType.SelectMany(type => agreements.Where(agreement => agreement.Type == type)),
        .. agreements.Where(agreement => !agreementOrderInType.Contains(agreement.Type)),
    ];
}
