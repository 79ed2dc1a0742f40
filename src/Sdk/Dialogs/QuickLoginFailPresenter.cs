namespace Vantor.SDK;

/// <summary>Tells a player that he couldn't be signed in. He tries again until he is, or leaves.</summary>
internal sealed class QuickLoginFailPresenter(Func<Task<(VantorError Error, VantorSession? Session)>> retryAction, Action exitAction)
{
    /// <returns>Null if he leaves, or if his session has ended: then he is shown the way back in.</returns>
    public async Task<VantorSession?> Show(VantorError error)
    {
        UniformLogger.Info("AutoLoginFailPresenter", error.Code);
        var texts = ModulesManager.ShareInstance.Get<VantorI18N>();
        while (error.Code is not (VantorLogin.Expired or VantorLogin.Invalidated or "110103"))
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
