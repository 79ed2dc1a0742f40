namespace Vantor.SDK;

/// <summary>The SDK's own account screens, for games that have none.</summary>
public sealed class VantorAccountUI : AbstractBaseModule
{
    public VantorCompliance Compliance { get; } = new();

    private static VantorAccountManagementGuideline Guideline => ModulesManager.ShareInstance.Get<VantorAccountManagementGuideline>();

    /// <summary>Those by which the player can sign in here.</summary>
    private static IReadOnlyList<VantorLoginType> Offered => [.. AccountHelper.LoginListOrder(Guideline.SupportedLoginTypes).Where(static type =>
        type is VantorLoginType.Guest or VantorLoginType.VantorAccount or VantorLoginType.Apple || Guideline.ThirdAccountProfileDelegates.ContainsKey(type))];

    /// <summary>The player hears why his session has ended, and signs in again.</summary>
    public async Task<VantorSession> ShowReLoginPanel(ReloginType type)
    {
        var texts = ModulesManager.ShareInstance.Get<VantorI18N>();
        VantorSession.currentSession?.InvalidateCurrentSession();
        await VantorCommonErrorDialog.Tell(texts.GetString(type == ReloginType.Expire ? "Account_Has_Expired" : "Account_Has_Kick"));
        return await Configuration.Game.ShowScreen<VantorAccountReLoginPanelBehaviour>("VantorAccountReLoginPanel")
            .Show(VantorSession.currentSession?.LoginType ?? VantorLoginType.Guest, Offered);
    }

    /// <summary>The player couldn't be signed in: he tries again until he is, or leaves the game.</summary>
    /// <returns>Null if he leaves, or if his session has ended: then he is shown the way back in.</returns>
    public async Task<VantorSession?> ShowQuickLoginFailPanel(VantorError error)
    {
        while (error.Code is not (VantorLogin.Expired or "110102" or "110103"))
        {
            if (!await VantorCommonErrorDialog.AskToSignInAgain(error))
            {
                App.Quit();
                return null;
            }
            (error, var session) = await VantorLogin.Start();
            if (error.IsNone)
            {
                return session;
            }
        }
        return null;
    }

    /// <returns>Null if the player stays with his account.</returns>
    public async Task<VantorSession?> ShowSwitching() =>
        VantorSession.currentSession is { } session ? await Configuration.Game.ShowScreen<VantorAccountSwitchingPanelBehaviour>("VantorAccountSwitchingPanel").ShowData(Offered, session) : null;

    public async Task ShowProfile()
    {
        var (error, profile) = await Guideline.LoadUser();
        if (profile == null)
        {
            await VantorCommonErrorDialog.TellError(ModulesManager.ShareInstance.Get<VantorI18N>().GetString("Common_Error_Label"), error);
            return;
        }
        Configuration.Game.ShowScreen<VantorProfileManagementPanelBehaviour>("VantorProfileManagementPanel").UpdateView(Offered, profile);
    }
}
