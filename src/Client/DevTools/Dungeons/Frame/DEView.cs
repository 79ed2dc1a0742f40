namespace Vantor.DevTools.Dungeons;

/// <summary>The panels of the dungeon editor, by name.</summary>
public sealed partial class DEView : IDisposable
{
    private const string _canvas = "Canvas_Main";

    private readonly Dictionary<string, BasePanel?> panels = [];
    private bool _isDisposed;

    public DEView()
    {
        var canvas = Scene.Find(_canvas);
        Root = canvas == null ? null : canvas.Transform as RectTransform;
    }

    /// <summary>The object under which the panels find their controls; null if there is none.</summary>
    public RectTransform? Root { get; }

    /// <summary>Registers a panel and prepares it. The panel is closed at first, except <see cref="Panel_Loading"/>.</summary>
    /// <param name="_panel">Null to reserve only the name.</param>
    public void RegisterPanel(string _name, BasePanel? _panel)
    {
        if (_isDisposed)
        {
            return;
        }
        if (!panels.TryAdd(_name, _panel))
        {
            throw new InvalidOperationException($"该key：{_name} 值的Panel已注册，重复注册前请先注销"); // "A panel is already registered under this name."
        }
        _panel?.InitialPanel(this);
        _panel?.OnStart();
    }

    public BasePanel? GetPanel(string _name) => panels.GetValueOrDefault(_name);

    /// <summary>Opens a panel. Does nothing if it is open already, or if there is none with this name.</summary>
    /// <param name="_obj">What the panel needs, such as the types of heroes to list; null for most panels.</param>
    public void OpenPanel(string _name, object? _obj = null)
    {
        if (GetPanel(_name) is { Enable: false } panel)
        {
            panel.OnOpen(_obj);
        }
    }

    public void ClosePanel(string _name)
    {
        if (GetPanel(_name) is { Enable: true } panel)
        {
            panel.OnClose();
        }
    }

    /// <summary>Ends all panels. Afterwards, none can be registered or opened.</summary>
    public void Dispose()
    {
        foreach (var panel in panels.Values)
        {
            panel?.OnDispose();
        }
        panels.Clear();
        _isDisposed = true;
    }
}
