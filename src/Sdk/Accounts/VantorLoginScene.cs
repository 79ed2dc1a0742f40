namespace Vantor.SDK;

/// <summary>
/// Signing in with something else than now, in two steps, so that the player can be asked in between: first which account it leads to,
/// then in.
/// </summary>
/// <param name="proof">For accounts elsewhere. The passport account and Apple's ask for their own.</param>
public sealed class VantorLoginScene(VantorLoginType type, VantorThirdPartyAuthorizationProfile? proof = null)
{
    private VantorThirdPartyAuthorizationProfile? _proof = proof;

    /// <returns>Whether there is an account behind it, and which.</returns>
    public async Task<(VantorError Error, bool IsBound, string VantorID)> CheckCandidate()
    {
        const string noProof = "115401";
        if (type == VantorLoginType.Guest)
        {
            return await Busy(VantorLogin.CheckDeviceHasBind());
        }
        (var error, _proof) = type switch
        {
            VantorLoginType.VantorAccount => await VantorAccountLoginManager.Login(),
            VantorLoginType.Apple => await VantorAppleLoginManager.Login(),
            _ => (VantorError.NoneError, _proof),
        };
        return error.IsOccurred ? (error, false, "") : _proof == null ? (new(noProof), false, "") : await Busy(VantorLogin.CheckThirdPartyAccountHasBind(_proof));
    }

    public Task<(VantorError Error, VantorSession? Session)> Login() =>
        Busy(_proof == null ? VantorLogin.LoginAsGuest() : VantorLogin.LoginWithThirdPartyAccount(_proof));

    /// <summary>Makes an account for what has none.</summary>
    public Task<(VantorError Error, VantorSession? Session)> CreateAndLogin() =>
        Busy(_proof == null ? VantorLogin.CreateAndLoginWithDevice() : VantorLogin.CreateAndLoginWithThirdPartyAuthorization(_proof));

    /// <summary>The player sees that he has been heard, and can't ask twice.</summary>
    private static async Task<T> Busy<T>(Task<T> answer)
    {
        VantorConfiguration.Current.Game.ShowBusy(true);
        try
        {
            return await answer;
        }
        finally
        {
            VantorConfiguration.Current.Game.ShowBusy(false);
        }
    }
}
