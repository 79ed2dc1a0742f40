namespace Vantor.Battle;

/// <summary>Finds the entities of a battle by their mark ids, which identify them in the battle.</summary>
public sealed class MarkedEntities
{
    private readonly Dictionary<int, Entity> _entities = [];

    /// <summary>Mark ids that more than one entity may have. After two million ids, they start again from the beginning.</summary>
    private readonly HashSet<int> _shared = [];

    /// <summary>Whether more than one entity may have this mark id. The caller then has to look at all entities.</summary>
    public bool IsShared(int markId) => _shared.Count > 0 && _shared.Contains(markId);

    /// <summary>Returns the entity with this mark id; an empty one if there is none.</summary>
    public Entity Find(int markId) => _entities.GetValueOrDefault(markId);

    /// <summary>Records the new mark id of an entity; -1 stands for none.</summary>
    public void ChangeMarkId(Entity entity, int from, int to)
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
