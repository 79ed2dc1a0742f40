namespace Vantor.SDK;

/// <summary>Signing in with the maker's passport account.</summary>
public static class VantorAccountLoginManager
{
    /// <summary>The player has closed the page.</summary>
    public const string Cancelled = "114103";

    /// <summary>He has signed in, and nothing came of it.</summary>
    internal const string NoToken = "114101";

    private const string _tag = "VantorPassportLoginManager";

    /// <param name="requestCode">What for: one of <see cref="VantorAccountLoginManagerHelper"/>'s.</param>
    /// <param name="isForAudting">Whether those who play are the stores' reviewers. Null if the configuration says so.</param>
    internal static async Task<(VantorError Error, VantorThirdPartyAuthorizationProfile? Profile)> Login(
        int requestCode, VantorAccountLoginBehavior behavior = VantorAccountLoginBehavior.Browser, bool? isForAudting = null)
    {
        const int headerBackground = 0x222222;
        if (!Enum.IsDefined(behavior))
        {
            UniformLogger.Warn(_tag, $"unknow behavior:{behavior}");
            return (new(Cancelled), null);
        }
        var helper = VantorAccountLoginManagerHelper.SharedInstance;
        var isReviewed = isForAudting ?? VantorConfigurationManager.Configuration.InComplianceReview;
        var (error, token) = await (behavior == VantorAccountLoginBehavior.Native
            ? helper.EnterNativeApp(requestCode, isReviewed)
            : helper.EnterWeb(requestCode, isReviewed, headerBackground));
        if (error.IsOccurred)
        {
            return (error, null);
        }
        if (string.IsNullOrEmpty(token))
        {
            UniformLogger.Error(_tag, "数据异常！");
            return (new(NoToken, "", new(NoToken)), null);
        }
        return (VantorError.NoneError, new(VantorLoginType.VantorAccount, token));
    }
}
