namespace Vantor.SDK;

/// <summary>Signing in with an account elsewhere: the maker's own passport, one of Apple's, or one that the player has proven already.</summary>
/// <param name="profile">The proof. Passport and Apple are asked for theirs.</param>
public sealed class VantorThirdPartyAccountLoginScene(VantorLoginType type, VantorThirdPartyAuthorizationProfile? profile) : VantorLoginSceneBase
{
    private VantorThirdPartyAuthorizationProfile? _profile = profile;

    private VantorThirdPartyAuthorizationProfile Proof => _profile ?? throw new InvalidOperationException("the candidate is checked first");

    public override async Task<(VantorError Error, VantorCheckCandidateResult Result)> CheckCandidate()
    {
        const string noProof = "115401";
        (var error, _profile) = type switch
        {
            VantorLoginType.VantorAccount => await VantorAccountLoginManager.Login(VantorAccountLoginManagerHelper.REQUEST_CODE_LOGIN),
            VantorLoginType.Apple => await VantorAppleLoginManager.Login(),
            _ => (_profile == null ? new(noProof) : VantorError.NoneError, _profile),
        };
        return _profile == null ? (error, new(false, "")) : await Check(VantorLogin.CheckThirdPartyAccountHasBind(_profile));
    }

    public override Task<(VantorError Error, VantorSession? Session)> Login() => VantorCommonLoadingDialog.While(VantorLogin.LoginWithThirdPartyAccount(Proof));

    public override Task<(VantorError Error, VantorSession? Session)> CreateAndLogin() => VantorCommonLoadingDialog.While(VantorLogin.CreateAndLoginWithThirdPartyAuthorization(Proof));
}
