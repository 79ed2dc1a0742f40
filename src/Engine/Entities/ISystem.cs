namespace Vantor.Engine;

/// <summary>What works on a world's entities. A group gives it the world, filters and shared objects by the types of its fields.</summary>
public interface ISystem
{
    /// <summary>Once, before the first run; all systems of the group have their fields.</summary>
    void Init()
    {
    }

    void Run()
    {
    }

    /// <summary>Once, with the group.</summary>
    void Destroy()
    {
    }
}
