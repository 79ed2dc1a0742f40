namespace Vantor.SDK;

/// <param name="File">What has to be signed, or null.</param>
public sealed record VantorAgreementSigningStatus(VantorAgreementSigningStatusValue Value, VantorAgreementSigningFile? File = null)
{
    /// <param name="agreementOrderInType">Kinds of agreements, those that come first. The others keep their order behind them.</param>
    public VantorAgreementSigningFile? PrepareFileToBeSigned(IReadOnlyList<int>? agreementOrderInType = null) =>
        File == null || agreementOrderInType is not { Count: > 0 } order
            ? File
            : File with { Agreements = [.. File.Agreements.OrderBy(agreement => order.Contains(agreement.Type) ? order.Index().First(type => type.Item == agreement.Type).Index : order.Count)] };
}
