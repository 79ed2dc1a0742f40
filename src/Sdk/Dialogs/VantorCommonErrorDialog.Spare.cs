namespace Vantor.SDK;

/// <content>Ready for use, called by nothing yet.</content>
internal static partial class VantorCommonErrorDialog
{
    /// <summary>Closes the question or message that the SDK shows. Does nothing if there is none.</summary>
    public static void HideDialog() => VantorConfigurationManager.Configuration.Game.StopAsking();
}
