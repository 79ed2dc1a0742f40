namespace Vantor.Battle.Components.Events;

/// <summary>An action that changes the position of an entity.</summary>
public struct Struct_SetPosition : IBattleAction
{
    /// <summary>How the new position is determined.</summary>
    public E_PositionType eFunction;

    /// <summary>Id of the entity that gets the new position.</summary>
    public int markID;

    /// <summary>Id of the entity from which <see cref="E_PositionType.ByEntityDir"/> measures a distance. Not used otherwise.</summary>
    public int startMarkID;

    /// <summary>
    /// Id of the entity whose position is taken over. For <see cref="E_PositionType.ByEntityDir"/>, the distance is measured towards this entity.
    /// </summary>
    public int endMarkID;

    /// <summary>The point on the model of the entity <see cref="startMarkID"/> that counts as its position.</summary>
    public E_HangPoint eBeginHang;

    /// <summary>The point on the model of the entity <see cref="endMarkID"/> that counts as its position.</summary>
    public E_HangPoint eEndHang;

    /// <summary>
    /// The new position. For <see cref="E_PositionType.ByAdd"/>, the offset from the old position. For <see cref="E_PositionType.ByEntityDir"/>, x is
    /// the distance, and y is added to the height.
    /// </summary>
    public Vector3 value;

    /// <summary>Whether the position is measured in the world, or from the entity's parent.</summary>
    public E_Space eSpace;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_SetPosition"/> actions that begin together.</summary>
public sealed class CompEvent_SetPosition : CompEvent<Struct_SetPosition>;

/// <summary>A <see cref="Struct_SetPosition"/> action that begins in the logic frame <c>beginFps</c> and should be over by <c>endFps</c>.</summary>
/// <param name="id">Id of the entity that gets the new position.</param>
public sealed class TriggerData_SetPosition(int id, int beginFps, int endFps, Struct_SetPosition data)
    : TriggerData<CompEvent_SetPosition, Struct_SetPosition>(E_Action.SetPosition, id, beginFps, endFps, data);
