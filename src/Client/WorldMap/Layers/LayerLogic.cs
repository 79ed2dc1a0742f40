namespace Vantor.Game.WorldMap;

/// <summary>
/// A layer of a map, such as the one with the islands. A layer consists of squares, the chunks. Chunks that the camera sees, and those directly around
/// them, are active: their contents are shown.
/// </summary>
public abstract partial class LayerLogic
{
    /// <summary>Number of rows of active chunks around the visible ones.</summary>
    private const int m_bufferRange = 1;

    /// <summary>The units of the layer. A block holds all units of one kind.</summary>
    private readonly List<UnitLogicBlock> _blocks = [];

    private readonly List<Vector2Int> _chunksToDeactivate = [];

    /// <summary>Raised after a chunk has become active (true) or inactive (false). Never raised by the terrain's layer.</summary>
    public event Action<Vector2Int, bool>? onChunkStateChange;

    /// <summary>Raised when a unit has been added or updated; the arguments are its kind and its id.</summary>
    public event Action<EUnitType, ulong>? onUnitLogicAdd;

    /// <summary>Raised when a unit has been removed; the arguments are its kind and its id.</summary>
    public event Action<EUnitType, ulong>? onUnitLogicRemove;

    /// <summary>What is displayed of the layer.</summary>
    public abstract LayerView view { get; }

    /// <summary>The chunks of the layer, and what the server has sent about its units.</summary>
    public abstract LayerData data { get; }

    public WorldMapLogic mapLogic { get; private set; } = null!;

    /// <summary>A point of the horizontal plane on which the layer lies.</summary>
    public Vector3 centerPos { get; protected set; }

    /// <summary>The active chunks: those that the camera sees, and the chunks directly around them. May reach beyond the map.</summary>
    public ChunkArea activeChunksBounds { get; private set; } = ChunkArea.None;

    /// <summary>All chunks within <see cref="activeChunksBounds"/>, even beyond the map's edge. Always empty for the terrain's layer.</summary>
    public HashSet<Vector2Int> realActiveChunks { get; } = [];

    public virtual void Init(WorldMapLogic map) => mapLogic = map;

    public virtual void Free()
    {
        view.Free();
        foreach (var block in _blocks)
        {
            block.Free();
        }
        _blocks.Clear();
    }

    public virtual void OnEnter() => view.OnEnter();

    public virtual void OnExit()
    {
        _chunksToDeactivate.Clear();
        _chunksToDeactivate.AddRange(realActiveChunks);
        foreach (var chunk in _chunksToDeactivate)
        {
            SetChunkState(chunk, false);
        }
        activeChunksBounds = ChunkArea.None;
        view.OnExit();
    }

    public virtual void OnUpdate(float deltaTime)
    {
        foreach (var block in _blocks)
        {
            block.OnUpdate(deltaTime);
        }
    }

    /// <summary>Updates the active chunks after the camera has moved.</summary>
    public virtual void UpdateChunksByCameraView()
    {
        var last = activeChunksBounds;
        var now = FindSeenChunks(centerPos);
        if (now != last)
        {
            activeChunksBounds = now;
            now.ForEachChange(last, SetChunkState);
        }
    }

    /// <summary>Activates a chunk that the camera has begun to see, or deactivates one that it no longer sees.</summary>
    public virtual void SetChunkState(Vector2Int chunk, bool active)
    {
        if (active)
        {
            realActiveChunks.Add(chunk);
        }
        else
        {
            realActiveChunks.Remove(chunk);
        }
        RefreshUnits(chunk);
        onChunkStateChange?.Invoke(chunk, active);
    }

    /// <summary>Shows or hides the units in the chunk at a point, depending on whether the chunk is active. This happens in the next frame.</summary>
    public void RequestChunkRefresh(Vector3 point) =>
        Post(SysMessageTypes.SMT_WorldMap_Chunk_RefreshUnits, 0, data.GetChunkDataClamped(point).indexPos);

    /// <summary>Shows the units in a chunk if the chunk is active, and hides them if not.</summary>
    public void RefreshUnits(Vector2Int chunk)
    {
        foreach (var block in _blocks)
        {
            block.RefreshUnits(chunk);
        }
    }

    /// <summary>Adds a unit to the map, or updates it if it is already there. Returns null if this layer doesn't hold units of this kind.</summary>
    public virtual UnitLogic? AddUnitLogic(UnitData record)
    {
        var unit = GetUnitBlock(record.uType)?.AddUnit(record);
        if (unit != null)
        {
            onUnitLogicAdd?.Invoke(record.uType, record.id);
            WorldMapSystem.LogWarning("添加单位 ID:{0} Type:{1}", record.id, record.uType); // "Unit added"
        }
        return unit;
    }

    /// <summary>Removes a unit. Returns false if the unit doesn't exist or always stays loaded.</summary>
    public virtual bool RemoveUnitLogic(EUnitType type, ulong id)
    {
        var block = GetUnitBlock(type);
        if (block?.GetUnit(id) == null || ResidentRoleContaint(type, id))
        {
            return false;
        }
        block.RemoveUnit(id);
        onUnitLogicRemove?.Invoke(type, id);
        WorldMapSystem.LogWarning("删除单位 ID:{0} Type:{1}", id, type); // "Unit removed"
        return true;
    }

    /// <param name="targetType">One or more kinds of units.</param>
    public UnitLogic? GetUnitLogic(EUnitType targetType, ulong id)
    {
        foreach (var block in _blocks)
        {
            if (block.unitType.isTargetType(targetType) && block.GetUnit(id) is { } unit)
            {
                return unit;
            }
        }
        return null;
    }

    /// <summary>Adds all units of one or more kinds to a list.</summary>
    public void GetAllUnitLogics(EUnitType targetType, List<UnitLogic> into)
    {
        foreach (var block in _blocks)
        {
            if (block.unitType.isTargetType(targetType))
            {
                into.AddRange(block.GetUnits().Values);
            }
        }
    }

    /// <summary>Returns all units of one kind; null if this layer doesn't hold units of this kind.</summary>
    public UnitLogicBlock? GetUnitBlock(EUnitType type)
    {
        foreach (var block in _blocks)
        {
            if (block.unitType == type)
            {
                return block;
            }
        }
        return null;
    }

    /// <summary>Makes a unit of any kind a resident: it stays loaded wherever the camera is, and can't be removed.</summary>
    public void AddToResidentRoleCache(EUnitType type, ulong id) => GetUnitBlock(type)?.AddToResidentCache(id);

    /// <summary>Makes a resident a normal unit again, which can be unloaded and removed.</summary>
    public virtual void RemoveFromResidentRoleCache(EUnitType type, ulong id) => GetUnitBlock(type)?.RemoveFromResidentCache(id);

    /// <summary>Whether a unit is a resident, which always stays loaded.</summary>
    public bool ResidentRoleContaint(EUnitType type, ulong id) => GetUnitBlock(type)?.ResidentCacheContaint(id) == true;

    /// <summary>Called when a unit has moved. Assigns the unit to its new chunk.</summary>
    public virtual void OnSetUnitPos(EUnitType type, ulong id, Vector3 lastPoint)
    {
        if (GetUnitBlock(type) is not { } block || block.GetUnit(id) is not { } unit)
        {
            return;
        }
        var last = data.GetChunkDataClamped(lastPoint).indexPos;
        var now = data.GetChunkDataClamped(unit.data.worldPos).indexPos;
        if (last != now)
        {
            block.ShiftUnitBetweenChunks(id, now);
        }
    }

    /// <summary>Allows units of a kind on this layer.</summary>
    protected void AllowUnits(EUnitType type) => _blocks.Add(new UnitLogicBlock(this, type));

    /// <summary>Returns the chunks that the camera sees, and the chunks directly around them.</summary>
    /// <param name="planePoint">A point whose Y is the height at which the chunks lie. X and Z don't matter.</param>
    protected ChunkArea FindSeenChunks(Vector3 planePoint)
    {
        var low = new Vector2Int(int.MaxValue, int.MaxValue);
        var high = new Vector2Int(int.MinValue, int.MinValue);
        for (var corner = 0; corner < 4; corner++)
        {
            mapLogic.GetPointOnLayerByViewPort(new Vector2(corner % 2, corner / 2), planePoint, out var point);
            var chunk = data.GetChunkPosByWorldPos(point);
            low = new Vector2Int(Math.Min(low.x, chunk.x), Math.Min(low.y, chunk.y));
            high = new Vector2Int(Math.Max(high.x, chunk.x), Math.Max(high.y, chunk.y));
        }
        var buffer = new Vector2Int(m_bufferRange, m_bufferRange);
        return new ChunkArea(low - buffer, high + buffer);
    }
}
