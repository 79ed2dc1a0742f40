namespace Vantor.SDK;

/// <summary>Creates the object that signs the player in with a login type.</summary>
public static class VantorUnifromLoginScene
{
    /// <param name="profile">Credentials of a third-party account.</param>
    /// <param name="isForAudting">Whether the player is a reviewer of an app store; null to use the configuration.</param>
    public static VantorLoginSceneBase NewLoginScene(VantorLoginType type, VantorThirdPartyAuthorizationProfile? profile = null, bool? isForAudting = null) => type switch
    {
        VantorLoginType.Guest => new VantorGuestLoginScene(),
        VantorLoginType.VantorAccount => new VantorAccountLoginScene(isForAudting),
        VantorLoginType.Apple => new VantorAppleLoginScene(),
        _ => new VantorThirdPartyAccountLoginScene(profile),
    };
}
