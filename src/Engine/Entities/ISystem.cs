namespace Vantor.Engine;

/// <summary>
/// A system that works on the entities of a world. Its group sets the system's fields by their types: the world, filters and
/// shared objects.
/// </summary>
public interface ISystem
{
    /// <summary>Called once, before the first run. The fields of all systems in the group are set by then.</summary>
    void Init()
    {
    }

    void Run()
    {
    }

    /// <summary>Called once, when the group is destroyed.</summary>
    void Destroy()
    {
    }
}
