namespace Vantor.SDK;

/// <summary>The help desk: the phone's own, or else its page in the browser.</summary>
public sealed class ParleyHybridHelper : AbstractBaseModule
{
    private readonly IParleyHybridHelper? _page = Get(isDialog: false);
    private readonly IParleyHybridHelper? _dialog = Get(isDialog: true);

    /// <summary>It stands over the game, not in its place.</summary>
    public bool bDialogMode { get; set; } = true;

    private IParleyHybridHelper? Instance => bDialogMode ? _dialog : _page;

    public void Hide() => Instance?.Hide();

    /// <summary>The page opens also when it won't know the player.</summary>
    public async Task Show()
    {
        if (Instance is { } own)
        {
            own.Show();
            return;
        }
        PrivateLink.Open((await ModulesManager.ShareInstance.Get<VantorURLBundle>().ServiceURL()).Address);
    }

    private static IParleyHybridHelper? Get(bool isDialog) => Configuration.Game.Phone.GetParley(isDialog, UDIDManager.GetUDID(), Configuration.GameId);
}
