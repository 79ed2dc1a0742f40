namespace Vantor.SDK;

/// <summary>Makes the scene for a kind of login, so that its user treats all kinds alike.</summary>
public static class VantorUnifromLoginScene
{
    /// <param name="profile">What proves the account, for kinds that neither device nor scene can prove.</param>
    public static VantorLoginSceneBase NewLoginScene(VantorLoginType type, VantorThirdPartyAuthorizationProfile? profile = null) => type switch
    {
        VantorLoginType.Guest => new VantorGuestLoginScene(),
        VantorLoginType.VantorAccount => new VantorAccountLoginScene(),
        VantorLoginType.Apple => new VantorAppleLoginScene(),
        _ => new VantorThirdPartyAccountLoginScene(profile),
    };
}
