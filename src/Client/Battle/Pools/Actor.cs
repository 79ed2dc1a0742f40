using Vantor.Battle.Define;

namespace Vantor.Battle.Pools;

/// <summary>A model that battles use again.</summary>
public sealed class Actor : Component
{
    /// <summary>Whom it shows, by his table.</summary>
    public int tableID { get; set; }

    public E_Entity eEntity { get; set; }
}
