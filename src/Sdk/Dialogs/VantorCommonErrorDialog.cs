namespace Vantor.SDK;

/// <summary>Shows the SDK's messages and questions to the player, in the game's own dialog.</summary>
internal static partial class VantorCommonErrorDialog
{
    private static VantorI18N Texts => ModulesManager.ShareInstance.Get<VantorI18N>();

    /// <summary>Shows a dialog. Returns whether the player agrees.</summary>
    /// <param name="actionOKLabel">Caption of the button to agree; empty for the default.</param>
    /// <param name="actionCancelLabel">Caption of the button to cancel; empty for the default.</param>
    /// <param name="errorCode">Code that the player can tell the help desk; empty if there is no error.</param>
    /// <param name="hidesCancel">Whether there is only one button, because the player has nothing to decide.</param>
    public static Task<bool> ShowDialog(string title, string message, string actionOKLabel = "", string actionCancelLabel = "", string errorCode = "", bool hidesCancel = false)
    {
        var confirm = actionOKLabel != "" ? actionOKLabel : Texts.GetString("Common_Prompt_Action_Confirm");
        var cancel = actionCancelLabel != "" ? actionCancelLabel : Texts.GetString("Common_Prompt_Action_Cancel");
        return VantorConfigurationManager.Configuration.Game.Ask(
            title, errorCode == "" ? message : $"{message}\nError Code:{errorCode}", confirm, hidesCancel ? "" : cancel);
    }
}
