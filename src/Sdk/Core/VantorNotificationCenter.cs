namespace Vantor.SDK;

/// <summary>Tells notifications to all who observe their name, at once and in the order in which they came.</summary>
public sealed class VantorNotificationCenter
{
    private readonly Dictionary<string, List<Action<VantorNotification>>> _observers = [];

    public static VantorNotificationCenter SharedInstance => Shared.Of<VantorNotificationCenter>();

    /// <summary>An observer hears each notification once, however often it was added.</summary>
    public void AddObserver(string name, Action<VantorNotification> observer)
    {
        if (!_observers.TryGetValue(name, out var observers))
        {
            _observers[name] = observers = [];
        }
        if (!observers.Contains(observer))
        {
            observers.Add(observer);
        }
    }

    public void RemoveObserver(string name, Action<VantorNotification> observer) => _observers.GetValueOrDefault(name)?.Remove(observer);

    public void PostNotification(string name, object? about)
    {
        foreach (var observer in _observers.GetValueOrDefault(name)?.ToArray() ?? [])
        {
            observer(new(name, about));
        }
    }
}
