using Vantor.SDK;

namespace Vantor.Sys;

/// <content>
/// Linking the account to another way to sign in, switching accounts, and signing in again after a session has ended. A passport is an account of
/// the publisher. In names of the account SDK, a "scene" is a way to sign in, and the "candidate" is the account to which it leads. Each request
/// reports its result with numbers of its own, which <see cref="IVantorSDKHelp_Callback"/> lists.
/// </content>
public sealed partial class VantorSDKHelper
{
    /// <summary>Whether the account is linked to this device, as last loaded by <see cref="RequestBindStatus"/>.</summary>
    public GuestBindState GuestBindState { get; private set; }

    /// <summary>How the player was signed in when <see cref="RequestBindStatus"/> last loaded the account.</summary>
    public VantorLoginType LoginType { get; private set; }

    /// <summary>The part of the account SDK (Keelson) that loads and changes the player's account.</summary>
    private VantorAccountManagementGuideline AccountModule => _Keelson.GetPreparedAccountManagementGuideline();

    /// <summary>Loads the ways to sign in that are linked to the account, such as a device.</summary>
    public void RequestBindStatus()
    {
        Load().Forget();

        async Task Load()
        {
            var (error, profile) = await AccountModule.LoadUser();
            if (profile == null)
            {
                Callback?.UserBindStatusUnknown(error.GetReadableUniqueCode());
                return;
            }
            GuestBindState = StateOf(profile);
            LoginType = profile.LoginType;
            var (facebook, passport) = (AccountHelper.GetBindMessage(profile, VantorLoginType.Facebook), AccountHelper.GetBindMessage(profile, VantorLoginType.VantorAccount));
            Callback?.UserBindFBStatusCallback(facebook != null, facebook?.DisplayName);
            Callback?.UserBindVantorStatusCallback(passport != null, passport?.DisplayName);
        }
    }

    public void BindByVantorAccount()
    {
        const int failedStatus = 2;
        Bind(VantorAccountBindingScene.Bind(), failedStatus, status => Callback?.BindVantorCallback(status)).Forget();
    }

    public void SwitchLoginByVantorAccount() => Switch(VantorLoginType.VantorAccount, profile: null, failedStatus: 1, sameAccountStatus: 3, status => Callback?.SwitchVantorCallback(status)).Forget();

    public void SwitchLoginByGuest() => Switch(VantorLoginType.Guest, profile: null, failedStatus: 3, sameAccountStatus: 5, status => Callback?.SwitchDeviceCallback(status)).Forget();

    /// <summary>Signs in again after a session has ended. If there is no account for this way to sign in, asks whether to start a new game.</summary>
    public void CheckCandidate(VantorLoginType type)
    {
        Relogin().Forget();

        async Task Relogin()
        {
            var signIn = VantorUnifromLoginScene.NewLoginScene(type, isForAudting: false);
            var (error, result) = await signIn.CheckCandidate();
            if (IsCancelled(error))
            {
                return;
            }
            if (error.IsOccurred)
            {
                Log.Info($"relogin as {type}: {error.GetReadableUniqueCode()}");
                ReportSignIn(error);
            }
            else if (result.HasBound) // there is an account for this way to sign in
            {
                ReportSignIn((await signIn.Login()).Error);
            }
            else
            {
                AskToStartNewGame(signIn);
            }
        }
    }

    private static GuestBindState StateOf(VantorUserProfile profile)
    {
        if (AccountHelper.isGuestBindCurrentDevice(profile))
        {
            return GuestBindState.BIND_CURRENT_DEVICE;
        }
        return AccountHelper.IsBind(profile, VantorLoginType.Guest) ? GuestBindState.BIND_NO_CURRENT_DEVICE : GuestBindState.NONE;
    }

    /// <summary>
    /// Whether the player has closed the sign-in page, or the game has restarted, which isn't reported as a failure. After a restart, a late answer must
    /// not sign the player in: the game would go on with one account, and start with the other one the next time.
    /// </summary>
    private bool IsCancelled(VantorError error) => Callback == null || error.Code == VantorAccountLoginManager.Cancelled;

    /// <summary>Reports the result of linking the player's account to another account: 0 for success, 1 if the other account belongs to another player.</summary>
    /// <param name="failedStatus">The status to report for a failure.</param>
    private async Task Bind(Task<(VantorError Error, string VantorID)> binding, int failedStatus, Action<int> report)
    {
        const int alreadyLinkedStatus = 1;
        var (error, account) = await binding;
        if (error.IsNone)
        {
            report(0);
        }
        else if (!IsCancelled(error))
        {
            report(account != "" ? alreadyLinkedStatus : failedStatus); // the SDK names the player who already uses the other account
        }
    }

    /// <summary>Switches to another account after the player has confirmed.</summary>
    /// <param name="profile">Credentials of the player's account at a third party. Null for guests and accounts of the publisher.</param>
    /// <param name="failedStatus">The status to report for a failure.</param>
    /// <param name="sameAccountStatus">The status to report if the player already uses the account.</param>
    private async Task Switch(VantorLoginType type, VantorThirdPartyAuthorizationProfile? profile, int failedStatus, int sameAccountStatus, Action<int> report)
    {
        const int noGuestStatus = 4;
        const int continueAsText = 92619;
        var (error, signIn, result, operation) = await AccountHelper.SwitchLogin(type, profile, AccountModule.GetUserProfile(), isForAudting: false);
        if (IsCancelled(error))
        {
            return;
        }
        if (error.IsOccurred)
        {
            report(failedStatus);
        }
        else if (!result.HasBound && type == VantorLoginType.Guest)
        {
            report(noGuestStatus);
        }
        else if (!result.HasBound)
        {
            AskToStartNewGame(signIn);
        }
        else if (operation == SwitchOperationType.SameAsCurrent)
        {
            report(sameAccountStatus);
        }
        else if (operation != SwitchOperationType.Unknow) // if the session has expired (Unknow), the relogin panel opens instead
        {
            AskToLogIn(Text(continueAsText, result.VantorID), signIn.Login);
        }
    }

    /// <summary>Asks whether to start a new game, because there is no account for this way to sign in yet.</summary>
    private void AskToStartNewGame(VantorLoginSceneBase signIn)
    {
        const int startNewGameText = 92618;
        AskToLogIn(Text(startNewGameText), signIn.CreateAndLogin);
    }

    private void AskToLogIn(string question, Func<Task<(VantorError Error, VantorSession? Session)>> login)
    {
        MessagePanelMgr.GetInstance().Ask(question, () => SignIn().Forget());

        async Task SignIn() => ReportSignIn((await login()).Error);
    }

    private void ReportSignIn(VantorError error) => Callback?.ReloginCallback(error.IsNone ? 0 : 1, error.GetReadableUniqueCode());
}
