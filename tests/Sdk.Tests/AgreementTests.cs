namespace Vantor.SDK.Tests;

public sealed class AgreementTests : IDisposable
{
    private static readonly TimeSpan _aDay = TimeSpan.FromSeconds(86_401);

    private readonly SignedInPlayer _player = new();

    private static VantorAgreementSigning Module => ModulesManager.ShareInstance.GetAgreementSigning("asap");

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Consent_lasts_from_signing_until_it_is_taken_back()
    {
        var status = Ask(VantorAgreementSigningStatusValue.ShouldRenew);
        Assert.False(Consent.IsGiven);
        Assert.Equal(["Terms of use", "What we keep", "Playing together"], status.File!.Agreements.Select(static paper => paper.LocalizedName));
        Assert.True(_player.Device.Finish(() => Module.Sign(status.PrepareFileToBeSigned()!)).IsNone);
        Assert.True(Consent.IsGiven);

        Ask(VantorAgreementSigningStatusValue.ShouldRenewButPostponed);
        _player.Device.Pass(_aDay);
        Ask(VantorAgreementSigningStatusValue.Signed);
        Assert.True(Consent.IsGiven);

        var (_, signed) = _player.Device.Finish(Module.RequestSignedAgreements);
        Assert.Equal((3, "Take it back"), (signed.File.Agreements.Count, signed.Alert.LocalizedActionTerminate));
        Assert.True(_player.Device.Finish(Module.Terminate).IsNone);
        Assert.False(Consent.IsGiven);
        Ask(VantorAgreementSigningStatusValue.ShouldRenew);
    }

    [Fact]
    public void A_service_that_fails_changes_nothing()
    {
        var file = Ask(VantorAgreementSigningStatusValue.ShouldRenew).File!;
        _player.Servers.Accounts.Trouble = static _ => LocalServices.WebTrouble.Failure;
        Assert.Equal("320201-1001", _player.Device.Finish(() => Module.Sign(file)).GetReadableUniqueCode());
        _player.Servers.Accounts.Trouble = static _ => LocalServices.WebTrouble.Half;
        Assert.Equal("320103-5001", _player.Device.Finish(Module.InformAsap).Error.GetReadableUniqueCode());
        Assert.False(Consent.IsGiven);
    }

    private VantorAgreementSigningStatus Ask(VantorAgreementSigningStatusValue expected)
    {
        var (_, status) = _player.Device.Finish(Module.InformAsap);
        Assert.Equal(expected, status!.Value);
        return status;
    }
}
