namespace Vantor.Battle.Components;

/// <summary>What everything in a battle has.</summary>
public sealed class Comp_Entity : IAutoReset
{
    private MarkedEntities? _marks;
    private Entity _entity;

    /// <summary>The battle's number for it, by which it is found; -1 for none.</summary>
    public int MarkID
    {
        get;
        set
        {
            _marks?.Move(_entity, field, value);
            field = value;
        }
    } = -1;

    /// <summary>To what it belongs, as a building to its plot; -1 for nothing.</summary>
    public int ParentMarkID = -1;
    public string Name = "";
    public E_Entity eEntity;

    /// <summary>From now on the entity is found by its number.</summary>
    public void Enter(MarkedEntities marks, Entity entity) => (_marks, _entity) = (marks, entity);

    public void Reset()
    {
        MarkID = -1;
        _marks = null;
        ParentMarkID = -1;
        Name = "";
        eEntity = E_Entity.eNull;
    }
}
