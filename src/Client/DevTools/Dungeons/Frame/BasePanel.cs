namespace Vantor.DevTools.Dungeons;

/// <summary>A panel of the dungeon editor.</summary>
public abstract partial class BasePanel
{
    private readonly List<IDisposable> _subscriptions = [];
    private readonly List<IDisposable> _permanentSubscriptions = [];

    /// <summary>Whether the panel is open.</summary>
    public bool Enable { get; private set; }

    /// <summary>The objects that the parts of the editor share.</summary>
    protected static Center Center => Center.singleton;

    /// <summary>The cache with the edited dungeon; null until a dungeon has been opened. Its <c>dungeonInfo</c> is null while no dungeon is open.</summary>
    protected static DungeonCache? Cache => Center.RetriveData<DungeonCache>();

    /// <summary>The object that contains the panel's controls.</summary>
    protected Transform? mainPanel { get; set; }

    /// <summary>Finds all controls that the panel needs.</summary>
    public abstract void InitialPanel(DEView _mgr);

    /// <summary>Called once, after the controls were found.</summary>
    public virtual void OnStart()
    {
        Enable = false;
        Show(false);
    }

    /// <param name="_obj">What the caller has passed, such as the types of heroes to list; null for most panels.</param>
    public virtual void OnOpen(object? _obj)
    {
        Enable = true;
        Show(true);
    }

    public virtual void OnClose()
    {
        Enable = false;
        Show(false);
        _subscriptions.DisposeAll();
    }

    /// <summary>Called when the editor is closed.</summary>
    public virtual void OnDispose()
    {
        _subscriptions.DisposeAll();
        _permanentSubscriptions.DisposeAll();
    }

    /// <summary>Reports that the dungeon has unsaved changes.</summary>
    protected static void ReportChange() => Center.Controller.ExecuteCommandAsync<Command_EditorChanged>(true);

    /// <summary>Calls a handler for each message of a type, until the panel is closed.</summary>
    protected void Hear<T>(Action<T> handler) => _subscriptions.Hear(handler);

    /// <summary>Calls a handler for each message of a type, even while the panel is closed.</summary>
    protected void HearAlways<T>(Action<T> handler) => _permanentSubscriptions.Hear(handler);

    /// <summary>Returns a control of the panel, or null if there is no such control.</summary>
    /// <param name="_path">Names separated by "/". Each can be at any depth below the one before.</param>
    protected T? GetChild<T>(string _path) where T : class => mainPanel == null ? null : mainPanel.DeepFindComponent<T>(_path);

    /// <param name="name">Name of the object that contains the panel's controls.</param>
    protected static Transform FindRoot(DEView view, string name) =>
        view.Root!.DeepFindChild(name) is var found && found != null ? found : throw new InvalidOperationException($"The editor has no {name}");

    private void Show(bool isShown)
    {
        if (mainPanel != null)
        {
            mainPanel.Owner.SetActive(isShown);
        }
    }
}
