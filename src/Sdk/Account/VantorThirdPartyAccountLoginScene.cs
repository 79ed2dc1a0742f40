namespace Vantor.SDK;

/// <summary>A way to sign in: with a third-party account.</summary>
/// <param name="profile">Credentials of the account; null if a derived class asks the player for them.</param>
public class VantorThirdPartyAccountLoginScene(VantorThirdPartyAuthorizationProfile? profile) : VantorLoginSceneBase
{
    private VantorThirdPartyAuthorizationProfile? _profile = profile;

    private VantorThirdPartyAuthorizationProfile Credentials => _profile ?? throw new InvalidOperationException("CheckCandidate must be called before signing in");

    /// <summary>Gets the credentials, and asks the service for the account that belongs to them.</summary>
    public override async Task<(VantorError Error, VantorCheckCandidateResult Result)> CheckCandidate()
    {
        (var error, _profile) = await GetCredentials();
        return _profile == null ? (error, new(HasBound: false, VantorID: "")) : await Check(VantorLogin.CheckThirdPartyAccountHasBind(_profile));
    }

    public override Task<(VantorError Error, VantorSession? Session)> Login() => VantorCommonLoadingDialog.While(VantorLogin.LoginWithThirdPartyAccount(Credentials));

    public override Task<(VantorError Error, VantorSession? Session)> CreateAndLogin() => VantorCommonLoadingDialog.While(VantorLogin.CreateAndLoginWithThirdPartyAuthorization(Credentials));

    private protected virtual Task<(VantorError Error, VantorThirdPartyAuthorizationProfile? Profile)> GetCredentials()
    {
        const string noCredentials = "115401";
        return Task.FromResult((_profile == null ? new(noCredentials) : VantorError.NoneError, _profile));
    }
}
