using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>
/// Shakes the camera. Of several shakes, only the one with the lowest priority value is shown. The present behaviours use
/// <see cref="ProcessingSys_TweenShake"/> instead.
/// </summary>
public sealed class ProcessingSys_CameraMotion : ProcessingSys<CompEvent_CameraMotion, Struct_CameraMotion>
{
    /// <summary>Stands for a camera at rest. Its priority value is so high that every shake replaces it.</summary>
    private static readonly Struct_CameraMotion _noMotion = new() { markID = -1, priority = 10 };

    /// <summary>The shake that is shown now. Its markID identifies the shake, not an entity.</summary>
    private Struct_CameraMotion curMotionTemp = _noMotion;

    private static Animator? anim_Camera
    {
        get
        {
            var camera = Sys_DataMgr.GetCameraEntity().Get<Comp_ActorNode>()?.actorTrans.uTransform;
            return camera == null ? null : camera.Owner.GetComponent<Animator>();
        }
    }

    /// <summary>Shows the shake, if it is the most important one.</summary>
    protected override bool Continue(ref Struct_CameraMotion action)
    {
        var isCurrent = action.markID == curMotionTemp.markID;
        if (!isCurrent && IsMoreImportant(action))
        {
            ShakeCamera(action, "_shake");
            isCurrent = true;
        }
        if (isCurrent && action.duration > 0)
        {
            action.duration -= TickSeconds;
            curMotionTemp = action;
            return true;
        }
        if (isCurrent)
        {
            ShakeCamera(_noMotion, "_outShake");
            curMotionTemp = _noMotion;
        }
        Done(action);
        return false;
    }

    private bool IsMoreImportant(in Struct_CameraMotion action) => action.duration > 0 &&
        (action.priority < curMotionTemp.priority || (action.priority == curMotionTemp.priority && action.duration > curMotionTemp.duration));

    private static void ShakeCamera(Struct_CameraMotion motion, string trigger) => anim_Camera.IfThere(animator =>
    {
        animator.SetFloat("_speed", motion.animSpeed);
        animator.SetFloat("_x", motion.axis_X);
        animator.SetFloat("_z", motion.axis_Z);
        animator.SetTrigger(trigger);
    });
}
