namespace Vantor.SDK;

/// <summary>Sends notifications to the handlers for their name, immediately and in the order in which the handlers were added.</summary>
public sealed class VantorNotificationCenter
{
    private const string _tag = nameof(VantorNotificationCenter);

    private readonly Dictionary<string, List<Action<VantorNotification>>> _handlers = [];

    public static VantorNotificationCenter SharedInstance => Shared.Of<VantorNotificationCenter>();

    /// <summary>Adds a handler for notifications with this name. Adding it again has no effect.</summary>
    public void AddObserver(string name, Action<VantorNotification> handler)
    {
        UniformLogger.Info(_tag, $"addINotificationObserver notificationName:{name}");
        if (!_handlers.TryGetValue(name, out var handlers))
        {
            UniformLogger.Info(_tag, $"instance notificationName:{name}");
            _handlers[name] = handlers = [];
        }
        if (!handlers.Contains(handler))
        {
            UniformLogger.Info(_tag, $"add {handler.Target}");
            handlers.Add(handler);
        }
    }

    public void RemoveObserver(string name, Action<VantorNotification> handler)
    {
        if (!_handlers.TryGetValue(name, out var handlers))
        {
            UniformLogger.Info(_tag, $"occur error during remove {name}，because it does not have {name}");
            return;
        }
        UniformLogger.Info(_tag, handlers.Remove(handler) ? $"have removed {name}" : $"it does not has {handler.Target}");
    }

    /// <param name="payload">What the notification is about. Its type depends on the name, see <see cref="VantorNotification"/>.</param>
    /// <param name="userInfo">Further data for the handlers.</param>
    public void PostNotification(string name, object? payload, object? userInfo = null)
    {
        UniformLogger.Info(_tag, $"containsKey:{name}");
        if (!_handlers.TryGetValue(name, out var handlers))
        {
            return;
        }
        UniformLogger.Info(_tag, $"containsKey:{name}");
        var notification = new VantorNotification(name, payload, userInfo);
        foreach (var handler in handlers.ToArray())
        {
            handler(notification);
        }
    }
}
