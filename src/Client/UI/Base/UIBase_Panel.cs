using Vantor.UI.UIEffect;

namespace Vantor.UI.Base;

/// <summary>Base class of screens. Only the newest is visible. If its <see cref="NeedPanelBase"/> is true, the newest full screen stays visible behind it.</summary>
public abstract partial class UIBase_Panel : UIBase
{
    /// <summary>Running ids of the effects that the panel has started.</summary>
    private readonly List<int> UIEffectIdList = [];

    /// <summary>Whether everything behind the screen is dimmed, and a click beside the screen closes it.</summary>
    public bool NeedPanelBase { get; set; } = true;

    public sealed override UILayer GetLayer() => UILayer.Panel;

    /// <summary>Makes the panel a full screen, which hides the main screen, the player's island and, by default, every other scene. Nothing is dimmed then.</summary>
    public override void SetFullPanel(bool ClearCameraCullingMask = true)
    {
        base.SetFullPanel(ClearCameraCullingMask);
        NeedPanelBase = false;
    }

    /// <summary>Plays an effect on a control until it is over or the panel closes. Returns its running id; -1 if there is no such effect.</summary>
    /// <param name="TargetObject">The control to which the effect flies; null if it stays in its place.</param>
    public int PlayUIEffect(SceneObject SrcObj, int UIEffectId, SceneObject? TargetObject = null, UIEffectOver? Callback = null)
    {
        var runningId = UIEffectPlayer.GetInstance().PlayUIEffect(SrcObj, UIEffectId, TargetObject, Callback, AutoRelease: true);
        if (runningId >= 0)
        {
            UIEffectIdList.Add(runningId);
        }
        return runningId;
    }

    public override void Close(bool Immediately = false)
    {
        foreach (var runningId in UIEffectIdList)
        {
            UIEffectPlayer.GetInstance().Stop(runningId);
        }
        UIEffectIdList.Clear();
        base.Close(Immediately);
    }
}
