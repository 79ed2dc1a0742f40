namespace Vantor.Engine;

/// <summary>
/// Implemented by components that are reused for later entities. <see cref="Reset"/> is called when a component is created, and
/// whenever it is removed from an entity.
/// </summary>
public interface IAutoReset
{
    void Reset();
}
