using Vantor.UI.UIAnimation;

namespace Vantor.UI.CommonDialogBox;

/// <summary>A line of text that appears over the screen and disappears after two seconds. A new line replaces the old one.</summary>
public sealed class MessageInfo : UIBase_Msg
{
    private const float _seconds = 2;
    private const int _appearAnimation = 63;

    private SceneObject _line = null!;
    private Label _text = null!;

    /// <summary>Id by which the line's animation is restarted for each message; 0 before the first message.</summary>
    private int RunningId;

    /// <summary>Seconds until the message disappears.</summary>
    private float HideTime;

    public MessageInfo() => BloackRay = false; // clicks reach what is behind the line

    /// <summary>Raised when the line has disappeared.</summary>
    public event Action? OnShowMessageOver;

    /// <summary>Whether there is a panel in the middle of the screen. The line then appears at the bottom.</summary>
    private static bool IsMiddleCovered =>
        UIMgr.instance.HasPanel(UILayer.Info) || UIMgr.instance.GetCurPanel(UILayer.Panel) is UIBase_Panel { NeedPanelBase: true };

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.CommonDialogBox.MessageTip.Prefab.InfoPanel_prefab;

    public override void OnCreate()
    {
        _line = Controls.Get("GO_Line");
        _text = _line.Controls().Get<Label>("Text_Msg1");
        _line.SetActive(false);
    }

    public void ShowMessage(string Msg)
    {
        _line.Transform.SetParent(Controls.Get(IsMiddleCovered ? "GO_Bottom" : "GO_Top").Transform, keepWorld: false);
        _line.SetActive(true);
        _text.Text = Msg;
        HideTime = _seconds;
        if (RunningId < 1)
        {
            RunningId = UIAnimationPlayer.GetInstance().Play(_line, _appearAnimation, AutoKill: false)?.RunningId ?? 0;
            return;
        }
        UIAnimationPlayer.GetInstance().Restart(RunningId);
    }

    public override void OnClosed()
    {
        base.OnClosed();
        UIAnimationPlayer.GetInstance().Stop(RunningId);
    }

    protected override void Frame()
    {
        if (HideTime <= 0)
        {
            return;
        }
        HideTime -= Time.Delta;
        if (HideTime <= 0)
        {
            _line.SetActive(false);
            OnShowMessageOver?.Invoke();
        }
    }
}
