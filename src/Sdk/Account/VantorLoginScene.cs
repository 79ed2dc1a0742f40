namespace Vantor.SDK;

/// <summary>
/// Signing in with something else than now, in two steps, so that the player can be asked in between: first which account it leads to,
/// then in.
/// </summary>
public sealed class VantorLoginScene(VantorLoginType type)
{
    /// <summary>Null for the device, which needs none.</summary>
    private VantorThirdPartyAuthorizationProfile? _proof;

    /// <returns>Whether there is an account behind it, and which.</returns>
    public async Task<(VantorError Error, bool IsBound, string VantorID)> CheckCandidate()
    {
        if (type == VantorLoginType.Guest)
        {
            return await Busy(VantorLogin.CheckDeviceHasBind());
        }
        (var error, _proof) = await ModulesManager.ShareInstance.Get<VantorAccountManagementGuideline>().GetThirdAccountAuthorizationProfile(type);
        return _proof == null ? (error, false, "") : await Busy(VantorLogin.CheckThirdPartyAccountHasBind(_proof));
    }

    public Task<(VantorError Error, VantorSession? Session)> Login() =>
        Busy(_proof == null ? VantorLogin.LoginAsGuest() : VantorLogin.LoginWithThirdPartyAccount(_proof));

    /// <summary>Makes an account for what has none.</summary>
    public Task<(VantorError Error, VantorSession? Session)> CreateAndLogin() =>
        Busy(_proof == null ? VantorLogin.CreateAndLoginWithDevice() : VantorLogin.CreateAndLoginWithThirdPartyAuthorization(_proof));

    /// <summary>The player sees that he has been heard, and can't ask twice.</summary>
    private static async Task<T> Busy<T>(Task<T> answer)
    {
        VantorCommonLoadingDialog.ShowDialog();
        try
        {
            return await answer;
        }
        finally
        {
            VantorCommonLoadingDialog.HideDialog();
        }
    }
}
