using R3;

namespace Vantor.DevTools.Dungeons;

/// <summary>A part of the editor that can be open or closed. What it shows stands in the editor's skin, by name.</summary>
public abstract class BasePanel
{
    private readonly List<IDisposable> _heard = [];
    private readonly List<IDisposable> _alwaysHeard = [];

    public bool Enable { get; private set; }

    protected static Center Center => Center.singleton;

    protected static DungeonCache? Cache => Center.RetriveData<DungeonCache>();

    protected Transform? mainPanel { get; set; }

    /// <summary>Finds all that the panel needs.</summary>
    public abstract void InitialPanel(DEView _mgr);

    public virtual void OnStart()
    {
        Enable = false;
        Show(false);
    }

    public virtual void OnOpen(object? _obj)
    {
        Enable = true;
        Show(true);
    }

    public virtual void OnClose()
    {
        Enable = false;
        Show(false);
        End(_heard);
    }

    public virtual void OnTick()
    {
    }

    /// <summary>The editor ends.</summary>
    public virtual void OnDispose()
    {
        End(_heard);
        End(_alwaysHeard);
    }

    /// <summary>Something about the dungeon isn't saved yet.</summary>
    protected static void TellChanged() => Center.Controller.ExecuteCommandAsync<Command_EditorChanged>(true);

    /// <summary>Until the panel closes.</summary>
    protected void Hear<T>(Action<T> handler) => _heard.Add(MessageBroker.Default.Receive<T>().Subscribe(handler));

    /// <summary>Also while it is closed.</summary>
    protected void HearAlways<T>(Action<T> handler) => _alwaysHeard.Add(MessageBroker.Default.Receive<T>().Subscribe(handler));

    /// <param name="_path">Names with "/" between them, each at any depth below the one before.</param>
    /// <returns>Null when there is no such thing.</returns>
    protected T? GetChild<T>(string _path) where T : class => mainPanel == null ? null : mainPanel.DeepFindComponent<T>(_path);

    protected static Transform FindRoot(DEView view, string name) =>
        view.Root!.DeepFindChild(name) is var found && found != null ? found : throw new InvalidOperationException($"The editor has no {name}");

    private static void End(List<IDisposable> heard)
    {
        heard.ForEach(static one => one.Dispose());
        heard.Clear();
    }

    private void Show(bool isShown)
    {
        if (mainPanel != null)
        {
            mainPanel.Owner.SetActive(isShown);
        }
    }
}
