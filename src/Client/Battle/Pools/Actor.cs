using Vantor.Battle.Define;

namespace Vantor.Battle.Pools;

/// <summary>A model that battles use again, and the pool that it belongs to.</summary>
public sealed class Actor : Component
{
    public E_Entity eEntity { get; set; }

    /// <summary>Whom it shows, by his table; -1 when no pool has made it.</summary>
    public int tableID { get; set; } = -1;

    public int skin { get; set; }

    public int level { get; set; }
}
