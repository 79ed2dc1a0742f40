using System.Text.Json.Nodes;

namespace Vantor.SDK.Tests;

/// <summary>Tests the player's consent to the publisher's agreements, against the local servers.</summary>
public sealed class AgreementTests : IDisposable
{
    private static readonly TimeSpan _moreThanADay = TimeSpan.FromSeconds(86_401);

    private readonly SignedInPlayer _player = new();

    private static VantorAgreementSigning Module => ModulesManager.ShareInstance.GetAgreementSigning(informType: "asap");

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Consent_lasts_from_signing_until_its_withdrawal()
    {
        var status = CheckStatus(VantorAgreementSigningStatusValue.ShouldRenew);
        Assert.False(Consent.IsGiven);
        Assert.Equal(["Terms of use", "What we keep", "Playing together"], status.File!.Agreements.Select(static agreement => agreement.LocalizedName));
        Assert.True(_player.Device.Finish(() => Module.Sign(status.PrepareFileToBeSigned()!)).IsNone);
        Assert.True(Consent.IsGiven);

        CheckStatus(VantorAgreementSigningStatusValue.ShouldRenewButPostponed); // for a day after signing, the service isn't asked again
        _player.Device.Pass(_moreThanADay);
        CheckStatus(VantorAgreementSigningStatusValue.Signed);
        Assert.True(Consent.IsGiven);

        var (_, signed) = _player.Device.Finish(Module.Termination.RequestAssignedAgreements);
        Assert.Equal((3, "Withdraw consent"), (signed.File.Agreements.Count, signed.Alert.LocalizedActionTerminate));
        Assert.True(_player.Device.Finish(Module.Termination.Terminate).IsNone);
        Assert.False(Consent.IsGiven);
        CheckStatus(VantorAgreementSigningStatusValue.ShouldRenew);
    }

    [Fact]
    public void Withdrawal_counts_if_the_game_restarts_before_the_answer()
    {
        Consent.IsGiven = true;
        _player.Servers.Accounts.SimulatedFault = static path => path.Contains("disagree") ? LocalServices.WebFault.Stuck : LocalServices.WebFault.None;
        var withdrawal = Module.Termination.Terminate();
        _player.Device.Finish(VantorLogin.Start); // begins another session of the same player
        _player.Servers.Accounts.SimulatedFault = null;
        Assert.True(_player.Device.Finish(() => withdrawal).IsNone);
        Assert.False(Consent.IsGiven);
    }

    [Fact]
    public void Consent_is_unchanged_if_the_service_fails()
    {
        var file = CheckStatus(VantorAgreementSigningStatusValue.ShouldRenew).File!;
        _player.Servers.Accounts.SimulatedFault = static _ => LocalServices.WebFault.Failure;
        // The last four digits are the reason: 1001 for a failed request, 5001 for an unreadable answer.
        Assert.Equal("320201-1001", _player.Device.Finish(() => Module.Sign(file)).GetReadableUniqueCode());
        _player.Servers.Accounts.SimulatedFault = static _ => LocalServices.WebFault.HalfAnswer;
        Assert.Equal("320103-5001", _player.Device.Finish(Module.Signing.InformAsap).Error.GetReadableUniqueCode());
        Assert.False(Consent.IsGiven);
    }

    /// <summary>InformAsap only makes a request if InformType is "asap", and InformKindly only if InformType is "kindly".</summary>
    [Fact]
    public void Inform_type_is_fixed_when_first_used()
    {
        Assert.NotEqual(VantorAgreementSigningStatusValue.NotNeedRequest, AskAsap(new VantorAgreementSigning { InformType = "asap" }));

        var module = new VantorAgreementSigning { InformType = "ASAP" }; // an unknown type, since names are case-sensitive
        Assert.Equal(VantorAgreementSigningStatusValue.NotNeedRequest, _player.Device.Finish(module.Signing.InformKindly).Status!.Value);
        Assert.Equal(VantorAgreementSigningStatusValue.NotNeedRequest, AskAsap(module));
        module.InformType = "asap"; // too late: Signing has already taken over the first type
        Assert.Equal(VantorAgreementSigningStatusValue.NotNeedRequest, AskAsap(module));

        VantorAgreementSigningStatusValue AskAsap(VantorAgreementSigning signing) => _player.Device.Finish(signing.Signing.InformAsap).Status!.Value;
    }

    /// <param name="missing">The member that the answer lacks; empty for a complete answer.</param>
    [Theory]
    [InlineData("", true)]
    [InlineData("policies", false)]
    [InlineData("displayLabels", false)]
    [InlineData("title", false)]
    [InlineData("typeLabel", false)]
    public void Incomplete_answer_is_refused(string missing, bool isReadable)
    {
        const string answer = """{"data":{"policies":[null,{"id":1,"title":"","type":3,"typeLabel":"C","url":""},{"id":2,"title":"","type":1,"typeLabel":"A","url":""}],"displayLabels":null}}""";
        var text = JsonNode.Parse(missing == "" ? answer : answer.Replace($"\"{missing}\"", "\"other\""))!.AsObject();
        var error = Record.Exception(() => VantorAgreementSigningFile.CreateAgreementSigningFile(text));
        Assert.Equal(isReadable, error == null);
    }

    [Fact]
    public void Agreements_are_sorted_by_type()
    {
        // The argument of PrepareFileToBeSigned lists the types that come first. The ids of the agreements are their indexes here.
        int[] types = [3, 1, 2, 1];
        var file = new VantorAgreementSigningFile("", "", "", "", [.. types.Select(static (type, index) => new VantorAgreement(index, "", type, "", true, null, 0, ""))]);
        var status = new VantorAgreementSigningStatus(VantorAgreementSigningStatusValue.ShouldRenew, file);
        Assert.Equal([0, 1, 2, 3], status.PrepareFileToBeSigned([])!.Agreements.Select(static agreement => agreement.ID));
        Assert.Equal([1, 3, 2, 0], status.PrepareFileToBeSigned([1, 2])!.Agreements.Select(static agreement => agreement.ID));
        // A type that is listed twice repeats its agreements.
        Assert.Equal([1, 3, 1, 3, 2, 0], status.PrepareFileToBeSigned([1, 1])!.Agreements.Select(static agreement => agreement.ID));
    }

    private VantorAgreementSigningStatus CheckStatus(VantorAgreementSigningStatusValue expected)
    {
        var (_, status) = _player.Device.Finish(Module.Signing.InformAsap);
        Assert.Equal(expected, status!.Value);
        return status;
    }
}
