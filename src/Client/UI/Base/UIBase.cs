using Vantor.UI.UIAnimation;

namespace Vantor.UI.Base;

/// <summary>
/// Base class of all panels: screens, dialogs, tips and messages. Each panel derives from the base class of its layer. An exception in
/// <see cref="OnCreate"/> undoes the opening. In other overrides, exceptions are only logged.
/// </summary>
public abstract partial class UIBase : Component
{
    /// <summary>Id of the last opening or closing animation, by which it can be stopped; -1 for none.</summary>
    private int _CurAnimationId = -1;

    /// <summary>Whether the scene behind the panel isn't drawn while the panel fills the screen.</summary>
    private bool _ClearCameraCullingMask;

    /// <summary>Raised once, when the panel has closed; the argument is the panel.</summary>
    public event Action<UIBase>? CloseEvent;

    /// <summary>Id of the interface animation that the skin plays when the panel opens; below 0 for none.</summary>
    public int OpenAnimatonId { get; set; } = 2; // fades in

    /// <summary>Id of the interface animation that the skin plays when the panel closes; below 0 for none.</summary>
    public int CloseAnimatonId { get; set; } = 3; // fades out

    /// <summary>Whether opening this screen stops the music of the screen that it covers. Only for a <see cref="UIBase_Panel"/>.</summary>
    public bool StopUIMusic { get; set; } = true;

    /// <summary>The full name of the panel's class, which is its key in <see cref="UIMgr"/>; empty while the panel is closing.</summary>
    public string UIName { get; internal set; } = "";

    public SceneObject SkinObject { get; internal set; } = null!;

    /// <summary>
    /// Whether clicks beside the panel always reach what is behind it, and the back key doesn't close it. For panels that mustn't interrupt the player.
    /// </summary>
    public virtual bool LetsClicksPass => false;

    /// <summary>The named controls of the skin.</summary>
    protected ControlIndex Controls => SkinObject.GetComponent<ControlIndex>()!;

    /// <summary>Begins when the panel opens. While it lasts, a click may be the second one of the double click that has opened the panel.</summary>
    protected ClickPause OpeningPause { get; } = ClickPause.Begin();

    /// <summary>Whether the panel fills the screen. It then hides the main screen.</summary>
    internal bool IsFullPanel { get; private set; }

    public abstract AssetInfo GetSkinAssetInfo();

    public abstract UILayer GetLayer();

    /// <summary>Called when the skin has been created, to find controls and register for messages. An exception undoes the opening.</summary>
    public virtual void OnCreate()
    {
    }

    /// <summary>Called when the opening animation is over.</summary>
    public virtual void OnShowed()
    {
    }

    /// <summary>Called when another screen covers this one. Only for a <see cref="UIBase_Panel"/>.</summary>
    public virtual void OnLoseFocus()
    {
    }

    /// <summary>Called when this screen was covered and is on top again. Only for a <see cref="UIBase_Panel"/>.</summary>
    public virtual void OnReshowed()
    {
    }

    /// <summary>Whether the panel may close now. Not called when it is closed immediately.</summary>
    public virtual bool OnCloseQuery() => true;

    /// <summary>
    /// Called just before the closed panel is destroyed. Overrides must call the base method, which raises
    /// <see cref="CloseEvent"/>.
    /// </summary>
    public virtual void OnClosed()
    {
        var handlers = CloseEvent;
        CloseEvent = null;
        handlers?.Invoke(this);
    }

    /// <param name="Immediately">Whether to close without asking <see cref="OnCloseQuery"/> and without an animation.</param>
    public virtual void Close(bool Immediately = false)
    {
        if (Immediately)
        {
            UIMgr.instance.ClosePanelImmediately(UIName);
            return;
        }
        UIMgr.instance.ClosePanel(UIName);
    }

    /// <summary>Plays the opening animation. Returns the seconds until the panel counts as open.</summary>
    public virtual float OnOpenAnimation() => PlayAnimation(OpenAnimatonId);

    /// <summary>Plays the closing animation. Returns the seconds until the skin is destroyed.</summary>
    public virtual float OnCloseAnimation() => PlayAnimation(CloseAnimatonId);

    /// <summary>Hides everything behind a panel that fills the screen: the main screen, the island and, by default, every other view.</summary>
    public virtual void SetFullPanel(bool ClearCameraCullingMask = true)
    {
        if (UIMgr.instance.GetMainUIVisible())
        {
            ShowMainUI(false);
        }
        IsFullPanel = true;
        _ClearCameraCullingMask = ClearCameraCullingMask;
        if (ClearCameraCullingMask)
        {
            UIMgr.instance.SceneHider.HideScene(this);
        }
    }

    /// <summary>Shows the main screen again, and the scene if no other panel hides it.</summary>
    public virtual void FullPanelClose()
    {
        if (!IsFullPanel)
        {
            return;
        }
        IsFullPanel = false;
        if (!UIMgr.instance.GetMainUIVisible())
        {
            ShowMainUI(true);
        }
        UIMgr.instance.SceneHider.ShowScene(this);
    }

    /// <inheritdoc cref="IsFullPanel"/>
    public bool GetIsFullPanel() => IsFullPanel;

    /// <summary>Whether the scene isn't drawn while the panel fills the screen.</summary>
    public bool GetClearCameraCullingMask() => _ClearCameraCullingMask;

    /// <summary>Shows the scene again, even if panels that hide it are still open.</summary>
    public void ResetCullingMask() => UIMgr.instance.SceneHider.ShowSceneNow();

    /// <summary>Registers a callback for a kind of bus message, until the panel closes. New code uses <c>this.Hear</c>.</summary>
    public void RegisterSysMessageCallback(SysMessageTypes SMT, MessageCallback aCallback) =>
        UISysMessageMgr.GetInstance().RegisterSysMessageCallback(this, SMT, aCallback);

    /// <summary>Makes these buttons of the skin close the panel.</summary>
    protected void CloseWith(params ReadOnlySpan<string> buttons)
    {
        foreach (var button in buttons)
        {
            Controls.OnClick(button, () => Close());
        }
    }

    /// <summary>
    /// Sets what happens when the player clicks a button that fills the panel or the screen, such as closing the panel. The second click of the double
    /// click that has opened the panel is ignored.
    /// </summary>
    protected void OnSurfaceClick(string button, Action onClick) => Controls.OnClick(button, () =>
    {
        if (OpeningPause.IsOver)
        {
            onClick();
        }
    });

    protected override void Destroyed() => FullPanelClose();

    /// <summary>Calls an override of the panel. Exceptions are logged, so that they can't interrupt the opening and closing of panels.</summary>
    internal void Call(Action step) => Call(() =>
    {
        step();
        return true;
    }, true, step.Method.Name);

    /// <summary>Calls an override of the panel and returns its result. After an exception, logs it and returns <paramref name="otherwise"/>.</summary>
    internal T Call<T>(Func<T> step, T otherwise) => Call(step, otherwise, step.Method.Name);

    private T Call<T>(Func<T> step, T otherwise, string name)
    {
        try
        {
            return step();
        }
        catch (Exception error)
        {
            Log.Error(error, $"{GetType().Name}.{name}");
            return otherwise;
        }
    }

    private static void ShowMainUI(bool isShown)
    {
        SelfSceneController.GetInstance().SetMapEnabled(isShown);
        UIMgr.instance.SetMainUIVisible(isShown);
        var hidden = isShown ? 0 : 1; // 1 hides the buttons of the main screen
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation, hidden, hidden);
    }

    private float PlayAnimation(int id)
    {
        if (id < 0)
        {
            return 0;
        }
        var player = UIAnimationPlayer.GetInstance();
        player.Stop(_CurAnimationId);
        var played = player.Play(SkinObject, id);
        _CurAnimationId = played?.RunningId ?? -1;
        return played?.Duraton ?? 0;
    }
}
