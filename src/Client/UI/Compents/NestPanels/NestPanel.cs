namespace Vantor.UI.Compents;

/// <summary>The pages inside a panel, of which one is visible. A page is created when it is first opened, and kept until all are closed.</summary>
public sealed class NestPanel
{
    /// <summary>The pages in the order in which they were first opened.</summary>
    private readonly List<NestPanelBase> _PanelList = [];

    private NestPanelBase? CurPanel;

    public delegate void CloseEvent();

    /// <summary>Raised when all pages are about to close.</summary>
    public event CloseEvent? OnClose;

    /// <summary>Shows a page, and creates it if necessary. Returns null if the page with this id is of another class.</summary>
    /// <exception cref="InvalidOperationException">The skin doesn't exist.</exception>
    public T? Open<T>(int PanelId, AssetInfo skin, Transform parent) where T : NestPanelBase, new()
    {
        var page = FindNestPanel(PanelId);
        if (page == null)
        {
            page = Create<T>(PanelId, skin, parent);
        }
        if (CurPanel != null)
        {
            CurPanel.Hide();
        }
        page.Show();
        CurPanel = page;
        return page as T;
    }

    public NestPanelBase? FindNestPanel(int PanelId) => _PanelList.Find(page => page.GetPanelId() == PanelId);

    /// <summary>Hides the visible page, and shows the page that was created before it. Returns false if there is no earlier page.</summary>
    public bool Back()
    {
        if (CurPanel == null)
        {
            return false;
        }
        CurPanel.Hide();
        var previous = _PanelList.IndexOf(CurPanel) - 1;
        CurPanel = previous < 0 ? null : _PanelList[previous];
        if (CurPanel != null)
        {
            CurPanel.Show();
        }
        return CurPanel != null;
    }

    /// <summary>Closes and destroys all pages.</summary>
    public void Close()
    {
        OnClose?.Invoke();
        _PanelList.ForEach(static page => page.OnClose());
        _PanelList.Clear();
        CurPanel = null;
    }

    private T Create<T>(int PanelId, AssetInfo skin, Transform parent) where T : NestPanelBase, new()
    {
        var skinObject = ResourcesManager.Instance.Instantiate(skin, parent);
        if (skinObject == null)
        {
            throw new InvalidOperationException($"There is no skin {skin.path}.");
        }
        var page = skinObject.AddComponent<T>();
        page.Init();
        page.SetPanelId(PanelId);
        page.SetNestPanel(this);
        _PanelList.Add(page);
        return page;
    }
}
