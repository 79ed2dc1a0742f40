using Vantor.ABManager;

namespace Vantor.UI;

/// <summary>Opens and closes the panels, at most one of a class, each on its layer.</summary>
public sealed class UIMgr : Component
{
    private readonly OrderedDictionary<string, UIBase> AllDic = [];
    private SceneObject _baseCanvas = null!;

    public static UIMgr instance { get; private set; } = null!;

    public SceneObject GetBaseCanvas() => _baseCanvas;

    /// <summary>Opens a panel, or gives the one that is open.</summary>
    public T OpenPanel<T>() where T : UIBase, new()
    {
        var key = typeof(T).FullName!;
        if (AllDic.TryGetValue(key, out var open))
        {
            return (T)open;
        }
        var panel = _baseCanvas.AddComponent<T>();
        var layer = GetLayer(panel.GetLayer());
        layer.Owner.SetActive(true);
        panel.UIName = key;
        panel.SkinObject = ResourcesManager.Instance.Instantiate(panel.GetSkinAssetInfo(), layer, false);
        panel.OnCreate();
        AllDic[key] = panel;
        return panel;
    }

    public bool PanelOpened<T>() where T : UIBase => AllDic.ContainsKey(typeof(T).FullName!);

    public void ClosePanel(string name)
    {
        if (AllDic.TryGetValue(name, out var panel) && panel.OnCloseQuery())
        {
            ClosePanelImmediately(name);
        }
    }

    public void ClosePanelImmediately(string name)
    {
        if (!AllDic.Remove(name, out var panel))
        {
            return;
        }
        UISysMessageMgr.GetInstance().UnRegisterSysMessageCallback(panel);
        panel.OnClosed();
        Destroy(panel.SkinObject);
        Destroy(panel);
    }

    /// <summary>Closes the newest first, without asking them.</summary>
    /// <param name="withOutPanel">The key of a panel that stays.</param>
    public void CloseAll(bool CloseMainUI = false, string withOutPanel = "", bool CloseGuide = false)
    {
        foreach (var (name, panel) in AllDic.Reverse().ToArray())
        {
            var stays = name == withOutPanel || (!CloseMainUI && panel.GetLayer() == UILayer.Main) || (!CloseGuide && panel.GetLayer() == UILayer.Guide);
            if (!stays)
            {
                ClosePanelImmediately(name);
            }
        }
    }

    /// <summary>The back key: closes the uppermost panel over the main interface. False if there is none.</summary>
    public bool CloseFirstPanel(bool IgnorGuide = false)
    {
        var first = AllDic.Values.Where(panel => panel.GetLayer() is not (UILayer.Main or UILayer.Msg)).MaxBy(panel => panel.GetLayer());
        if (first == null)
        {
            return false;
        }
        first.Close();
        return true;
    }

    protected override void Created()
    {
        instance = this;
        _baseCanvas = Scene.Find(BaseCanvas.Name)!;
    }

    private Transform GetLayer(UILayer layer) => _baseCanvas.Transform.Find($"{layer}Canvas")!;
}
