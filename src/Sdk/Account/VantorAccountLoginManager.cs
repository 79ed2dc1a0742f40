namespace Vantor.SDK;

/// <summary>Signing in with the maker's passport account: the game shows the page for it.</summary>
public static class VantorAccountLoginManager
{
    /// <summary>The player has closed the page.</summary>
    public const string Cancelled = "114103";

    public static async Task<(VantorError Error, VantorThirdPartyAuthorizationProfile? Profile)> Login()
    {
        const string noToken = "114101";
        var token = await VantorConfigurationManager.Configuration.Game.AskForPassport();
        switch (token)
        {
            case null:
                return (new(Cancelled, "", new(Cancelled)), null);
            case "":
                UniformLogger.Error(nameof(VantorAccountLoginManager), "数据异常！");
                return (new(noToken, "", new(noToken)), null);
            default:
                return (VantorError.NoneError, new(VantorLoginType.VantorAccount, token));
        }
    }
}
