namespace Vantor.Engine;

/// <summary>A system that works on the entities of a world. It gets its filters and shared objects in <see cref="InjectedAttribute"/> fields.</summary>
public interface ISystem
{
    /// <summary>Called once, before the first run. The fields of all systems in the group are set by then.</summary>
    void Init()
    {
    }

    /// <summary>Called each time the <see cref="SystemGroup"/> runs.</summary>
    void Run()
    {
    }

    /// <summary>Called once, when the group is destroyed.</summary>
    void Destroy()
    {
    }
}
