using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Reports when an entity's animation has passed certain moments. A moment, called dt, is a share of the animation's length, from 0 to 1.</summary>
public sealed class ProcessingSys_DTAnimation : ProcessingSys<CompEvent_DTAnimation, Struct_DTAnimation>
{
    /// <summary>Calls the action's callback once for each moment, and once more after the last one.</summary>
    protected override bool Continue(ref Struct_DTAnimation action)
    {
        if (Sys_DataMgr.Get_Entity(action.markID, E_Entity.eNull).Get<Comp_Animation>() is not { } animation) // eNull: of any kind
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.markID));
            return false;
        }
        var points = action.eventSet ?? []; // the moments that haven't been reported yet
        if (animation.m_Animator != null && animation.m_Animator.State is var state && state.Hash == action.hashID)
        {
            var time = state.NormalizedTime - MathF.Floor(state.NormalizedTime); // without the rounds that a repeated animation has completed
            for (var i = 0; i < points.Count;)
            {
                var point = points[i];
                if (time <= point.dt)
                {
                    i++;
                    continue;
                }
                points.RemoveAt(i);
                action.onFinished?.Invoke(new(null, idx: point.idx));
            }
        }
        if (points.Count > 0)
        {
            return true;
        }
        Done(action);
        return false;
    }
}
