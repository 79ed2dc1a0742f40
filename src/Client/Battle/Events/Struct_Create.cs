namespace Vantor.Battle.Components.Events;

/// <summary>An action that creates an entity: a hero, a building, an island or an effect.</summary>
public struct Struct_Create : IBattleAction
{
    /// <summary>The kind of entity.</summary>
    public E_Entity eFunction;

    /// <summary>The type within the kind, such as the core among the buildings.</summary>
    public short eSubType;

    /// <summary>The id that the entity gets in the battle.</summary>
    public int markID;

    /// <summary>If a node of a behaviour creates the entity: the name by which the other nodes find it.</summary>
    public string? name;

    /// <summary>Number of the player in the battle to whom the entity belongs.</summary>
    public int playerID;

    /// <summary>Id of the army to which the entity belongs: a hero with soldiers, or a single building; 0 for none.</summary>
    public int armyID;

    /// <summary>The cell of the field where the entity appears.</summary>
    public (int x, int y) gridPos;

    /// <summary>Id in the table of heroes, buildings or effects.</summary>
    public int tblID;

    public int level;
    public int star;

    /// <summary>Whether the entity walks or flies.</summary>
    public E_MarchingType eMarchingType;

    /// <summary>The side of the field on which the entity's island stands. The entity looks towards the middle.</summary>
    public E_Direction eDir;

    /// <summary>Whether the entity belongs to the local player, an ally or an enemy.</summary>
    public E_CampSide eCampSide;

    /// <summary>Current and greatest health.</summary>
    public Vector2Long hp;

    /// <summary>Current and greatest energy.</summary>
    public (int x, int y) energy;

    /// <summary>Whether the entity is a core, or a hero who must be defeated like a core.</summary>
    public bool core;

    /// <summary>Added to the position of an effect.</summary>
    public Vector3 offset;

    /// <summary>Id of the entity at which an effect appears.</summary>
    public int ownerMarkID;

    /// <summary>Whether an effect moves along with its owner.</summary>
    public bool isHang;

    /// <summary>The point on the owner's model where an effect appears.</summary>
    public E_HangPoint eHangPoint;

    /// <summary>Name of the part of the owner's model where an effect appears. Only used with <see cref="E_HangPoint.None"/>.</summary>
    public string? socketPath;

    /// <summary>Whether the entity is visible from the start.</summary>
    public bool enable;

    /// <summary>Creates the model. Can be null for an effect: its model is then taken from a pool.</summary>
    public Func<Transform?>? model;

    /// <summary>Called with the new entity, or with the error.</summary>
    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_Create"/> actions that begin together.</summary>
public sealed class CompEvent_Create : CompEvent<Struct_Create>;

/// <summary>A <see cref="Struct_Create"/> action that begins in the logic frame <c>beginFps</c> and should be over by <c>endFps</c>.</summary>
/// <param name="id">Not used.</param>
public sealed class TriggerData_Create(int id, int beginFps, int endFps, Struct_Create data)
    : TriggerData<CompEvent_Create, Struct_Create>(E_Action.Create, id, beginFps, endFps, data);
