using GameUtils;

namespace Vantor.DevTools.Dungeons;

/// <summary>The objects that the parts of the dungeon editor (DE) share.</summary>
public sealed partial class Center : Singleton<Center>
{
    private readonly Dictionary<Type, object> datas = [];

    private Center()
    {
    }

    public DEController Controller { get; private set; } = null!;

    public DEView View { get; private set; } = null!;

    public override void OnSingletonInit()
    {
        Controller = new DEController();
        View = new DEView();
        base.OnSingletonInit();
    }

    public override void Dispose()
    {
        View.Dispose();
        base.Dispose();
    }

    /// <summary>Creates the shared object of a type, and returns it.</summary>
    /// <param name="_override">Opposite to its name: true keeps an existing object, false replaces it with a new one.</param>
    public T RegisterData<T>(bool _override) where T : class, new()
    {
        if (!_override || RetriveData<T>() is not { } data)
        {
            datas[typeof(T)] = data = new T();
        }
        return data;
    }

    /// <summary>Returns the shared object of a type; null if there is none.</summary>
    public T? RetriveData<T>() where T : class => datas.GetValueOrDefault(typeof(T)) as T;
}
