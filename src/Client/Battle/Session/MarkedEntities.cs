namespace Vantor.Battle;

/// <summary>Everything in a battle, by its mark id.</summary>
public sealed class MarkedEntities
{
    private readonly Dictionary<int, Entity> _entities = [];

    /// <summary>The numbers begin anew after two million: several may have had one of these.</summary>
    private readonly HashSet<int> _shared = [];

    /// <summary>More than one entity may have this number: then it takes a look at each.</summary>
    public bool IsShared(int markId) => _shared.Count > 0 && _shared.Contains(markId);

    public Entity Find(int markId) => _entities.GetValueOrDefault(markId);

    /// <summary>An entity gets another number; -1 for none.</summary>
    public void Move(Entity entity, int from, int to)
    {
        if (Find(from) == entity)
        {
            _entities.Remove(from);
        }
        if (to != -1 && !_entities.TryAdd(to, entity))
        {
            _shared.Add(to);
        }
    }
}
