using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Shakes entities, including the camera.</summary>
public sealed class ProcessingSys_TweenShake : ProcessingSys<CompEvent_TweenShake, Struct_TweenShake>
{
    [Injected] private readonly Comp_DataMgr? comp_Data = null;

    protected override void Execute(in Struct_TweenShake action)
    {
        if (comp_Data!.Kind.IsInsidePanel && action.markID == Sys_DataMgr.Get_MainCamera_MarkID(out _))
        {
            Done(action); // this battle is shown in a picture inside a screen, so it must not shake the main camera
            return;
        }
        var shaken = FindEntityObject(action.markID)?.actorTrans.uTransform;
        if (shaken == null)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        if (!Enum.IsDefined(action.eFunction))
        {
            Fail(action, ErrorMsgEnum.INVALID_ENUM(action.eFunction));
            return;
        }
        var strength = new Vector3(action.strength);
        var shake = action.eFunction switch
        {
            E_ShakeType.ShakeRotation => shaken.ShakeRotation(action.duration, strength, action.vibrato, action.randomness, action.fadeOut),
            E_ShakeType.ShakePostion => shaken.ShakePosition(action.duration, strength, action.vibrato, action.randomness, action.fadeOut),
            _ => shaken.ShakeScale(action.duration, strength, action.vibrato, action.randomness, action.fadeOut),
        };
        var pendingAction = action;
        SetEasing(shake, action.eEaseType, action.animCurve).OnStart(() => FinishAfterDuration(pendingAction));
    }

    /// <summary>Reports the end of the action. The time is counted in logic frames, so that it stops while the battle waits for the server.</summary>
    private static void FinishAfterDuration(Struct_TweenShake action) => Sys_FrameScheduler.FromActionTick(milliseconds =>
    {
        action.duration -= milliseconds * 0.001f;
        if (action.duration > 0)
        {
            return false;
        }
        Done(action);
        return true;
    });
}
