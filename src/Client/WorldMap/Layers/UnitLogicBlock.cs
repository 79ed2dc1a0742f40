namespace Vantor.Game.WorldMap;

/// <summary>All units of one kind on a layer, with the chunk that each of them is in.</summary>
public sealed class UnitLogicBlock(LayerLogic layerLogic, EUnitType unitType)
{
    private readonly Dictionary<ulong, UnitLogic> mAllUnits = [];

    /// <summary>The ids of all units, by chunk.</summary>
    private readonly Dictionary<Vector2Int, HashSet<ulong>> mAlreadyCreatedUnits = [];

    /// <summary>The chunk of each unit, by the unit's id.</summary>
    private readonly Dictionary<ulong, Vector2Int> _chunks = [];

    /// <summary>Ids of the units that stay loaded wherever the camera is.</summary>
    private readonly HashSet<ulong> mResidentCacheIds = [];

    private readonly List<UnitLogic> _unitsToUpdate = [];

    public EUnitType unitType { get; } = unitType;

    public Dictionary<ulong, UnitLogic> GetUnits() => mAllUnits;

    public UnitLogic? GetUnit(ulong id) => mAllUnits.GetValueOrDefault(id);

    /// <summary>Creates a unit, or updates it if it already exists. Returns null if the layer doesn't hold units of this kind.</summary>
    public UnitLogic? AddUnit(UnitData record)
    {
        if (!layerLogic.data.AddUnitData(record))
        {
            WorldMapSystem.LogWarning("添加 Data 失败 id:{0}", record.id); // "couldn't add the data"
            return null;
        }
        var chunk = layerLogic.data.GetChunkDataClamped(record.worldPos).indexPos;
        if (GetUnit(record.id) is { } known)
        {
            EnterChunk(record.id, chunk);
            known.SetupData(record);
            return known;
        }
        if (UnitLogic.CreateLogic(layerLogic.data.GetUnitData(unitType, record.id)!, layerLogic) is not { } unit)
        {
            WorldMapSystem.LogWarning("创建 Logic 失败 id:{0}", record.id); // "couldn't create the logic object"
            return null;
        }
        EnterChunk(record.id, chunk);
        mAllUnits[record.id] = unit;
        unit.NotifyDataChanged();
        return unit;
    }

    public void RemoveUnit(ulong id)
    {
        var isKnown = layerLogic.data.RemoveUnitData(unitType, id);
        LeaveChunk(id);
        if (mAllUnits.Remove(id, out var unit))
        {
            layerLogic.view.RemoveUnitView(unitType, id);
            unit.Free();
        }
        else if (isKnown)
        {
            WorldMapSystem.LogWarning("Logic 不存在 id:{0}", id); // "the unit has no logic object"
        }
    }

    /// <summary>Shows the units in a chunk if the chunk is active, and hides them if not.</summary>
    public void RefreshUnits(Vector2Int chunk)
    {
        if (!mAlreadyCreatedUnits.TryGetValue(chunk, out var ids))
        {
            return;
        }
        // The islands' layer decides which chunks are active, also for guilds' territories, which are on another layer.
        var isActive = layerLogic.mapLogic.homeLayerLogic.realActiveChunks.Contains(chunk);
        foreach (var id in ids)
        {
            if (GetUnit(id) is not { } unit)
            {
                WorldMapSystem.LogError("ID:{0} 不存在", id); // "there is no unit with this id"
                RemoveUnit(id);
                continue;
            }
            if (isActive || ResidentCacheContaint(id))
            {
                if (unit.view == null)
                {
                    unit.SetupView(layerLogic.view.CreateUnitView(unit.data));
                }
                if (unit.view != null)
                {
                    unit.view.SetVisiable(isActive);
                }
                unit.RefreshView();
            }
            else if (unit.view != null)
            {
                layerLogic.view.RemoveUnitView(unitType, id);
            }
        }
    }

    /// <summary>Assigns a unit to another chunk, and requests that it is shown or hidden there.</summary>
    public void ShiftUnitBetweenChunks(ulong id, Vector2Int newChunk)
    {
        EnterChunk(id, newChunk);
        layerLogic.RequestChunkRefresh(mAllUnits[id].data.worldPos);
    }

    /// <summary>Makes a unit a resident: it stays loaded wherever the camera is. <see cref="LayerLogic.RemoveUnitLogic"/> doesn't remove residents.</summary>
    public void AddToResidentCache(ulong id) => mResidentCacheIds.Add(id);

    /// <inheritdoc cref="LayerLogic.RemoveFromResidentRoleCache"/>
    public void RemoveFromResidentCache(ulong id) => mResidentCacheIds.Remove(id);

    /// <inheritdoc cref="LayerLogic.ResidentRoleContaint"/>
    public bool ResidentCacheContaint(ulong id) => mResidentCacheIds.Contains(id);

    /// <summary>Updates all units. Units may be added and removed meanwhile. An error in one unit doesn't stop the others.</summary>
    public void OnUpdate(float deltaTime)
    {
        _unitsToUpdate.Clear();
        _unitsToUpdate.AddRange(mAllUnits.Values);
        foreach (var unit in _unitsToUpdate)
        {
            try
            {
                unit.OnUpdate(deltaTime);
            }
            catch (Exception error)
            {
                Log.Error(error, $"{unitType}:{unit.data.id}");
            }
        }
    }

    public void Free()
    {
        foreach (var unit in mAllUnits.Values)
        {
            unit.Free();
        }
        mAllUnits.Clear();
        mAlreadyCreatedUnits.Clear();
        _chunks.Clear();
        mResidentCacheIds.Clear();
    }

    private void EnterChunk(ulong id, Vector2Int chunk)
    {
        LeaveChunk(id);
        _chunks[id] = chunk;
        if (!mAlreadyCreatedUnits.TryGetValue(chunk, out var ids))
        {
            mAlreadyCreatedUnits[chunk] = ids = [];
        }
        ids.Add(id);
    }

    private void LeaveChunk(ulong id)
    {
        if (_chunks.Remove(id, out var chunk))
        {
            mAlreadyCreatedUnits[chunk].Remove(id);
        }
    }
}
