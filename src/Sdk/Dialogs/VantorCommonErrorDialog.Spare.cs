namespace Vantor.SDK;

/// <content>Ready for use, called by nothing yet.</content>
internal static partial class VantorCommonErrorDialog
{
    /// <inheritdoc cref="VantorConfigurationProvider.StopAsking"/>
    public static void HideDialog() => VantorConfigurationManager.Configuration.Game.StopAsking();
}
