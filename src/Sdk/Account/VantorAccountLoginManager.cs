namespace Vantor.SDK;

/// <summary>Signing in with the maker's passport account: the game shows the page for it.</summary>
public static class VantorAccountLoginManager
{
    /// <summary>The player has closed the page.</summary>
    public const string Cancelled = "114103";

    public static async Task<(VantorError Error, VantorThirdPartyAuthorizationProfile? Proof)> Login()
    {
        var token = await VantorConfigurationManager.Configuration.Game.AskForPassport();
        return string.IsNullOrEmpty(token) ? (new(Cancelled, "", new(Cancelled)), null) : (VantorError.NoneError, new(VantorLoginType.VantorAccount, token));
    }
}
