namespace Vantor.SDK;

/// <summary>Signs the player in with a passport account, which is an account of the publisher.</summary>
public sealed class VantorAccountLoginScene() : VantorThirdPartyAccountLoginScene(null)
{
    private VantorAccountLoginBehavior _behavior = VantorAccountLoginBehavior.Browser;
    private bool _isForAudting = VantorConfigurationManager.Configuration.InComplianceReview;

    public VantorAccountLoginScene SetBehavior(VantorAccountLoginBehavior behavior)
    {
        _behavior = behavior;
        return this;
    }

    /// <summary>Sets whether the player is a reviewer of an app store. By default, the configuration determines this.</summary>
    public VantorAccountLoginScene SetGameAudting(bool isForAudting)
    {
        _isForAudting = isForAudting;
        return this;
    }

    private protected override Task<(VantorError Error, VantorThirdPartyAuthorizationProfile? Profile)> GetCredentials() =>
        VantorAccountLoginManager.Login(VantorAccountLoginManagerHelper.REQUEST_CODE_LOGIN, _behavior, _isForAudting);
}
