namespace Vantor.Battle.Components.Events;

/// <summary>An action that finds the entity that a hero would attack first from a given point.</summary>
public struct Struct_LockTarget : IBattleAction
{
    public Vector3 point;

    /// <summary>Table id of the hero.</summary>
    public int tblID;

    /// <summary>The hero's number of stars.</summary>
    public int star;

    /// <summary>Called with the id of the entity that was found, or with an error if there is none.</summary>
    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_LockTarget"/> actions that begin together.</summary>
public sealed class CompEvent_LockTarget : CompEvent<Struct_LockTarget>;
