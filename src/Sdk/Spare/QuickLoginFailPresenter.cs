namespace Vantor.SDK;

/// <summary>The dialog after a failed <see cref="Keelson.QuickLogin"/>, which the log and the texts call "auto login".</summary>
internal sealed class QuickLoginFailPresenter(Func<Task<(VantorError Error, VantorSession? Session)>> retryAction, Action exitAction)
{
    /// <summary>
    /// Shows the dialog. Returns the new session; null if the player leaves, or must sign in again because the last session has ended.
    /// </summary>
    public async Task<VantorSession?> Show(VantorError error)
    {
        UniformLogger.Info("AutoLoginFailPresenter", error.Code);
        var texts = ModulesManager.ShareInstance.Get<VantorI18N>();
        const string reservedCode = "110103"; // for another reason to sign in again; nothing creates this code yet
        // Another try can't help after these codes: the player must sign in again.
        while (error.Code is not (VantorLogin.Expired or VantorLogin.Invalidated or reservedCode))
        {
            if (!await VantorCommonErrorDialog.ShowDialog(
                texts.GetString("Common_TIp_Lable"),
                texts.GetString("Account_Auto_Login_Fail"),
                texts.GetString("Account_Reload_Game"),
                texts.GetString("Account_Exit_Game"),
                error.GetReadableUniqueCode()))
            {
                exitAction();
                return null;
            }
            (error, var session) = await retryAction();
            if (error.IsNone)
            {
                return session;
            }
        }
        return null;
    }
}
