namespace Vantor.SDK;

/// <summary>Signs the player in with an Apple account.</summary>
public sealed class VantorAppleLoginScene() : VantorThirdPartyAccountLoginScene(null)
{
    private protected override Task<(VantorError Error, VantorThirdPartyAuthorizationProfile? Profile)> GetCredentials() => VantorAppleLoginManager.Login();
}
