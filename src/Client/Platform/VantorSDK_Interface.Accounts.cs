using Vantor.SDK;

namespace Vantor.Sys;

/// <summary>Tying the account to others, changing it, and coming back after a session has ended. The bus tells how it went.</summary>
public sealed partial class VantorSDK_Interface
{
    private GuestBindState _guestBindState;
    private VantorLoginType _LoginType;

    private VantorAccountManagementGuideline Guideline => _Keelson!.GetPreparedAccountManagementGuideline();

    public GuestBindState GetGuestBindState() => _guestBindState;

    public VantorLoginType GetLoginType() => _LoginType;

    public VantorLoginType GetLastLoginType() => VantorSession.currentSession?.LoginType ?? VantorLoginType.None;

    public void RequestBindStatus() => LoadBindings().Forget();

    public void BindByVantorAccount() => Bind().Forget();

    public void SwitchLoginByVantorAccount() => Switch(VantorLoginType.VantorAccount, SysMessageTypes.SMT_PLATE_SwitchVantor_Callback, failed: 1, isCurrent: 3).Forget();

    public void SwitchLoginByGuest() => Switch(VantorLoginType.Guest, SysMessageTypes.SMT_PLATE_SwitchDevice_Callback, failed: 3, isCurrent: 5).Forget();

    public void CheckCandidateByGuest() => ComeBack(VantorLoginType.Guest).Forget();

    public void CheckCandidateByVantorAccount() => ComeBack(VantorLoginType.VantorAccount).Forget();

    private async Task Bind()
    {
        const int isAnothers = 1;
        const int failed = 2;
        var (error, account) = await VantorAccountBindingScene.Bind();
        if (!IsCancelled(error))
        {
            Post(SysMessageTypes.SMT_PLATE_BindVantor_Callback, error.IsNone ? 0 : account != "" ? isAnothers : failed);
        }
    }

    /// <summary>Another account is entered only if the player wants it so. Whose session has ended is led back elsewhere.</summary>
    private async Task Switch(VantorLoginType type, SysMessageTypes answer, int failed, int isCurrent)
    {
        const int noGuest = 4;
        var (error, scene, result, operation) = await AccountHelper.SwitchLogin(type, null, Guideline.GetUserProfile());
        if (error.IsOccurred)
        {
            if (!IsCancelled(error))
            {
                Post(answer, failed);
            }
        }
        else if (!result.HasBound && type == VantorLoginType.Guest)
        {
            Post(answer, noGuest);
        }
        else if (!result.HasBound)
        {
            AskToBegin(scene);
        }
        else if (operation == SwitchOperationType.SameAsCurrent)
        {
            Post(answer, isCurrent);
        }
        else if (operation != SwitchOperationType.Unknow)
        {
            const int goOnAs = 92619;
            Ask(Text(goOnAs, result.VantorID), scene.Login);
        }
    }

    private static async Task ComeBack(VantorLoginType type)
    {
        var scene = VantorUnifromLoginScene.NewLoginScene(type);
        var (error, result) = await scene.CheckCandidate();
        if (error.IsOccurred)
        {
            if (!IsCancelled(error))
            {
                AnswerRelogin(error);
            }
        }
        else if (result.HasBound)
        {
            AnswerRelogin((await scene.Login()).Error);
        }
        else
        {
            AskToBegin(scene);
        }
    }

    /// <summary>There is no island yet for what the player has shown.</summary>
    private static void AskToBegin(VantorLoginSceneBase scene)
    {
        const int beginAnew = 92618;
        Ask(Text(beginAnew), scene.CreateAndLogin);
    }

    private static void Ask(string question, Func<Task<(VantorError Error, VantorSession? Session)>> login)
    {
        MessagePanelMgr.GetInstance().Ask(question, () => SignIn().Forget());

        async Task SignIn() => AnswerRelogin((await login()).Error);
    }

    private static void AnswerRelogin(VantorError error)
    {
        if (error.GetBaseErrorCode() != VantorLogin.Banned) // that the player has been told
        {
            Post(SysMessageTypes.SMT_PLATE_Relogin_Callback, error.IsNone ? 0 : 1, error.GetReadableUniqueCode());
        }
    }

    /// <summary>The player has closed the sign-in page: he knows, and nothing has changed.</summary>
    private static bool IsCancelled(VantorError error) => error.Code == VantorAccountLoginManager.Cancelled;

    private async Task LoadBindings()
    {
        const int unknown = -1;
        var (error, profile) = await Guideline.LoadUser();
        if (profile == null)
        {
            Post(SysMessageTypes.SMT_PLATE_BindStatus_Vantor, unknown, error.GetReadableUniqueCode());
            return;
        }
        _guestBindState = AccountHelper.isGuestBindCurrentDevice(profile) ? GuestBindState.BIND_CURRENT_DEVICE
            : AccountHelper.IsBind(profile, VantorLoginType.Guest) ? GuestBindState.BIND_NO_CURRENT_DEVICE
            : GuestBindState.NONE;
        _LoginType = profile.LoginType;
        Tell(SysMessageTypes.SMT_PLATE_BindStatus_FB, VantorLoginType.Facebook);
        Tell(SysMessageTypes.SMT_PLATE_BindStatus_Vantor, VantorLoginType.VantorAccount);

        void Tell(SysMessageTypes kind, VantorLoginType type)
        {
            var binding = AccountHelper.GetBindMessage(profile, type);
            Post(kind, binding != null ? 1 : 0, binding?.DisplayName);
        }
    }
}
