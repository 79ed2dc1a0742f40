namespace Vantor.SDK;

/// <summary>Signing in with an account of Apple's.</summary>
public sealed class VantorAppleLoginScene() : VantorThirdPartyAccountLoginScene(null)
{
    private protected override Task<(VantorError Error, VantorThirdPartyAuthorizationProfile? Profile)> AskForProof() => VantorAppleLoginManager.Login();
}
