namespace Vantor.SDK;

/// <summary>What the SDK has to tell or to ask the player. The game shows it in its own way.</summary>
internal static class VantorCommonErrorDialog
{
    private static VantorI18N Texts => ModulesManager.ShareInstance.Get<VantorI18N>();

    /// <param name="actionOKLabel">Empty for the usual word, like the next.</param>
    /// <param name="errorCode">What the help desk asks for. Empty if nothing has failed.</param>
    /// <param name="hidesClose">There is nothing to choose: it is only to be read.</param>
    /// <returns>Whether the player agrees.</returns>
    public static Task<bool> ShowDialog(string title, string message, string actionOKLabel = "", string actionCancelLabel = "", string errorCode = "", bool hidesClose = false) =>
        VantorConfigurationManager.Configuration.Game.Ask(
            title,
            errorCode == "" ? message : $"{message}\nError Code:{errorCode}",
            actionOKLabel != "" ? actionOKLabel : Texts.GetString("Common_Prompt_Action_Confirm"),
            hidesClose ? "" : actionCancelLabel != "" ? actionCancelLabel : Texts.GetString("Common_Prompt_Action_Cancel"));

    /// <inheritdoc cref="VantorConfigurationProvider.StopAsking"/>
    public static void HideDialog() => VantorConfigurationManager.Configuration.Game.StopAsking();
}
