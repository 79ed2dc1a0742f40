using Vantor.UI.UIAnimation;

namespace Vantor.UI.Base;

/// <summary>
/// A panel: every screen, dialog, tip and message is one, derived from the base of its layer. What it looks like is its skin.
/// An error in one of its steps is logged and ends that step only.
/// </summary>
public abstract partial class UIBase : Component
{
    private int _CurAnimationId = -1;
    private bool _ClearCameraCullingMask;

    /// <summary>Called once with the panel, when it has closed.</summary>
    public event Action<UIBase>? CloseEvent;

    /// <summary>Numbers in the table of interface animations, played on the skin; below 0 for none.</summary>
    public int OpenAnimatonId { get; set; } = 2;
    public int CloseAnimatonId { get; set; } = 3;

    /// <summary>On the panel layer: the music of the panel below stops while this one covers it.</summary>
    public bool StopUIMusic { get; set; } = true;

    /// <summary>The panel's key, the full name of its class; empty while it is closing.</summary>
    public string UIName { get; internal set; } = "";

    public SceneObject SkinObject { get; internal set; } = null!;

    /// <summary>For what comes by itself: the player goes on with what he is doing, also while the panel opens and closes.</summary>
    public virtual bool LetsTouchesPass => false;

    /// <summary>The named controls of the skin.</summary>
    protected ControlIndex Controls => SkinObject.GetComponent<ControlIndex>()!;

    internal bool IsFullPanel { get; private set; }

    public abstract AssetInfo GetSkinAssetInfo();

    public abstract UILayer GetLayer();

    /// <summary>The skin stands: find the controls, register for bus messages. An error here undoes the opening.</summary>
    public virtual void OnCreate()
    {
    }

    /// <summary>The opening animation is over.</summary>
    public virtual void OnShowed()
    {
    }

    /// <summary>On the panel layer: another panel covers this one.</summary>
    public virtual void OnLoseFocus()
    {
    }

    /// <summary>On the panel layer: the panel above has closed.</summary>
    public virtual void OnReshowed()
    {
    }

    /// <summary>Whether the panel may close; not asked when it closes at once.</summary>
    public virtual bool OnCloseQuery() => true;

    /// <summary>The panel has closed and is about to go. Overrides call the base, which raises <see cref="CloseEvent"/>.</summary>
    public virtual void OnClosed()
    {
        var listeners = CloseEvent;
        CloseEvent = null;
        listeners?.Invoke(this);
    }

    /// <param name="Immediately">Without being asked, and without animation.</param>
    public virtual void Close(bool Immediately = false)
    {
        if (Immediately)
        {
            UIMgr.instance.ClosePanelImmediately(UIName);
            return;
        }
        UIMgr.instance.ClosePanel(UIName);
    }

    /// <summary>Seconds until the panel counts as open.</summary>
    public virtual float OnOpenAnimation() => PlayAnimation(OpenAnimatonId);

    /// <summary>Seconds until the skin goes.</summary>
    public virtual float OnCloseAnimation() => PlayAnimation(CloseAnimatonId);

    /// <summary>The panel hides all that lies below it: the main interface, and the scene unless it is to be seen.</summary>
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
            UIMgr.instance.Curtain.Close(this);
        }
    }

    /// <summary>Gives the main interface and the scene back.</summary>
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
        UIMgr.instance.Curtain.Open(this);
    }

    public bool GetIsFullPanel() => IsFullPanel;

    public bool GetClearCameraCullingMask() => _ClearCameraCullingMask;

    /// <summary>Shows the scene again although full-screen panels are open.</summary>
    public void ResetCullingMask() => UIMgr.instance.Curtain.OpenAll();

    /// <summary>Ends by itself when the panel closes.</summary>
    public void RegisterSysMessageCallback(SysMessageTypes SMT, MessageCallback aCallback) =>
        UISysMessageMgr.GetInstance().RegisterSysMessageCallback(this, SMT, aCallback);

    /// <summary>These buttons close the panel.</summary>
    protected void CloseWith(params ReadOnlySpan<string> buttons)
    {
        foreach (var button in buttons)
        {
            Controls.OnClick(button, () => Close());
        }
    }

    protected override void Destroyed() => FullPanelClose();

    /// <summary>Calls a step that the panel has written itself: its error must not end what opens and closes panels.</summary>
    internal void Call(Action step) => Call(() =>
    {
        step();
        return true;
    }, true, step.Method.Name);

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
        var hidden = isShown ? 0 : 1;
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
