namespace Vantor.Battle.Components;

/// <summary>The movement of an entity that can walk.</summary>
public sealed class Comp_Movement : IAutoReset
{
    /// <summary>The place where the entity stands, or to which it is walking.</summary>
    public Vector3 targetPos;

    /// <summary>World units per second.</summary>
    public float speed;

    /// <summary>Id of the island that carries the entity; 0 for none. For flying entities, the id of the whole battlefield.</summary>
    /// <remarks>Only read when an attacker's island reaches the defender's. A jump to another island doesn't change the id.</remarks>
    public int landId;

    /// <summary>Whether the entity turns in the direction in which it walks.</summary>
    public bool isRot = true;

    /// <summary>Whether the entity is jumping, over a gap or at a target.</summary>
    public bool isInAir;

    /// <summary>Resets the movement for reuse, except for speed and island, which are set for each new entity.</summary>
    public void Reset()
    {
        targetPos = default;
        isRot = true;
        isInAir = false;
    }
}
