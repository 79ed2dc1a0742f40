namespace Vantor.SDK;

/// <summary>Signing in with Apple, on devices that have it.</summary>
public static class VantorAppleLoginManager
{
    public static async Task<(VantorError Error, VantorThirdPartyAuthorizationProfile? Proof)> Login()
    {
        const string noAnswer = "114201";
        var account = await VantorConfigurationManager.Configuration.Game.AskForApple();
        return account == null ? (new(noAnswer, "", new(noAnswer)), null) : (VantorError.NoneError, account);
    }
}
