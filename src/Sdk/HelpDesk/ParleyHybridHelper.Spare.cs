namespace Vantor.SDK;

/// <content>Shows and hides the help desk (Parley in names) on phones. These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ParleyHybridHelper
{
    private readonly IParleyHybridHelper? _page = GetHelpDesk(isDialog: false);
    private readonly IParleyHybridHelper? _dialog = GetHelpDesk(isDialog: true);

    /// <summary>Whether the help desk opens on top of the game instead of replacing it.</summary>
    public bool bDialogMode { get; set; } = true;

    private IParleyHybridHelper? Instance => bDialogMode ? _dialog : _page;

    public void Hide() => Instance?.Hide();

    public void Show() => Instance?.Show();

    private static IParleyHybridHelper? GetHelpDesk(bool isDialog)
    {
        var configuration = VantorConfigurationManager.Configuration;
        var helpDesk = configuration.Game.Phone.GetParley(isDialog, UDIDManager.GetUDID(), configuration.GameId);
        UniformLogger.Info(nameof(ParleyHybridHelper), helpDesk == null ? "there is no help desk" : "there is a help desk");
        return helpDesk;
    }
}
