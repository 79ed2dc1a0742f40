namespace Vantor.Battle.Components.Events;

/// <summary>An action that shows how a buff begins, takes effect or ends.</summary>
public struct Struct_BuffAction : IBattleAction
{
    /// <summary>Id of the entity that has the buff.</summary>
    public int markID;

    /// <summary>Id of the buff in the table of buffs.</summary>
    public int buffID;

    /// <summary>Strength of the buff. Not used by the client.</summary>
    public float value;

    /// <summary>Ids of the entities at which the buff is shown, usually only <see cref="markID"/>; null for none.</summary>
    public List<int>? recipientIds;

    public E_BuffType eBuffType;
    public E_BuffBevOp eBuffOp;

    /// <summary>1 for a good buff, -1 for a bad one.</summary>
    public int eBuffDir;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_BuffAction"/> actions that begin together.</summary>
public sealed class CompEvent_BuffAction : CompEvent<Struct_BuffAction>;

/// <summary>A <see cref="Struct_BuffAction"/> action that begins in the logic frame <c>beginFps</c> and should be over by <c>endFps</c>.</summary>
/// <param name="id">Id of the entity that has the buff.</param>
public sealed class TriggerData_BuffAction(int id, int beginFps, int endFps, Struct_BuffAction data)
    : TriggerData<CompEvent_BuffAction, Struct_BuffAction>(E_Action.Buff, id, beginFps, endFps, data);
