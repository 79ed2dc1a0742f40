namespace Vantor.Battle.Components;

/// <summary>The identity of an entity. Everything in a battle has this component.</summary>
public sealed class Comp_Entity : IAutoReset
{
    private MarkedEntities? _registry;
    private Entity _entity;

    /// <summary>The id by which the entity is found in the battle; -1 for none.</summary>
    public int MarkID
    {
        get;
        set
        {
            _registry?.ChangeMarkId(_entity, field, value);
            field = value;
        }
    } = -1;

    /// <summary>The id of the entity to which this one belongs; -1 for none. For a building, it is the plot on which the building stands.</summary>
    public int ParentMarkID = -1;
    public string Name = "";
    public E_Entity eEntity;

    /// <summary>Registers the entity, so that it can be found by its id.</summary>
    public void Register(MarkedEntities registry, Entity entity) => (_registry, _entity) = (registry, entity);

    public void Reset()
    {
        MarkID = -1;
        _registry = null;
        ParentMarkID = -1;
        Name = "";
        eEntity = E_Entity.eNull;
    }
}
