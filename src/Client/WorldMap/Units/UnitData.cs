namespace Vantor.Game.WorldMap;

/// <summary>What is known of a unit.</summary>
public class UnitData
{
    /// <summary>The server's, for a home its player's.</summary>
    public ulong id { get; set; }

    public Vector3 worldPos { get; set; }

    public Vector2Int cellPos { get; set; }

    public EUnitState state { get; set; }

    public virtual EUnitType uType => EUnitType.None;

    /// <summary>To the other's place, which has a point and a cell.</summary>
    public void MoveTo(UnitData other) => (worldPos, cellPos) = (other.worldPos, other.cellPos);

    /// <summary>Takes over all that the other record of the same kind says.</summary>
    public virtual void CloneFrom(UnitData source)
    {
        id = source.id;
        worldPos = source.worldPos;
        cellPos = source.cellPos;
        state = source.state;
    }
}
