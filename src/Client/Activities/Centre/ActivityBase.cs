namespace Vantor.UI.Activity;

/// <summary>
/// What a panel of activities shows of one of them. While its tab isn't chosen a view hears nothing; chosen again it shows how
/// things stand.
/// </summary>
public abstract class ActivityBase : SkinPart
{
    private bool _isReady;

    /// <summary>The player comes from the expedition, and goes back there.</summary>
    public bool IsKingExpTurnTo { get; set; }

    /// <summary>
    /// Closes the panel, before the player is sent elsewhere or when the activity is over. If he looks at another view, only the tab
    /// goes. The panel sets this and the next before the view starts.
    /// </summary>
    public Action CloseActivity
    {
        get => Owner.ActiveInHierarchy ? field : RefreshTab;
        set;
    } = static () => { };

    /// <summary>Something has changed on which tabs depend: whether they are there, and their red dots.</summary>
    public Action RefreshTab { get; set; } = static () => { };

    /// <summary>For what only changes the view. The answer to a claim is heard in any case: the player wants to see what he has got.</summary>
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

    /// <summary>Finds the controls, and says what is to be heard.</summary>
    protected abstract void Init();

    /// <summary>Shows how things stand.</summary>
    protected abstract void Show();

    /// <summary>Leads the player to a feature, if that is open.</summary>
    protected void Leave(FunctionOpenType feature)
    {
        if (PlayerSys.GetInstance().AskForFunction(feature))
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
