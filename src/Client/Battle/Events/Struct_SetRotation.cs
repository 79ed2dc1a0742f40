namespace Vantor.Battle.Components.Events;

/// <summary>An action that turns an entity.</summary>
public struct Struct_SetRotation : IBattleAction
{
    /// <summary>How the new rotation is determined.</summary>
    public E_RotationType eFunction;

    /// <summary>Id of the entity that turns.</summary>
    public int markID;

    /// <summary>Id of the entity that determines the direction. Only used for <see cref="E_RotationType.ByTurnTo"/>.</summary>
    public int turnToID;

    /// <summary>Duration of the turn in seconds. <see cref="E_RotationType.ByEulerAngles"/> ignores it, and turns the entity at once.</summary>
    public float turnTime;

    /// <summary>The angles in degrees, or the point to which the entity turns.</summary>
    public Vector3 value;

    /// <summary>Whether the angles are measured in the world, or from the entity's parent.</summary>
    public E_Space eSpace;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_SetRotation"/> actions that begin together.</summary>
public sealed class CompEvent_SetRotation : CompEvent<Struct_SetRotation>;
