namespace Vantor.SDK;

/// <summary>
/// Signs the player in with a passport account, which is an account of the publisher. On devices without a sign-in page for such accounts, the game only
/// asks for the account's name.
/// </summary>
public static class VantorAccountLoginManager
{
    /// <summary>Error code: the sign-in was cancelled, by the player or by a new sign-in.</summary>
    public const string Cancelled = "114103";

    /// <summary>Error code: the sign-in has returned no token, or has failed for an unknown reason.</summary>
    internal const string NoToken = "114101";

    private const string _tag = "VantorPassportLoginManager";

    /// <param name="requestCode">Purpose of the sign-in: one of the request codes in <see cref="VantorAccountLoginManagerHelper"/>.</param>
    /// <param name="isForAudting">Whether the player is a reviewer of an app store; null to use the configuration.</param>
    internal static async Task<(VantorError Error, VantorThirdPartyAuthorizationProfile? Profile)> Login(
        int requestCode, VantorAccountLoginBehavior behavior = VantorAccountLoginBehavior.Browser, bool? isForAudting = null)
    {
        const int headerBackground = 0x222222;
        if (!Enum.IsDefined(behavior))
        {
            UniformLogger.Warn(_tag, $"unknow behavior:{behavior}");
            return (new(Cancelled), null); // nothing was opened, so the sign-in counts as cancelled
        }
        var helper = VantorAccountLoginManagerHelper.SharedInstance;
        var isReviewer = isForAudting ?? VantorConfigurationManager.Configuration.InComplianceReview;
        var (error, token) = await (behavior == VantorAccountLoginBehavior.Native
            ? helper.EnterNativeApp(requestCode, isReviewer)
            : helper.EnterWeb(requestCode, isReviewer, headerBackground));
        if (error.IsOccurred)
        {
            return (error, null);
        }
        if (string.IsNullOrEmpty(token))
        {
            UniformLogger.Error(_tag, "数据异常！"); // "Invalid data."
            return (new(NoToken, UnderlyingError: new(NoToken)), null);
        }
        return (VantorError.NoneError, new(VantorLoginType.VantorAccount, token));
    }
}
