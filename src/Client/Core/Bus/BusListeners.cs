using R3;

namespace Vantor.Sys.SysMessage;

/// <summary>The bus handlers of each component. They are removed when the component is destroyed.</summary>
public sealed partial class BusListeners : Sys_Singleton<BusListeners>
{
    private readonly Dictionary<Component, List<(SysMessageTypes Kind, MessageCallback Callback)>> _handlers = [];

    public void Add(Component listener, SysMessageTypes kind, MessageCallback callback)
    {
        SysMessageMgr.GetInstance().RegiesterMessage(kind, callback);
        if (_handlers.TryGetValue(listener, out var handlers))
        {
            handlers.Add((kind, callback));
            return;
        }
        _handlers[listener] = [(kind, callback)];
        Disposable.Create(() => RemoveHandlers(listener)).AddTo(listener);
    }

    /// <summary>Adds a handler. Throws if the component already has a handler for this kind of message.</summary>
    public void AddOnce(Component listener, SysMessageTypes kind, MessageCallback callback)
    {
        if (_handlers.GetValueOrDefault(listener)?.Exists(handler => handler.Kind == kind) == true)
        {
            throw new InvalidOperationException($"重复注册事件!{kind}"); // "The handler is already registered."
        }
        Add(listener, kind, callback);
    }

    /// <summary>Removes all handlers of a component, for example when a panel closes but isn't destroyed.</summary>
    public void RemoveHandlers(Component listener)
    {
        if (_handlers.Remove(listener, out var handlers))
        {
            handlers.ForEach(static handler => SysMessageMgr.GetInstance().UnRegiesterMessage(handler.Kind, handler.Callback));
        }
    }
}
