namespace Vantor.SDK;

/// <summary>Passes each notification on to the observers of its name, immediately and in the order in which they were added.</summary>
public sealed class VantorNotificationCenter
{
    private const string _tag = nameof(VantorNotificationCenter);

    private readonly Dictionary<string, List<Action<VantorNotification>>> _observers = [];

    public static VantorNotificationCenter SharedInstance => Shared.Of<VantorNotificationCenter>();

    /// <summary>Adds an observer for notifications with this name. Adding it again has no effect.</summary>
    public void AddObserver(string name, Action<VantorNotification> observer)
    {
        UniformLogger.Info(_tag, $"addINotificationObserver notificationName:{name}");
        if (!_observers.TryGetValue(name, out var observers))
        {
            UniformLogger.Info(_tag, $"instance notificationName:{name}");
            _observers[name] = observers = [];
        }
        if (!observers.Contains(observer))
        {
            UniformLogger.Info(_tag, $"add {observer.Target}");
            observers.Add(observer);
        }
    }

    public void RemoveObserver(string name, Action<VantorNotification> observer)
    {
        if (!_observers.TryGetValue(name, out var observers))
        {
            UniformLogger.Info(_tag, $"occur error during remove {name}，because it does not have {name}");
            return;
        }
        UniformLogger.Info(_tag, observers.Remove(observer) ? $"have removed {name}" : $"it does not has {observer.Target}");
    }

    /// <param name="payload">What the notification is about. Its type depends on the name, see <see cref="VantorNotification"/>.</param>
    /// <param name="userInfo">Further data for the observers.</param>
    public void PostNotification(string name, object? payload, object? userInfo = null)
    {
        UniformLogger.Info(_tag, $"containsKey:{name}");
        if (!_observers.TryGetValue(name, out var observers))
        {
            return;
        }
        // Logs the line above again, to show that observers were found.
        UniformLogger.Info(_tag, $"containsKey:{name}");
        var notification = new VantorNotification(name, payload, userInfo);
        foreach (var observer in observers.ToArray())
        {
            observer(notification);
        }
    }
}
