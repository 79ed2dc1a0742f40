namespace Vantor.SDK.Tests;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class LoginTests
{
    [Fact]
    public void Player_can_retry_a_failed_login_or_quit()
    {
        var sdk = new Keelson(VantorConfigurationManager.Configuration.Game); // the game's entry point to the SDK
        var asked = new List<string>();
        Gateway.Answers["/ums/member/guest"] = (500, "");
        var (error, _) = _device.Finish(sdk.QuickLogin);
        _device.Answer = question =>
        {
            asked.Add(question);
            return asked.Count < 3; // tries again twice, then quits
        };

        Assert.Null(_device.Finish(() => sdk.ShowQuickLoginFailPanel(new(VantorLogin.Expired)))); // an expired login can't be tried again, so the player isn't asked
        Assert.Null(_device.Finish(() => sdk.ShowQuickLoginFailPanel(error)));
        Assert.Equal((3, true), (asked.Count, App.IsQuitting));
        // 110902 means that no account was created, and 4000 that the service couldn't be reached, which includes status 500.
        Assert.EndsWith("\nError Code:110902-4000", asked[0]);

        PrepareNewAccount("100001");
        _device.Answer = static _ => true;
        Assert.Equal("100001", _device.Finish(() => sdk.ShowQuickLoginFailPanel(error))!.VantorID);
    }
}
