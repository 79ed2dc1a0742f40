using System.Collections;
using Vantor.SDK;
using Vantor.UI.UIEffect;

namespace Vantor.UI.Mgr;

/// <summary>Opens and closes panels on their layers, at most one of a class. Clicks are blocked while a panel opens or closes.</summary>
public sealed partial class UIMgr : Component
{
    /// <summary>All open panels by <see cref="UIBase.UIName"/>, the oldest first.</summary>
    private readonly OrderedDictionary<string, UIBase> AllDic = [];

    /// <summary>The canvas of each layer.</summary>
    private readonly Dictionary<UILayer, Transform> layerDict = [];

    /// <summary>The object that manages the panels of each layer.</summary>
    private readonly Dictionary<UILayer, UIMgr_Base> PanelMgrDic = [];

    public static UIMgr instance { get; private set; } = null!;

    /// <summary>Whether a notice, a question or a window of the account SDK is open, such as the agreements.</summary>
    public bool IsPlayerAsked => HasPanel(UILayer.Info) || HasPanel(UILayer.Input) || VantorSDKCanvas.ChildCount > 0;

    /// <summary>Begins when a screen closes. While it lasts, a click may be the second one of the double click that has closed the screen.</summary>
    public ClickPause ClosingPause { get; private set; }

    internal SceneHider SceneHider { get; } = new();

    /// <summary>Opens a panel. If it is already open, returns that panel; a covered screen then comes to the top.</summary>
    /// <exception cref="PanelFailedException">The panel has no skin, or its OnCreate has failed. Nothing of it is left.</exception>
    public T OpenPanel<T>() where T : UIBase, new()
    {
        GetEffectScale(); // determines the scale for effects, which is then kept
        var key = typeof(T).FullName!;
        if (AllDic.TryGetValue(key, out var open))
        {
            PanelMgrDic[open.GetLayer()].BringToFront(open);
            return (T)open;
        }
        var panel = _BaseCanvas.AddComponent<T>();
        panel.UIName = key;
        Create(panel);
        AllDic.Add(key, panel);
        var layer = panel.GetLayer();
        PanelMgrDic[layer].OpenPanel(panel);
        StartRoutine(Open(panel, PanelMgrDic[layer]));
        Post(SysMessageTypes.SMT_Guide_OpenPanel, (int)layer, key);
        return panel;
    }

    /// <summary>Whether a panel of this class is open.</summary>
    public bool PanelOpened<T>() where T : UIBase => AllDic.ContainsKey(typeof(T).FullName!);

    /// <summary>Closes a panel with its animation, unless the panel refuses. Does nothing if it isn't open.</summary>
    public void ClosePanel<T>() where T : UIBase => ClosePanel(typeof(T).FullName!);

    /// <param name="name">The full name of the panel's class.</param>
    public void ClosePanel(string name)
    {
        if (!AllDic.TryGetValue(name, out var panel) || !panel.Call(panel.OnCloseQuery, otherwise: true)) // a panel whose check throws an exception can be closed
        {
            return;
        }
        Unregister(panel);
        PanelMgrDic[panel.GetLayer()].ClosePanel(panel);
        StartRoutine(Close(panel));
    }

    /// <summary>Closes a panel at once, without an animation and without asking it.</summary>
    public void ClosePanelImmediately<T>() where T : UIBase => ClosePanelImmediately(typeof(T).FullName!);

    /// <param name="name">The full name of the panel's class.</param>
    public void ClosePanelImmediately(string name)
    {
        if (!AllDic.TryGetValue(name, out var panel))
        {
            return;
        }
        Unregister(panel);
        panel.Call(panel.OnClosed);
        PanelMgrDic[panel.GetLayer()].ClosePanel(panel, Immediately: true);
        DestryPanel(panel, "");
    }

    /// <summary>Closes panels at once, the newest first and without asking them. Ends all blocks of clicks.</summary>
    /// <param name="withOutPanel">Full name of the class of a panel that stays open; empty for none.</param>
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
        UnblockAll();
    }

    /// <summary>
    /// Closes the panels above a layer. Messages and panels that let clicks pass stay open, and so do dialogs for which
    /// <see cref="UIBase_Input.StaysOpen"/> is true.
    /// </summary>
    public void ClosePanelsAbove(UILayer layer)
    {
        foreach (var (name, panel) in AllDic.Reverse().ToArray())
        {
            if (panel.GetLayer() > layer && panel.GetLayer() <= UILayer.Tips && !panel.LetsClicksPass && panel is not UIBase_Input { StaysOpen: true })
            {
                ClosePanel(name);
            }
        }
    }

    /// <summary>Handles the back key, usually by closing the newest panel of the topmost layer. Returns false if no layer reacts to the key.</summary>
    /// <param name="IgnorGuide">Whether to skip the tutorial, whose panels use up the key.</param>
    public bool CloseFirstPanel(bool IgnorGuide = false) => CloseFirstPanel(IgnorGuide ? UILayer.Msg : UILayer.Guide, UILayer.Main);

    /// <summary>Closes the newest tip, dialog or panel with information above a layer. Returns false if there is none.</summary>
    internal bool CloseFirstPanelAbove(UILayer layer) => CloseFirstPanel(UILayer.Tips, layer + 1);

    private bool CloseFirstPanel(UILayer highest, UILayer lowest)
    {
        for (var layer = highest; layer >= lowest; layer--)
        {
            // The screens of the account SDK lie above the layer Panel.
            if (layer == UILayer.Panel && VantorSDKCanvas.ChildCount > 0)
            {
                if (VantorSDKCanvas.Owner.GetComponentsInChildren<VantorScreen>() is [.., var uppermost])
                {
                    uppermost.GoBack();
                }
                return true;
            }
            if (PanelMgrDic[layer].CloseFirstPanel())
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Returns the top panel of a layer, or null. Only the layers for screens, information and tips support this.</summary>
    public UIBase? GetCurPanel(UILayer aLayer) => PanelMgrDic[aLayer].GetCurPanel();

    /// <summary>Whether a screen or a panel with information is open.</summary>
    public bool HasPanel() => HasPanel(UILayer.Panel) || HasPanel(UILayer.Info);

    public bool HasPanel(UILayer aUILayer) => PanelMgrDic[aUILayer].GetPanelCount() > 0;

    public bool IsGuideRunning() => HasPanel(UILayer.Guide);

    /// <summary>Shows the background behind the panels of a layer, which catches the clicks beside them.</summary>
    public void ShowPanelBase(UILayer aLayer) => PanelMgrDic[aLayer].SetPanelBaseVisible(true);

    /// <summary>Hides the background that <see cref="ShowPanelBase"/> shows.</summary>
    public void HidePanelBase(UILayer aLayer) => PanelMgrDic[aLayer].SetPanelBaseVisible(false);

    protected override void Created()
    {
        instance = this;
        FindCanvases();
        PanelMgrDic[UILayer.Main] = new UIMgr_Main(layerDict[UILayer.Main]);
        PanelMgrDic[UILayer.Tips] = new UIMgr_Tips(layerDict[UILayer.Tips]);
        PanelMgrDic[UILayer.Input] = new UIMgr_Input(layerDict[UILayer.Input]);
        PanelMgrDic[UILayer.Panel] = new UIMgr_Panel(layerDict[UILayer.Panel]);
        PanelMgrDic[UILayer.Info] = new UIMgr_Info(layerDict[UILayer.Info]);
        PanelMgrDic[UILayer.Msg] = new UIMgr_Msg(layerDict[UILayer.Msg]);
        PanelMgrDic[UILayer.Guide] = new UIMgr_Guide(layerDict[UILayer.Guide]);
    }

    protected override void Frame()
    {
        EndForgottenBlock();
        UIEffectPlayer.GetInstance().Update(Time.Delta);
    }

    /// <summary>Creates the panel's skin and calls its OnCreate. If that fails, removes everything and throws an exception.</summary>
    private void Create(UIBase panel)
    {
        Time.ShortenFrame(); // so that the opening animation is seen from its start
        var layer = panel.GetLayer();
        layerDict[layer].Owner.SetActive(true);
        try
        {
            panel.SkinObject = ResourcesManager.Instance.Instantiate(panel.GetSkinAssetInfo(), layerDict[layer])!;
            if (panel.SkinObject == null)
            {
                throw new InvalidOperationException($"there is no skin {panel.GetSkinAssetInfo().path}");
            }
            panel.OnCreate();
        }
        catch (Exception cause)
        {
            Log.Error(cause, $"creation of {panel.UIName}");
            Unregister(panel);
            DestroyObjects(panel);
            HideIfEmpty(layer);
            throw new PanelFailedException(panel.UIName, cause);
        }
    }

    private IEnumerator Open(UIBase panel, UIMgr_Base layerManager)
    {
        var hasBlocked = Block(panel);
        try
        {
            yield return Wait.Seconds(Math.Max(layerManager.OpenAnimation(), panel.Call(panel.OnOpenAnimation, 0)));
            // A panel that has been closed in the meantime doesn't get this call.
            if (AllDic.TryGetValue(panel.UIName, out var open) && open == panel)
            {
                panel.Call(panel.OnShowed);
            }
        }
        finally
        {
            Unblock(hasBlocked);
        }
    }

    private IEnumerator Close(UIBase panel)
    {
        var hasBlocked = Block(panel);
        var key = panel.UIName;
        var layer = panel.GetLayer();
        // A new panel of the same class can open before this one is destroyed.
        panel.UIName = "";
        try
        {
            yield return Wait.Seconds(Math.Max(PanelMgrDic[layer].CloseAnimation(), panel.Call(panel.OnCloseAnimation, 0)));
            panel.Call(panel.OnClosed);
            DestryPanel(panel, key);
            HideIfEmpty(layer);
        }
        finally
        {
            Unblock(hasBlocked);
        }
    }

    /// <summary>Removes a panel from the open ones, and ends its registrations for bus messages.</summary>
    private void Unregister(UIBase panel)
    {
        ClosingPause = panel is UIBase_Panel ? ClickPause.Begin() : ClosingPause;
        panel.Call(panel.FullPanelClose);
        UISysMessageMgr.GetInstance().UnRegisterSysMessageCallback(panel);
        AllDic.Remove(panel.UIName);
    }

    /// <param name="PanelName">The full name of the panel's class; empty if the panel was closed immediately.</param>
    private static void DestryPanel(UIBase panel, string PanelName)
    {
        Post(SysMessageTypes.SMT_Guide_ClosePanel, 0, PanelName);
        DestroyObjects(panel);
    }

    private static void DestroyObjects(UIBase panel)
    {
        Destroy(panel.SkinObject);
        Destroy(panel);
    }

    private void HideIfEmpty(UILayer layer) => layerDict[layer].Owner.SetActive(PanelMgrDic[layer].GetPanelCount() > 0);
}
