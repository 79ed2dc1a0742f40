namespace Vantor.SDK;

/// <summary>Signing in with the maker's passport account: the game shows the page for it.</summary>
internal static class VantorAccountLoginManager
{
    public static async Task<(VantorError Error, VantorThirdPartyAuthorizationProfile? Proof)> Login()
    {
        const string cancelled = "114103";
        var token = await VantorConfiguration.Current.Game.AskForPassport();
        return string.IsNullOrEmpty(token) ? (new(cancelled, "", new(cancelled)), null) : (VantorError.NoneError, new(VantorLoginType.VantorAccount, token));
    }
}
