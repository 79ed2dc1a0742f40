namespace Vantor.Battle.Services;

/// <summary>Calls callbacks when entities enter or leave an entity filter.</summary>
public sealed class FilterListnerBase
{
    public FilterListnerBase(EntityFilter filter)
    {
        filter.Entered += entity => On_AddEntity?.Invoke(entity);
        filter.Leaving += entity => On_RemoveEntity?.Invoke(entity);
    }

    public Action<Entity>? On_AddEntity { get; set; }

    public Action<Entity>? On_RemoveEntity { get; set; }
}
