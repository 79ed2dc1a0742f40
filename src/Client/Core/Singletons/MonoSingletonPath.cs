namespace GameUtils;

/// <summary>Sets the object on which a <see cref="MonoSingleton{T}"/> is created, as a path of names: "A/B/C".</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class MonoSingletonPath(string pathInHierarchy) : Attribute
{
    public string PathInHierarchy => pathInHierarchy;
}
