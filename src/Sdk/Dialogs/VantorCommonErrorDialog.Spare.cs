namespace Vantor.SDK;

/// <content>These members are ready for use, but nothing calls them yet.</content>
internal static partial class VantorCommonErrorDialog
{
    /// <summary>Closes the question or message that the SDK shows. Does nothing if there is none.</summary>
    public static void HideDialog() => VantorConfigurationManager.Configuration.Game.StopAsking();
}
