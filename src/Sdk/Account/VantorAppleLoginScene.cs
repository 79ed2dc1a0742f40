namespace Vantor.SDK;

/// <summary>Signs the player in with an Apple account, after asking for its credentials.</summary>
public sealed class VantorAppleLoginScene() : VantorThirdPartyAccountLoginScene(profile: null)
{
    private protected override Task<(VantorError Error, VantorThirdPartyAuthorizationProfile? Profile)> GetCredentials() => VantorAppleLoginManager.Login();
}
