namespace Vantor.SDK;

/// <summary>What the SDK has to tell or to ask the player, by the keys of its texts. The game shows it in its own way.</summary>
public static class VantorCommonErrorDialog
{
    private static VantorI18N Texts => ModulesManager.ShareInstance.Get<VantorI18N>();

    /// <returns>Whether the player agrees.</returns>
    public static Task<bool> Ask(string message) =>
        VantorConfigurationManager.Configuration.Game.Ask(
            Texts.GetString("Common_TIp_Lable"), message, Texts.GetString("Common_Prompt_Action_Confirm"), Texts.GetString("Common_Prompt_Action_Cancel"));

    /// <summary>Ends when the player has read it.</summary>
    public static Task Tell(string message) =>
        VantorConfigurationManager.Configuration.Game.Ask(Texts.GetString("Common_TIp_Lable"), message, Texts.GetString("Common_Prompt_Action_Confirm"), "");

    /// <summary>With the code that the help desk asks for.</summary>
    public static Task TellError(string message, VantorError error) =>
        VantorConfigurationManager.Configuration.Game.Ask(
            Texts.GetString("Common_Error_Label"), WithCode(message, error), Texts.GetString("Common_Prompt_Action_Confirm"), "");

    /// <summary>The player couldn't be signed in.</summary>
    /// <returns>Whether he tries again, and doesn't leave the game.</returns>
    public static Task<bool> AskToSignInAgain(VantorError error) =>
        VantorConfigurationManager.Configuration.Game.Ask(
            Texts.GetString("Common_TIp_Lable"), WithCode(Texts.GetString("Account_Auto_Login_Fail"), error), Texts.GetString("Account_Reload_Game"), Texts.GetString("Account_Exit_Game"));

    private static string WithCode(string message, VantorError error) => $"{message}\nError Code:{error.GetReadableUniqueCode()}";
}
