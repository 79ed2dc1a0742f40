namespace Vantor.Battle.Services;

/// <summary>Calls a callback when an entity enters an entity filter, and another one when it leaves.</summary>
public sealed class FilterListnerBase
{
    public FilterListnerBase(EntityFilter filter)
    {
        filter.Entered += entity => On_AddEntity?.Invoke(entity);
        filter.Left += entity => On_RemoveEntity?.Invoke(entity);
    }

    public Action<Entity>? On_AddEntity { get; set; }

    public Action<Entity>? On_RemoveEntity { get; set; }
}
