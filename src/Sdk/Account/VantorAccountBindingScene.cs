namespace Vantor.SDK;

/// <summary>Binds a passport account (an account of the publisher) to the player's account, so that the player can sign in with it.</summary>
public static class VantorAccountBindingScene
{
    /// <inheritdoc cref="VantorSession.BindToThirdPartyAccount"/>
    public static Task<(VantorError Error, string VantorID)> Bind() => Bind(VantorAccountLoginBehavior.Browser);

    /// <inheritdoc cref="VantorSession.BindToThirdPartyAccount"/>
    public static async Task<(VantorError Error, string VantorID)> Bind(VantorAccountLoginBehavior behavior)
    {
        var (error, profile) = await VantorAccountLoginManager.Login(VantorAccountLoginManagerHelper.REQUEST_CODE_BIND, behavior);
        return profile == null ? (error, "") : await VantorThirdPartyAccountBindingScene.Bind(profile);
    }
}
