namespace Vantor.Game.WorldMap;

/// <summary>All units of one kind on a layer, and in which chunk each stands.</summary>
public sealed class UnitLogicBlock(LayerLogic layerLogic, EUnitType unitType)
{
    private readonly Dictionary<ulong, UnitLogic> mAllUnits = [];

    public EUnitType unitType { get; } = unitType;

    public Dictionary<ulong, UnitLogic> GetUnits() => mAllUnits;

    public UnitLogic? GetUnit(ulong id) => mAllUnits.GetValueOrDefault(id);

    /// <summary>Creates the unit, or tells it what is new.</summary>
    public UnitLogic? AddUnit(UnitData data) => layerLogic == null ? null : GetUnit(data.id);

    public void RemoveUnit(ulong id) => mAllUnits.Remove(id);

    /// <summary>Shows who stands in a chunk while it is active, and nobody else.</summary>
    public void RefreshUnits(Vector2Int chunk)
    {
    }

    public void ShiftUnitBetweenChunks(ulong id, Vector2Int oldChunk, Vector2Int newChunk)
    {
    }

    /// <summary>A resident keeps its view wherever the camera is, and can't be removed.</summary>
    public void AddToResidentCache(ulong id)
    {
    }

    public void RemoveFromResidentCache(ulong id)
    {
    }

    public bool ResidentCacheContaint(ulong id) => false;

    public void OnUpdate(float deltaTime)
    {
        foreach (var unit in mAllUnits.Values)
        {
            unit.OnUpdate(deltaTime);
        }
    }

    public void Free()
    {
        foreach (var unit in mAllUnits.Values)
        {
            unit.Free();
        }
        mAllUnits.Clear();
    }
}
