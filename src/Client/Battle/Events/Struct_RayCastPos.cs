namespace Vantor.Battle.Components.Events;

/// <summary>An action that finds the point where a missile hits its target.</summary>
public struct Struct_RayCastPos : IBattleAction
{
    /// <summary>Id of the entity that shoots.</summary>
    public int casterID;

    /// <summary>The point on the shooting entity's model where the missile starts.</summary>
    public E_HangPoint fromPoint;

    /// <summary>Id of the entity that is hit.</summary>
    public int recipientID;

    /// <summary>The point on the target's model at which the missile is aimed.</summary>
    public E_HangPoint toPoint;

    /// <summary>The name under which the behaviour's other nodes find the point.</summary>
    public string? outName;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_RayCastPos"/> actions that begin together.</summary>
public sealed class CompEvent_RayCastPos : CompEvent<Struct_RayCastPos>;
