namespace Vantor.UI.Mgr;

/// <summary>The screens, stacked: only the one on top is seen, and if it is a window, the full screen that it was opened from.</summary>
public sealed class UIMgr_Panel : UIMgr_Base
{
    private readonly LayerBase _PanelBase;

    /// <summary>The covered screens, the one below the top last.</summary>
    private readonly List<UIBase_Panel> _PanelStack = [];
    private UIBase_Panel? _CurUI;

    public UIMgr_Panel(Transform canvas) : base(canvas) => _PanelBase = new(canvas, () => CloseFirstPanel());

    public override UIBase? GetCurPanel() => _CurUI;

    public override void OpenPanel(UIBase aPanelBase)
    {
        var panel = (UIBase_Panel)aPanelBase;
        if (_CurUI != null)
        {
            Cover(_CurUI, panel);
        }
        base.OpenPanel(panel);
        _CurUI = panel;
        PanelMusic.Play(panel);
        ShowScreens(panel);
    }

    public override void Raise(UIBase panel)
    {
        var covered = (UIBase_Panel)panel;
        if (_PanelStack.Remove(covered))
        {
            Cover(_CurUI!, covered);
            _CurUI = covered;
            covered.SkinObject.Transform.SetAsLastSibling();
            Uncover(covered);
        }
    }

    public override void ClosePanel(UIBase aPanelBase, bool Immediately = false)
    {
        var panel = (UIBase_Panel)aPanelBase;
        PanelMusic.Stop(panel);
        base.ClosePanel(panel, Immediately);
        if (_PanelStack.Remove(panel))
        {
            Log.Info($"当前处于panel层,本层逻辑只允许关闭当前窗口,{panel.GetType().Name}");
            // It may just have given the scene back, which the screen on top still hides.
            RenewFullPanel(_CurUI!);
            ShowScreens(_CurUI!);
            return;
        }
        if (_PanelStack.Count > 0)
        {
            _CurUI = _PanelStack[^1];
            _PanelStack.RemoveAt(_PanelStack.Count - 1);
            Uncover(_CurUI);
            return;
        }
        _CurUI = null;
        if (Immediately)
        {
            _PanelBase.Hide();
        }
    }

    public override float OpenAnimation() => _Dic.Count == 1 ? _PanelBase.FadeIn() : 0;

    public override float CloseAnimation() => _Dic.Count == 0 ? _PanelBase.FadeOut() : 0;

    public override bool CloseFirstPanel()
    {
        if (_CurUI == null)
        {
            _PanelBase.Hide();
            return false;
        }
        UIMgr.instance.ClosePanel(_CurUI.UIName);
        return true;
    }

    public override void SetPanelBaseVisible(bool v)
    {
        if (v && _CurUI != null)
        {
            _PanelBase.Show(below: _CurUI.SkinObject.Transform);
            return;
        }
        _PanelBase.Hide();
    }

    /// <summary>The screen is told so when it is no longer seen.</summary>
    private void Cover(UIBase_Panel panel, UIBase_Panel next)
    {
        _PanelStack.Add(panel);
        ShowScreens(next);
        panel.Call(panel.OnLoseFocus);
        if (next.StopUIMusic)
        {
            PanelMusic.Stop(panel);
        }
    }

    private void Uncover(UIBase_Panel panel)
    {
        panel.SkinObject.SetActive(true);
        ShowScreens(panel);
        PanelMusic.Play(panel);
        panel.Call(panel.OnReshowed);
        RenewFullPanel(panel);
    }

    private static void RenewFullPanel(UIBase_Panel panel)
    {
        if (panel.GetIsFullPanel())
        {
            panel.SetFullPanel(panel.GetClearCameraCullingMask());
        }
    }

    /// <summary>A full screen hides the scene as well, so without it a window would stand on nothing.</summary>
    private void ShowScreens(UIBase_Panel top)
    {
        var behind = top.NeedPanelBase ? _PanelStack.FindLast(static covered => covered.GetIsFullPanel()) : null;
        _PanelStack.ForEach(covered => covered.SkinObject.SetActive(covered == behind));
        if (top.NeedPanelBase)
        {
            _PanelBase.Show(below: top.SkinObject.Transform);
            return;
        }
        _PanelBase.Hide();
    }
}
