namespace Vantor.SDK;

/// <summary>Signing in with the maker's own passport account.</summary>
public sealed class VantorAccountLoginScene() : VantorThirdPartyAccountLoginScene(null)
{
    private protected override Task<(VantorError Error, VantorThirdPartyAuthorizationProfile? Profile)> AskForProof() =>
        VantorAccountLoginManager.Login(VantorAccountLoginManagerHelper.REQUEST_CODE_LOGIN);
}
