namespace GameUtils;

/// <summary>Where in the scene a <see cref="MonoSingleton{T}"/> makes its component: names "A/B/C".</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class MonoSingletonPath(string pathInHierarchy) : Attribute
{
    public string PathInHierarchy => pathInHierarchy;
}
