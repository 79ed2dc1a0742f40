namespace Vantor.Battle.Components.Events;

/// <summary>An action that shows that an entity is hit or healed.</summary>
public struct Struct_GetHit : IBattleAction
{
    /// <summary>Id of the entity that is hit or healed.</summary>
    public int markID;

    /// <summary>Id of the entity that has caused the hit or the healing.</summary>
    public int fromMarkID;

    /// <summary>The lost health; negative for healing, 0 for a miss, or if a shield has absorbed the damage.</summary>
    public int amount;

    public E_HitType eHitType;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_GetHit"/> actions that begin together.</summary>
public sealed class CompEvent_GetHit : CompEvent<Struct_GetHit>;

/// <summary>A <see cref="Struct_GetHit"/> action that begins in the logic frame <c>beginFps</c> and should be over by <c>endFps</c>.</summary>
/// <param name="id">Id of the entity that is hit or healed.</param>
public sealed class TriggerData_GetHit(int id, int beginFps, int endFps, Struct_GetHit data)
    : TriggerData<CompEvent_GetHit, Struct_GetHit>(E_Action.GetHit, id, beginFps, endFps, data);
