namespace Vantor.UI.Compents;

/// <summary>Pages inside one panel, one of them seen. A page is made when it is first opened and kept until all close.</summary>
public sealed class NestPanel
{
    /// <summary>In the order in which they were first opened.</summary>
    private readonly List<NestPanelBase> _PanelList = [];

    private NestPanelBase? CurPanel;

    public delegate void CloseEvent();

    public event CloseEvent? OnClose;

    /// <summary>Null if the page of this number is of another class.</summary>
    /// <exception cref="InvalidOperationException">There is no such skin.</exception>
    public T? Open<T>(int PanelId, AssetInfo skin, Transform parent) where T : NestPanelBase, new()
    {
        var panel = FindNestPanel(PanelId);
        if (panel == null)
        {
            panel = Make<T>(PanelId, skin, parent);
        }
        if (CurPanel != null)
        {
            CurPanel.Hide();
        }
        panel.Show();
        CurPanel = panel;
        return panel as T;
    }

    public NestPanelBase? FindNestPanel(int PanelId) => _PanelList.Find(panel => panel.GetPanelId() == PanelId);

    /// <summary>Shows the page that was first opened before this one. False if there is none: then nothing is seen.</summary>
    public bool Back()
    {
        if (CurPanel == null)
        {
            return false;
        }
        CurPanel.Hide();
        var before = _PanelList.IndexOf(CurPanel) - 1;
        CurPanel = before < 0 ? null : _PanelList[before];
        if (CurPanel != null)
        {
            CurPanel.Show();
        }
        return CurPanel != null;
    }

    public void Close()
    {
        OnClose?.Invoke();
        _PanelList.ForEach(static panel => panel.OnClose());
        _PanelList.Clear();
        CurPanel = null;
    }

    private T Make<T>(int PanelId, AssetInfo skin, Transform parent) where T : NestPanelBase, new()
    {
        var made = ResourcesManager.Instance.Instantiate(skin, parent, false);
        if (made == null)
        {
            throw new InvalidOperationException($"There is no skin {skin.path}.");
        }
        var panel = made.AddComponent<T>();
        panel.Init();
        panel.SetPanelId(PanelId);
        panel.SetNestPanel(this);
        _PanelList.Add(panel);
        return panel;
    }
}
