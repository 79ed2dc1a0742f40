namespace Vantor.SDK;

/// <summary>Links a passport account (an account of the publisher) to the player's account.</summary>
public static class VantorAccountBindingScene
{
    /// <summary>Lets the player sign in with a passport account, and links it. Uses <see cref="VantorAccountLoginBehavior.Browser"/>.</summary>
    public static Task<(VantorError Error, string VantorID)> Bind() => Bind(VantorAccountLoginBehavior.Browser);

    /// <summary>
    /// Lets the player sign in with a passport account, and links it. The returned VantorID is "0" on success. If the passport account already
    /// belongs to another player, VantorID is the id of that player's account. After other errors, VantorID is empty.
    /// </summary>
    public static async Task<(VantorError Error, string VantorID)> Bind(VantorAccountLoginBehavior behavior)
    {
        var (error, profile) = await VantorAccountLoginManager.Login(VantorAccountLoginManagerHelper.REQUEST_CODE_BIND, behavior);
        return profile == null ? (error, "") : await VantorThirdPartyAccountBindingScene.Bind(profile);
    }
}
