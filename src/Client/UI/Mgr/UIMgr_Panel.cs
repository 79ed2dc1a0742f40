using Vantor.UI.Main;

namespace Vantor.UI.Mgr;

/// <summary>Manages the stack of screens. Usually, only the top screen is visible.</summary>
public sealed class UIMgr_Panel : UIMgr_Base
{
    /// <summary>The background of screens with NeedPanelBase. A click on it closes the screen.</summary>
    private readonly LayerBackground _PanelBase;

    /// <summary>The covered screens. The last one is directly below the top.</summary>
    private readonly List<UIBase_Panel> _PanelStack = [];

    /// <summary>The screen on top; null if none is open.</summary>
    private UIBase_Panel? _CurUI;

    public UIMgr_Panel(Transform canvas) : base(canvas) => _PanelBase = new(canvas, () => CloseFirstPanel());

    public override UIBase? GetCurPanel() => _CurUI;

    public override void OpenPanel(UIBase panel)
    {
        var screen = (UIBase_Panel)panel;
        if (_CurUI != null)
        {
            Cover(_CurUI, screen);
        }
        base.OpenPanel(screen);
        _PanelBase.IgnoreClicksBriefly();
        _CurUI = screen;
        PanelMusic.Play(screen);
        ShowScreens(screen); // Cover has already done this, but OnLoseFocus can have closed other screens since
    }

    public override void BringToFront(UIBase panel)
    {
        var covered = (UIBase_Panel)panel;
        if (_PanelStack.Remove(covered))
        {
            _PanelBase.IgnoreClicksBriefly();
            Cover(_CurUI!, covered);
            _CurUI = covered;
            covered.SkinObject.Transform.SetAsLastSibling();
            PlayerResourcesPanel.BringToFront(covered.SkinObject);
            Uncover(covered);
        }
    }

    public override void ClosePanel(UIBase panel, bool Immediately = false)
    {
        var screen = (UIBase_Panel)panel;
        PanelMusic.Stop(screen);
        base.ClosePanel(screen, Immediately);
        if (_PanelStack.Remove(screen))
        {
            Log.Error($"当前处于panel层,本层逻辑只允许关闭当前窗口,{screen.GetType().Name}"); // "On the layer of panels, only the current panel can be closed."
            // Closing a full screen shows the scene again. If the top screen is a full screen, the scene must stay hidden.
            HideSceneAgain(_CurUI!);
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

    // _Dic contains the open screens, including the covered ones.
    public override float OpenAnimation() => _Dic.Count == 1 ? _PanelBase.FadeIn() : 0;

    public override float CloseAnimation() => _Dic.Count == 0 ? _PanelBase.FadeOut() : 0;

    public override bool CloseFirstPanel()
    {
        if (_CurUI == null)
        {
            _PanelBase.Hide();
            return false;
        }
        CloseMenuOrPanel(_CurUI);
        return true;
    }

    public override void SetPanelBaseVisible(bool v)
    {
        if (v && _CurUI != null)
        {
            _PanelBase.Show(behind: _CurUI.SkinObject.Transform);
            return;
        }
        _PanelBase.Hide();
    }

    /// <summary>Covers a screen with the next one. <see cref="UIBase.OnLoseFocus"/> is called after the screen has been hidden.</summary>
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

    /// <summary>Shows a screen that was covered, plays its music, and hides the scene again if it is a full screen.</summary>
    private void Uncover(UIBase_Panel panel)
    {
        panel.SkinObject.SetActive(true);
        ShowScreens(panel);
        PanelMusic.Play(panel);
        panel.Call(panel.OnReshowed);
        HideSceneAgain(panel);
    }

    /// <summary>If this is a full screen, hides the main screen and the scene again.</summary>
    private static void HideSceneAgain(UIBase_Panel panel)
    {
        if (panel.GetIsFullPanel())
        {
            panel.SetFullPanel(panel.GetClearCameraCullingMask());
        }
    }

    /// <summary>
    /// Hides the covered screens. If the top screen has a dimmed background (NeedPanelBase), the newest full screen stays visible behind it. Otherwise,
    /// there would be nothing behind the top screen, because a full screen hides the scene.
    /// </summary>
    private void ShowScreens(UIBase_Panel top)
    {
        var behind = top.NeedPanelBase ? _PanelStack.FindLast(static covered => covered.GetIsFullPanel()) : null;
        _PanelStack.ForEach(covered => covered.SkinObject.SetActive(covered == behind));
        if (top.NeedPanelBase)
        {
            _PanelBase.Show(behind: top.SkinObject.Transform);
            return;
        }
        _PanelBase.Hide();
    }
}
