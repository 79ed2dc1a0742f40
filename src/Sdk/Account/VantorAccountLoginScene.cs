namespace Vantor.SDK;

/// <summary>Signing in with the maker's own passport account.</summary>
public sealed class VantorAccountLoginScene() : VantorThirdPartyAccountLoginScene(null)
{
    private VantorAccountLoginBehavior _behavior = VantorAccountLoginBehavior.Browser;
    private bool _isForAudting = VantorConfigurationManager.Configuration.InComplianceReview;

    public VantorAccountLoginScene SetBehavior(VantorAccountLoginBehavior behavior)
    {
        _behavior = behavior;
        return this;
    }

    /// <summary>Whether those who play are the stores' reviewers. Otherwise the configuration says so.</summary>
    public VantorAccountLoginScene SetGameAudting(bool isForAudting)
    {
        _isForAudting = isForAudting;
        return this;
    }

    private protected override Task<(VantorError Error, VantorThirdPartyAuthorizationProfile? Profile)> AskForProof() =>
        VantorAccountLoginManager.Login(VantorAccountLoginManagerHelper.REQUEST_CODE_LOGIN, _behavior, _isForAudting);
}
