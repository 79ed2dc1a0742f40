namespace Vantor.Sys.SysMessage;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class BusListeners
{
    public bool IsListening(Component listener) => _handlers.ContainsKey(listener);

    /// <summary>Removes one handler of a component.</summary>
    public void RemoveHandler(Component listener, SysMessageTypes kind, MessageCallback callback)
    {
        _handlers.GetValueOrDefault(listener)?.Remove((kind, callback));
        SysMessageMgr.GetInstance().UnRegiesterMessage(kind, callback);
    }
}
