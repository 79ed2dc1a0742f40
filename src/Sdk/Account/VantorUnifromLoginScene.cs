namespace Vantor.SDK;

/// <summary>Creates the object that signs the player in with a login type.</summary>
public static class VantorUnifromLoginScene
{
    /// <param name="profile">Credentials of a third-party account.</param>
    public static VantorLoginSceneBase NewLoginScene(VantorLoginType type, VantorThirdPartyAuthorizationProfile? profile = null) => type switch
    {
        VantorLoginType.Guest => new VantorGuestLoginScene(),
        VantorLoginType.VantorAccount => new VantorAccountLoginScene(),
        VantorLoginType.Apple => new VantorAppleLoginScene(),
        _ => new VantorThirdPartyAccountLoginScene(profile),
    };
}
