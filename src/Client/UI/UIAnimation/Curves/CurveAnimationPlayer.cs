using Vantor.Data.UI;

namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <summary>Plays animations that are defined by curves. An object plays only one of them at a time.</summary>
public sealed partial class CurveAnimationPlayer : IPlayer
{
    /// <summary>The curves of the animations that have been played, by the id of the animation.</summary>
    private readonly Dictionary<int, CurveAnimationDataCollection> CurveAnimationDataCollectionList = [];

    /// <summary>The animations that can be controlled, by the id that each got when it started.</summary>
    private readonly Dictionary<int, CurveAnimationCtrl> CurveAnimationCtrlList = [];

    /// <inheritdoc/>
    /// <remarks>Ignores <paramref name="IndexId"/> and <paramref name="args"/>, which only other kinds of animations need.</remarks>
    public UIAnimationPlayer_Result? Play(SceneObject target, int AnimationId, UIAnimationInfo_Base info, int IndexId, bool AutoKill, float[] args)
    {
        if (info is not UIAnimationInfo_Curve_List list)
        {
            return null;
        }
        ForgetEnded();
        // -1 stands for the length of the longest curve.
        if (list.Duration == -1)
        {
            list.Duration = list.CurveInfo_List.SelectMany(static curve => curve._KeyList).Select(static key => key.time).DefaultIfEmpty(-1).Max();
        }
        if (!CurveAnimationDataCollectionList.TryGetValue(AnimationId, out var data))
        {
            CurveAnimationDataCollectionList[AnimationId] = data = new(list);
        }
        var ctrl = target.GetOrAddComponent<CurveAnimationCtrl>();
        CurveAnimationCtrlList.Remove(ctrl.RunningId);
        ctrl.AutoKill = AutoKill;
        ctrl.RunningId = UIAnimationPlayer.GetInstance().UIAnimationIndex();
        ctrl.Init(data);
        CurveAnimationCtrlList[ctrl.RunningId] = ctrl;
        return new(data.Duration, ctrl.RunningId);
    }

    /// <summary>Stops and forgets an animation. If it is still playing, it jumps to its end, unless it is endless.</summary>
    public void Stop(int RunningId)
    {
        if (CurveAnimationCtrlList.Remove(RunningId, out var ctrl) && ctrl != null)
        {
            ctrl.Enabled = false; // calls Deactivated, which makes the animation jump to its end
        }
    }

    public void Complete(int RunningId) => CallController(RunningId, static ctrl => ctrl.Complete());

    public void Rewind(int RunningId) => CallController(RunningId, static ctrl => ctrl.Rewind());

    public void PlayBackwards(int RunningId) => CallController(RunningId, static ctrl => ctrl.PlayBackwards());

    public void PlayForward(int RunningId) => CallController(RunningId, static ctrl => ctrl.PlayForward());

    public void Restart(int RunningId) => CallController(RunningId, static ctrl => ctrl.Restart());

    public void Clear()
    {
        CurveAnimationDataCollectionList.Clear();
        CurveAnimationCtrlList.Clear();
    }

    private void CallController(int id, Action<CurveAnimationCtrl> command)
    {
        if (CurveAnimationCtrlList.TryGetValue(id, out var ctrl) && ctrl != null)
        {
            command(ctrl);
        }
    }

    /// <summary>Forgets animations whose object was destroyed, and ended animations that can't be played again.</summary>
    private void ForgetEnded()
    {
        foreach (var (id, ctrl) in CurveAnimationCtrlList)
        {
            if (ctrl == null || (ctrl.AutoKill && !ctrl.IsPlaying))
            {
                CurveAnimationCtrlList.Remove(id);
            }
        }
    }
}
