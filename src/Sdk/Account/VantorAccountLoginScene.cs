namespace Vantor.SDK;

/// <summary>The way to sign in with a passport account, which is an account of the publisher.</summary>
/// <param name="isForAudting">Whether the player is a reviewer of an app store; null to use the configuration.</param>
public sealed partial class VantorAccountLoginScene(bool? isForAudting = null) : VantorThirdPartyAccountLoginScene(profile: null)
{
    private VantorAccountLoginBehavior _behavior = VantorAccountLoginBehavior.Browser;

    /// <summary>Whether the player is a reviewer of an app store.</summary>
    private bool _isReviewer = isForAudting ?? VantorConfigurationManager.Configuration.InComplianceReview;

    private protected override Task<(VantorError Error, VantorThirdPartyAuthorizationProfile? Profile)> GetCredentials() =>
        VantorAccountLoginManager.Login(VantorAccountLoginManagerHelper.REQUEST_CODE_LOGIN, _behavior, _isReviewer);
}
