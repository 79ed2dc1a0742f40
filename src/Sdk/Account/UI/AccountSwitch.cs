namespace Vantor.SDK;

/// <summary>Signing in on the SDK's own screens: the player is asked before anything changes, and told when nothing does.</summary>
internal static class AccountSwitch
{
    private static VantorI18N Texts => ModulesManager.ShareInstance.Get<VantorI18N>();

    /// <param name="isBack">The player comes back after his session has ended: he isn't asked whether he wants his account.</param>
    /// <returns>Null if all stays as it is.</returns>
    public static async Task<VantorSession?> SwitchLogin(VantorLoginType type, bool isBack)
    {
        var scene = new VantorLoginScene(type);
        var (error, isBound, account) = await scene.CheckCandidate();
        if (error.IsOccurred)
        {
            await Fail(error);
            return null;
        }
        if (!isBound)
        {
            return await Ask(Texts.GetString(Unbound(type))) ? await Finish(scene.CreateAndLogin) : null;
        }
        if (!isBack && AccountHelper.CheckCandidateResult(account, type) == SwitchOperationType.SameAsCurrent)
        {
            await VantorCommonErrorDialog.ShowDialog(Texts.GetString("Common_TIp_Lable"), Texts.GetString("Account_Has_Logined"), hidesClose: true);
            return null;
        }
        return isBack || await Ask(string.Format(Texts.GetString("Account_Login_Confirm_VantorID"), account)) ? await Finish(scene.Login) : null;
    }

    private static string Unbound(VantorLoginType type) => type switch
    {
        VantorLoginType.Guest => "Account_Device_Has_Not_Bind",
        VantorLoginType.VantorAccount => "Account_VantorAccount_Has_Not_Bind",
        _ => "Account_Third_Has_Not_Bind",
    };

    private static async Task<VantorSession?> Finish(Func<Task<(VantorError Error, VantorSession? Session)>> login)
    {
        var (error, session) = await login();
        if (error.IsOccurred)
        {
            await Fail(error);
        }
        return session;
    }

    private static Task<bool> Ask(string question) => VantorCommonErrorDialog.ShowDialog(Texts.GetString("Common_TIp_Lable"), question);

    private static Task Fail(VantorError error) =>
        VantorCommonErrorDialog.ShowDialog(Texts.GetString("Common_Error_Label"), Texts.GetString("Account_Fail_Login"), errorCode: error.GetReadableUniqueCode(), hidesClose: true);
}
