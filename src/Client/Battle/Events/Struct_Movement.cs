namespace Vantor.Battle.Components.Events;

/// <summary>An action that makes an entity walk.</summary>
public struct Struct_Movement : IBattleAction
{
    /// <summary>Id of the entity in the battle.</summary>
    public int markID;

    /// <summary>The kind of the entity.</summary>
    public E_Entity eEntity;

    /// <summary>Whether <see cref="toPos"/> is a position or an offset from <see cref="fromPos"/>.</summary>
    public E_TPCalMethod eTPCalMethod;

    /// <summary>Duration of the movement in seconds.</summary>
    public float duration;

    public Vector3 fromPos;
    /// <summary>The destination, or its offset from <see cref="fromPos"/>, depending on <see cref="eTPCalMethod"/>.</summary>
    public Vector3 toPos;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_Movement"/> actions that begin together.</summary>
public sealed class CompEvent_Movement : CompEvent<Struct_Movement>;

/// <summary>A <see cref="Struct_Movement"/> action that begins in the logic frame <c>beginFps</c> and should be over by <c>endFps</c>.</summary>
/// <param name="id">Id of the entity that walks.</param>
public sealed class TriggerData_Movement(int id, int beginFps, int endFps, Struct_Movement data)
    : TriggerData<CompEvent_Movement, Struct_Movement>(E_Action.Move, id, beginFps, endFps, data);
