using Vantor.Battle.Behaviours;

namespace Vantor.Battle.Components.Events;

// Actions that show what happens in a battle. BaseTriggerData explains the parameters id, beginFps and endFps.

/// <summary>Sets a trigger of an entity's animator.</summary>
public sealed class TriggerData_Animation(int id, int beginFps, int endFps, Struct_Animation data)
    : TriggerData<CompEvent_Animation, Struct_Animation>(E_Action.Animation, id, beginFps, endFps, data);

/// <summary>Creates an entity, whose model can follow later.</summary>
public sealed class TriggerData_AsyncCreate(int id, int beginFps, int endFps, Struct_AsyncCreate data)
    : TriggerData<CompEvent_AsyncCreate, Struct_AsyncCreate>(E_Action.AsyncCreate, id, beginFps, endFps, data);

/// <summary>Shakes the camera.</summary>
public sealed class TriggerData_CameraMotion(int id, int beginFps, int endFps, Struct_CameraMotion data)
    : TriggerData<CompEvent_CameraMotion, Struct_CameraMotion>(E_Action.CameraMotion, id, beginFps, endFps, data);

/// <summary>Reports when an entity's animation reaches certain moments.</summary>
public sealed class TriggerData_DTAnimation(int id, int beginFps, int endFps, Struct_DTAnimation data)
    : TriggerData<CompEvent_DTAnimation, Struct_DTAnimation>(E_Action.DTAnimation, id, beginFps, endFps, data);

/// <summary>Shows or hides an entity.</summary>
public sealed class TriggerData_Enable(int id, int beginFps, int endFps, Struct_Enable data)
    : TriggerData<CompEvent_Enable, Struct_Enable>(E_Action.Visible, id, beginFps, endFps, data);

/// <summary>Does nothing. To find the target of a hero, use a <see cref="CompEvent_LockTarget"/>.</summary>
public sealed class TriggerData_LockTarget(int id, int beginFps, int endFps, Struct_LockTarget data)
    : TriggerData<CompEvent_LockTarget, Struct_LockTarget>(E_Action.Delay, id, beginFps, endFps, data)
{
    public override void AddTo(ActionFactory factory)
    {
    }
}

/// <summary>Makes an entity translucent while its enemies can't see it, or normal again.</summary>
public sealed class TriggerData_MaterialEffect(int id, int beginFps, int endFps, Struct_MaterialEffect data)
    : TriggerData<CompEvent_MaterialEffect, Struct_MaterialEffect>(E_Action.MaterialEffect, id, beginFps, endFps, data);

/// <summary>Shows a melee attack, with one effect at the attacker and one at the target.</summary>
public sealed class TriggerData_MeleeAtk(int id, int beginFps, int endFps, Struct_MeleeAtk data)
    : TriggerData<CompEvent_MeleeAtk, Struct_MeleeAtk>(E_Action.MeleeAtk, id, beginFps, endFps, data);

/// <summary>Plays a sound.</summary>
public sealed class TriggerData_PlaySound(int id, int beginFps, int endFps, Struct_PlaySound data)
    : TriggerData<CompEvent_PlaySound, Struct_PlaySound>(E_Action.Sound, id, beginFps, endFps, data);

/// <summary>Finds the point where a shot hits its target.</summary>
public sealed class TriggerData_RayCastPos(int id, int beginFps, int endFps, Struct_RayCastPos data)
    : TriggerData<CompEvent_RayCastPos, Struct_RayCastPos>(E_Action.RayCastPos, id, beginFps, endFps, data);

/// <summary>Updates the health of both sides.</summary>
public sealed class TriggerData_RefreshPlayerHP(int id, int beginFps, int endFps, Struct_RefreshPlayerHP data)
    : TriggerData<CompEvent_RefreshPlayerHP, Struct_RefreshPlayerHP>(E_Action.RefreshPlayerHP, id, beginFps, endFps, data);

/// <summary>Draws a line between two entities.</summary>
public sealed class TriggerData_SetLineRender(int id, int beginFps, int endFps, Struct_SetLineRender data)
    : TriggerData<CompEvent_SetLineRender, Struct_SetLineRender>(E_Action.LineRender, id, beginFps, endFps, data);

/// <summary>Turns an entity.</summary>
public sealed class TriggerData_SetRotation(int id, int beginFps, int endFps, Struct_SetRotation data)
    : TriggerData<CompEvent_SetRotation, Struct_SetRotation>(E_Action.SetRotation, id, beginFps, endFps, data);

/// <summary>Changes the size of an entity.</summary>
public sealed class TriggerData_SetScale(int id, int beginFps, int endFps, Struct_SetScale data)
    : TriggerData<CompEvent_SetScale, Struct_SetScale>(E_Action.SetScale, id, beginFps, endFps, data);

/// <summary>Shakes an entity.</summary>
public sealed class TriggerData_TweenShake(int id, int beginFps, int endFps, Struct_TweenShake data)
    : TriggerData<CompEvent_TweenShake, Struct_TweenShake>(E_Action.TweenShake, id, beginFps, endFps, data);
