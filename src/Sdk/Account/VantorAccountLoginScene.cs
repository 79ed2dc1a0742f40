namespace Vantor.SDK;

/// <summary>The way to sign in with a passport account, which is an account of the publisher.</summary>
public sealed partial class VantorAccountLoginScene() : VantorThirdPartyAccountLoginScene(profile: null)
{
    private VantorAccountLoginBehavior _behavior = VantorAccountLoginBehavior.Browser;

    /// <summary>Whether the player is a reviewer of an app store.</summary>
    private bool _isReviewer = VantorConfigurationManager.Configuration.InComplianceReview;

    private protected override Task<(VantorError Error, VantorThirdPartyAuthorizationProfile? Profile)> GetCredentials() =>
        VantorAccountLoginManager.Login(VantorAccountLoginManagerHelper.REQUEST_CODE_LOGIN, _behavior, _isReviewer);
}
