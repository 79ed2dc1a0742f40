namespace Vantor.Game.Map;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MapSysMessageMgr
{
    /// <summary>Registers a callback for a kind of message. Throws if the view already has one for this kind.</summary>
    public void RegisterSysMessageCallback(MapBase view, SysMessageTypes kind, MessageCallback callback) => BusListeners.GetInstance().AddOnce(view, kind, callback);

    /// <summary>
    /// Stops calling a view's callback. The view still can't register another callback for this kind of message, until
    /// <see cref="UnRegisterSysMessageCallback(MapBase)"/> has removed all of its callbacks.
    /// </summary>
    public void UnRegisterSysMessageCallback(MapBase view, SysMessageTypes kind, MessageCallback callback)
    {
        if (BusListeners.GetInstance().IsListening(view))
        {
            SysMessageMgr.GetInstance().UnRegiesterMessage(kind, callback);
        }
    }
}
