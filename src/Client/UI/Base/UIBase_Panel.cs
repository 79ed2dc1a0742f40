using Vantor.UI.UIEffect;

namespace Vantor.UI.Base;

/// <summary>
/// Base class of screens. Only the top screen is visible. If its background is dimmed (<see cref="NeedPanelBase"/>), the last opened
/// full-screen panel (<see cref="SetFullPanel"/>) is visible behind it.
/// </summary>
public abstract partial class UIBase_Panel : UIBase
{
    /// <summary>Ids of the effects that the panel has started, by which they can be stopped.</summary>
    private readonly List<int> UIEffectIdList = [];

    /// <summary>Whether everything behind the panel is dimmed. A click on the dimmed area closes the panel.</summary>
    public bool NeedPanelBase { get; set; } = true;

    public sealed override UILayer GetLayer() => UILayer.Panel;

    public override void SetFullPanel(bool ClearCameraCullingMask = true)
    {
        base.SetFullPanel(ClearCameraCullingMask);
        NeedPanelBase = false; // there is nothing to dim
    }

    /// <summary>Plays an effect on a control until it is over or the panel closes. Returns an id to stop it; -1 if there is no such effect.</summary>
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
