namespace Vantor.SDK;

/// <summary>Signs the player in with Apple, on devices that support it.</summary>
public static class VantorAppleLoginManager
{
    /// <summary>Asks the player to sign in with Apple. Returns null and an error if the player cancels or the device can't do that.</summary>
    public static async Task<(VantorError Error, VantorThirdPartyAuthorizationProfile? Profile)> Login()
    {
        const string noAnswerCode = "114201";
        UniformLogger.Info("VantorAppleLoginManagerHelper", $"gameid:{VantorConfigurationManager.Configuration.GameId}");
        var account = await VantorConfigurationManager.Configuration.Game.AskForApple();
        if (account != null)
        {
            return (VantorError.NoneError, account);
        }
        UniformLogger.Error(nameof(VantorAppleLoginManager), "数据异常！"); // "Invalid data"; perhaps the player has only cancelled
        return (new(noAnswerCode, "", new(noAnswerCode)), null);
    }
}
