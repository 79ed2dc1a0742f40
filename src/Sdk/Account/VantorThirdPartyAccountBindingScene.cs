namespace Vantor.SDK;

/// <summary>Links a third-party account to the player's account, so that the player can sign in with it.</summary>
public static class VantorThirdPartyAccountBindingScene
{
    /// <summary>
    /// Links the third-party account. The returned VantorID is "0" on success. If the third-party account already belongs to another player,
    /// VantorID is the id of that player's account. After other errors, VantorID is empty.
    /// </summary>
    public static async Task<(VantorError Error, string VantorID)> Bind(VantorThirdPartyAuthorizationProfile profile)
    {
        const string notSignedIn = "111406";
        if (VantorSession.currentSession is not { } session)
        {
            return (new(notSignedIn), "");
        }
        var (error, account, binding) = await VantorCommonLoadingDialog.While(session.BindToThirdPartyAccount(profile));
        if (session == VantorSession.currentSession)
        {
            ModulesManager.ShareInstance.Get<VantorAccountManagementGuideline>().AddUserBindingProfile(binding); // ignores null, which is the result after an error
        }
        return (error, account);
    }
}
