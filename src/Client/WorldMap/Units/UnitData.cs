namespace Vantor.Game.WorldMap;

/// <summary>The record of a unit on the map.</summary>
public class UnitData
{
    /// <summary>Id from the server, or one that the client has chosen for a unit of its own. For a player's island, the player's id.</summary>
    public ulong id { get; set; }

    /// <summary>Position in the scene.</summary>
    public Vector3 worldPos { get; set; }

    /// <summary>The cell of the map's grid at this position.</summary>
    public Vector2Int cellPos { get; set; }

    /// <summary>What the unit is doing, such as moving or attacking.</summary>
    public EUnitState state { get; set; }

    public virtual EUnitType uType => EUnitType.None;

    public void CopyPositionFrom(UnitData other) => (worldPos, cellPos) = (other.worldPos, other.cellPos);

    /// <summary>Takes over all values of another record of the same type.</summary>
    public virtual void CloneFrom(UnitData source)
    {
        id = source.id;
        worldPos = source.worldPos;
        cellPos = source.cellPos;
        state = source.state;
    }
}
