namespace Vantor.SDK;

/// <content>Members of the game's entry point to the SDK that are ready for use, but called by nothing yet.</content>
public sealed partial class Keelson
{
    /// <summary>The device's id. Keep it secret: it can be used to sign in as the guest of this device.</summary>
    public string UDID => UDIDManager.GetUDID();

    /// <summary>Returns the texts of the SDK's own screens.</summary>
    public VantorI18N GetPreparedI18N() => Modules.Get<VantorI18N>();

    /// <summary>
    /// Tells the player that the login has failed. The player can try again or leave the game. Returns the new session; null if the player leaves, or must
    /// sign in again.
    /// </summary>
    /// <param name="exitAction">Called when the player leaves. By default, the game ends.</param>
    /// <param name="retryAction">Called when the player tries again. By default, this is <see cref="QuickLogin"/>.</param>
    public Task<VantorSession?> ShowQuickLoginFailPanel(VantorError error, Action? exitAction = null, Func<Task<(VantorError Error, VantorSession? Session)>>? retryAction = null) =>
        new QuickLoginFailPresenter(retryAction ?? QuickLogin, exitAction ?? App.Quit).Show(error);
}
