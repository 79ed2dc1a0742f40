namespace Vantor.UI.Activity;

/// <summary>The page of one event in a panel with tabs. The page updates itself when its tab is selected.</summary>
public abstract class ActivityBase : SkinPart
{
    /// <summary>Whether <see cref="Init"/> has run. Before that, the page isn't updated.</summary>
    private bool _isReady;

    /// <summary>Whether the player has come from the expedition, and returns there when the panel closes.</summary>
    public bool IsKingExpTurnTo { get; set; }

    /// <summary>
    /// Callback that closes the panel. While another tab is selected, the callback only updates the tabs, so that the end of a hidden event doesn't
    /// close the panel.
    /// </summary>
    public Action CloseActivity
    {
        get => Owner.ActiveInHierarchy ? field : RefreshTab;
        set;
    } = static () => { };

    /// <summary>Callback that updates which tabs are shown. Does nothing in the panel of limited-time events.</summary>
    public Action RefreshTab { get; set; } = static () => { };

    /// <summary>Handles a bus message while the page is shown. Use Hear for what must also happen while another tab is selected.</summary>
    protected void HearWhileShown(SysMessageTypes kind, Action<int, object?> handler) => this.Hear(kind, (result, data) =>
    {
        if (Owner.ActiveInHierarchy)
        {
            handler(result, data);
        }
    });

    protected void HearWhileShown(SysMessageTypes kind, Action handler) => HearWhileShown(kind, (_, _) => handler());

    protected void HearWhileShown<T>(SysMessageTypes kind, Action<int, T> handler) => this.Hear<T>(kind, (result, payload) =>
    {
        if (Owner.ActiveInHierarchy)
        {
            handler(result, payload);
        }
    });

    protected void HearWhileShown<T>(SysMessageTypes kind, Action<T> handler) => HearWhileShown<T>(kind, (_, payload) => handler(payload));

    /// <summary>Finds the controls and registers the message handlers.</summary>
    protected abstract void Init();

    /// <summary>Updates the page.</summary>
    protected abstract void Show();

    /// <summary>Closes the panel and leads the player to a feature, if the feature is open.</summary>
    protected void GoToFeature(FunctionOpenType feature)
    {
        if (PlayerSys.GetInstance().CheckFunctionOrExplain(feature))
        {
            CloseActivity();
            Post(SysMessageTypes.SMT_OpenFunction, (int)feature);
        }
    }

    protected sealed override void Started()
    {
        Init();
        _isReady = true;
        Show();
    }

    protected override void Activated()
    {
        if (_isReady)
        {
            Show();
        }
    }
}
