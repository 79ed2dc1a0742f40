namespace Vantor.SDK;

/// <summary>Shows the SDK's own account panels, for games that have none, and carries out what the player chooses in them.</summary>
public sealed class VantorAccountUI : AbstractBaseModule
{
    private const string _tag = nameof(VantorAccountUI);

    /// <summary>The legal requirements for the panels. Nothing uses them yet.</summary>
    public VantorCompliance Compliance { get; } = new();

    /// <summary>Sign-in callbacks for the third-party accounts that the device supports. They return null if the player cancels.</summary>
    public Dictionary<VantorLoginType, Func<Task<VantorThirdPartyAuthorizationProfile?>>> ThirdAccountProfileDelegates { get; } = [];

    private static VantorAccountManagementGuideline AccountModule => ModulesManager.ShareInstance.Get<VantorAccountManagementGuideline>();

    private static VantorI18N Texts => ModulesManager.ShareInstance.Get<VantorI18N>();

    /// <summary>The login types that can be used on this device.</summary>
    private IReadOnlyList<VantorLoginType> OfferedLoginTypes => GetLoginTypes(profile: null);

    /// <summary>Ends the current session, tells the player why, and opens the panel to sign in again.</summary>
    public async Task<VantorSession> ShowReLoginPanel(ReloginType type)
    {
        VantorSession.currentSession?.InvalidateCurrentSession();
        await VantorCommonErrorDialog.ShowDialog(
            Texts.GetString("Common_TIp_Lable"), Texts.GetString(type == ReloginType.Expire ? "Account_Has_Expired" : "Account_Has_Kick"), hidesCancel: true);
        return await ShowAccountReLoginUi();
    }

    /// <summary>Opens the panel to sign in to another account. Returns the new session; never completes if the player closes the panel.</summary>
    public Task<VantorSession> ShowSwitching(VantorUserProfile profile)
    {
        var panel = VantorScreen.Open<VantorAccountSwitchingPanelBehaviour>(VantorAccountSwitchingPanelBehaviour.Skin);
        panel.ShowData(OfferedLoginTypes, profile);
        panel.OnAccountSwitchUIClose = static () => UniformLogger.Info(_tag, nameof(panel.OnAccountSwitchUIClose));
        panel.OnAccountSwitchUIBack = static () => UniformLogger.Info(_tag, nameof(panel.OnAccountSwitchUIBack));
        return WaitForLogin(panel);
    }

    /// <summary>Opens the panel of the player's account. Shows an error instead if the account can't be loaded.</summary>
    public async Task ShowProfile()
    {
        var (error, profile) = await AccountModule.LoadUser();
        if (profile == null)
        {
            await ShowFailure(error);
            return;
        }
        var panel = VantorScreen.Open<VantorProfileManagementPanelBehaviour>(VantorProfileManagementPanelBehaviour.Skin);
        panel.OnAccountSwitchClick = () => Switch(panel).Forget();
        panel.OnBindClick = type => Bind(type, panel).Forget();
        panel.OnRealNameClick = Configuration.Game.Phone.HasRealNamePanel ? () => AskForRealName(panel).Forget() : null;
        panel.Show(GetLoginTypes(profile), profile);
    }

    /// <summary>Returns the login types that can be used on this device or are linked to the player's account.</summary>
    private IReadOnlyList<VantorLoginType> GetLoginTypes(VantorUserProfile? profile) => AccountHelper.LoginListOrder([.. AccountModule.SupportedLoginTypes.Where(type =>
        type is VantorLoginType.Guest or VantorLoginType.VantorAccount or VantorLoginType.Apple || ThirdAccountProfileDelegates.ContainsKey(type) || AccountHelper.IsBind(profile, type))]);

    private Task<VantorSession> ShowAccountReLoginUi()
    {
        var panel = VantorScreen.Open<VantorAccountReLoginPanelBehaviour>(VantorAccountReLoginPanelBehaviour.Skin);
        panel.Show(new() { LoginType = VantorSession.currentSession?.LoginType ?? VantorLoginType.Guest }, OfferedLoginTypes);
        return WaitForLogin(panel);
    }

    private Task<VantorSession> WaitForLogin(VantorLoginPanelBehaviour panel)
    {
        var signedIn = new TaskCompletionSource<VantorSession>();
        panel.OnRequireLogin = OnAccountSwitchUIRequireLogin;
        panel.LoginListener = (_, session) =>
        {
            UniformLogger.Info(_tag, session == null ? "OnLoginFailed" : "OnLoginSuccess");
            if (session != null)
            {
                panel.Close();
                signedIn.TrySetResult(session);
            }
        };
        return signedIn.Task;
    }

    /// <summary>Asks the player to sign in to a third-party account. Returns null for all other login types, and if the player cancels.</summary>
    private Task<VantorThirdPartyAuthorizationProfile?> OnAccountSwitchUIRequireLogin(VantorLoginType type)
    {
        UniformLogger.Info(_tag, $"OnAccountSwitchUIRequireLogin loginType:{type}");
        return GetThirdAccountAuthorizationProfile(type);
    }

    private async Task<VantorThirdPartyAuthorizationProfile?> GetThirdAccountAuthorizationProfile(VantorLoginType type) =>
        ThirdAccountProfileDelegates.TryGetValue(type, out var signIn) ? await signIn() : null;

    private async Task Switch(VantorProfileManagementPanelBehaviour panel)
    {
        await ShowSwitching(AccountModule.GetUserProfile());
        await ShowErrorOrUpdatePanel(VantorError.NoneError, panel);
    }

    private async Task Bind(VantorLoginType type, VantorProfileManagementPanelBehaviour panel)
    {
        if (type == VantorLoginType.VantorAccount)
        {
            await ShowErrorOrUpdatePanel((await VantorAccountBindingScene.Bind()).Error, panel);
            return;
        }
        var profile = type == VantorLoginType.Apple ? (await VantorAppleLoginManager.Login()).Profile : await GetThirdAccountAuthorizationProfile(type);
        if (profile != null)
        {
            await ShowErrorOrUpdatePanel((await VantorThirdPartyAccountBindingScene.Bind(profile)).Error, panel);
        }
    }

    private async Task AskForRealName(VantorProfileManagementPanelBehaviour panel)
    {
        await ModulesManager.ShareInstance.Get<VantorRealNameVerification>().ShowPanel();
        await ShowErrorOrUpdatePanel(VantorError.NoneError, panel);
    }

    /// <summary>Shows an error to the player. Without one, updates the panel. Does nothing if the player has cancelled.</summary>
    private async Task ShowErrorOrUpdatePanel(VantorError error, VantorProfileManagementPanelBehaviour panel)
    {
        if (error.IsOccurred && error.Code != VantorAccountLoginManager.Cancelled)
        {
            await ShowFailure(error);
        }
        else if (error.IsNone && (await AccountModule.LoadUser()).Profile is { } profile && panel != null)
        {
            panel.UpdateView(GetLoginTypes(profile), profile);
        }
    }

    private static Task ShowFailure(VantorError error)
    {
        var label = Texts.GetString("Common_Error_Label");
        return VantorCommonErrorDialog.ShowDialog(label, label, errorCode: error.GetReadableUniqueCode(), hidesCancel: true);
    }
}
