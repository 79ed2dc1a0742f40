namespace Vantor.SDK;

/// <param name="File">What has to be signed, or null.</param>
public sealed record VantorAgreementSigningStatus(VantorAgreementSigningStatusValue Value, VantorAgreementSigningFile? File = null)
{
    /// <param name="agreementOrderInType">Kinds of agreements, those that come first.</param>
    public VantorAgreementSigningFile? PrepareFileToBeSigned(IReadOnlyList<int>? agreementOrderInType = null)
    {
        if (File is { Agreements.Count: > 0 } && agreementOrderInType is { Count: > 0 })
        {
            UniformLogger.Info(nameof(VantorAgreementSigningStatus), $"agreements size:{File.Agreements.Count}");
            File.Agreements = SortAgreements(agreementOrderInType, File.Agreements);
        }
        return File;
    }

    /// <summary>One kind after the other, also one that stands there twice. The others keep their order behind them.</summary>
    private static List<VantorAgreement> SortAgreements(IReadOnlyList<int> agreementOrderInType, IReadOnlyList<VantorAgreement> agreements) =>
    [
        .. agreementOrderInType.SelectMany(type => agreements.Where(agreement => agreement.Type == type)),
        .. agreements.Where(agreement => !agreementOrderInType.Contains(agreement.Type)),
    ];
}
