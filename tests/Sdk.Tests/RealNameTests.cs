using System.Text.Json.Nodes;

namespace Vantor.SDK.Tests;

/// <summary>Tests the check of the player's real name, which some countries require. Texts such as "290102-4000" are the SDK's error codes.</summary>
public sealed class RealNameTests : IDisposable
{
    private readonly SignedInPlayer _player = new();

    public RealNameTests() => _player.Servers.Accounts.RealName =
        JsonNode.Parse("""{ "state": 1, "is_adult": 0, "juveniles_level": 2, "name": "Ann Lee", "idcard": "1234", "extra": { "today_is_legal_holiday": 1 } }""")!;

    private static VantorRealNameVerification Module => ModulesManager.ShareInstance.Get<VantorRealNameVerification>();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Panel_is_opened_with_a_token()
    {
        var phone = new TestPhone();
        _player.Device.Phone = phone;
        _player.Device.Finish(Module.ShowPanel);
        Assert.Equal(["real name panel, with a token"], phone.Calls);
    }

    [Fact]
    public void Result_is_saved_without_the_players_name()
    {
        var saved = new VantorRealNameVerificationResult(VantorRealNameVerificationState.Authorized, IsMinor: true, VantorJuvenilesLevel.Level2, IsLegalHoliday: true);
        var complete = saved with { Name = "Ann Lee", IDCard = "1234" };
        Assert.Equal((VantorError.NoneError, complete), _player.Device.Finish(Module.RequestState));

        _player.Servers.Accounts.SimulatedFault = static _ => LocalServices.WebFault.Failure;
        // These codes say that the service couldn't be reached. A failure with status 500 counts as that, too.
        var failure = _player.Device.Finish(Module.RequestState).Error;
        Assert.Equal(("290102-4000", "32"), (failure.GetReadableUniqueCode(), failure.Situation));

        _player.Servers.Accounts.SimulatedFault = static _ => LocalServices.WebFault.HtmlPage;
        var (error, cached) = _player.Device.Finish(Module.RequestState);
        Assert.Equal("290103-301", error.GetReadableUniqueCode()); // a web page instead of the expected answer
        Assert.InRange(cached!.BackupsTimeStamp, DateTimeHelper.GetNowTimeStamp() - 60, DateTimeHelper.GetNowTimeStamp());
        Assert.Equal(saved, cached with { BackupsTimeStamp = 0 });
        AssertNameIsNotSaved();
    }

    [Fact]
    public void Profile_contains_the_last_known_result()
    {
        VantorConfigurationManager.Configuration.InMainlandChina = true; // elsewhere, players don't verify their real names
        var account = ModulesManager.ShareInstance.Get<VantorAccountManagementGuideline>();
        Assert.Equal(VantorRealNameVerificationState.Authorized, _player.Device.Finish(account.LoadUser).Profile!.RealNameVerificationState);

        _player.Servers.Accounts.SimulatedFault = static _ => LocalServices.WebFault.HtmlPage;
        Assert.True(_player.Device.Finish(account.LoadUser).Error.IsNone); // uses the saved result
        LocalStorage.WriteString($"vantor.sdk.real.name.verification.cache.{VantorConfigurationManager.Configuration.GameId}_{_player.Account}", "{"); // damages it
        Assert.Equal("290103-301", _player.Device.Finish(account.LoadUser).Error.GetReadableUniqueCode());
        AssertNameIsNotSaved();
    }

    /// <summary>Checks that neither a file nor the log contains the player's name.</summary>
    private void AssertNameIsNotSaved()
    {
        Settings.Flush();
        VantorSession.Flush();
        Assert.DoesNotContain("Ann Lee", string.Concat(Directory.GetFiles(_player.Device.Folder, "*", SearchOption.AllDirectories).Select(File.ReadAllText).Concat(_player.Device.Logged)));
    }
}
