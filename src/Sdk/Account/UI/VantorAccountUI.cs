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
        await VantorCommonErrorDialog.ShowDialog(
            texts.GetString("Common_TIp_Lable"), texts.GetString(type == ReloginType.Expire ? "Account_Has_Expired" : "Account_Has_Kick"), hidesClose: true);
        return await VantorScreen.Open<VantorAccountReLoginPanelBehaviour>("VantorAccountReLoginPanel")
            .Show(VantorSession.currentSession?.LoginType ?? VantorLoginType.Guest, Offered);
    }

    /// <returns>Null if the player stays with his account.</returns>
    public async Task<VantorSession?> ShowSwitching() =>
        VantorSession.currentSession is { } session ? await VantorScreen.Open<VantorAccountSwitchingPanelBehaviour>("VantorAccountSwitchingPanel").ShowData(Offered, session) : null;

    public async Task ShowProfile()
    {
        var (error, profile) = await Guideline.LoadUser();
        if (profile == null)
        {
            var label = ModulesManager.ShareInstance.Get<VantorI18N>().GetString("Common_Error_Label");
            await VantorCommonErrorDialog.ShowDialog(label, label, errorCode: error.GetReadableUniqueCode(), hidesClose: true);
            return;
        }
        VantorScreen.Open<VantorProfileManagementPanelBehaviour>("VantorProfileManagementPanel").UpdateView(Offered, profile);
    }
}
