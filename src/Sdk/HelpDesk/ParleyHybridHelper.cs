namespace Vantor.SDK;

/// <summary>The phone's own help desk, got ready when the SDK starts. Without one, nothing happens: the game knows its page.</summary>
public sealed class ParleyHybridHelper
{
    private readonly IParleyHybridHelper? _page = Get(isDialog: false);
    private readonly IParleyHybridHelper? _dialog = Get(isDialog: true);

    public static ParleyHybridHelper ShareInstance => Shared.Of<ParleyHybridHelper>();

    /// <summary>It stands over the game, not in its place.</summary>
    public bool bDialogMode { get; set; } = true;

    private IParleyHybridHelper? Instance => bDialogMode ? _dialog : _page;

    public void Hide() => Instance?.Hide();

    public void Show() => Instance?.Show();

    private static IParleyHybridHelper? Get(bool isDialog)
    {
        var configuration = VantorConfigurationManager.Configuration;
        var own = configuration.Game.Phone.GetParley(isDialog, UDIDManager.GetUDID(), configuration.GameId);
        UniformLogger.Info(nameof(ParleyHybridHelper), own == null ? "there is no help desk" : "there is a help desk");
        return own;
    }
}
