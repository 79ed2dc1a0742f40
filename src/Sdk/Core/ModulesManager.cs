namespace Vantor.SDK;

/// <summary>The SDK's modules.</summary>
public sealed class ModulesManager
{
    private readonly Dictionary<Type, AbstractBaseModule> _modules = [];

    public static ModulesManager ShareInstance => Shared.Of<ModulesManager>();

    /// <summary>The same module until <see cref="Reset"/>.</summary>
    public T Get<T>() where T : AbstractBaseModule, new()
    {
        if (!_modules.TryGetValue(typeof(T), out var module))
        {
            _modules[typeof(T)] = module = new T();
        }
        return (T)module;
    }

    public void Reset()
    {
        foreach (var module in _modules.Values)
        {
            module.Destroy();
        }
        _modules.Clear();
    }
}
