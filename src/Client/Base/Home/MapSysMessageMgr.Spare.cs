namespace Vantor.Game.Map;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MapSysMessageMgr
{
    /// <summary>Registers a callback for a kind of message. Does nothing if the view already has one for this kind.</summary>
    public void RegisterSysMessageCallback(MapBase view, SysMessageTypes kind, MessageCallback callback) => BusListeners.GetInstance().AddOnce(view, kind, callback);

    /// <summary>Ends a single registration. The view can only register for this kind again after all of its registrations have ended.</summary>
    public void UnRegisterSysMessageCallback(MapBase view, SysMessageTypes kind, MessageCallback callback)
    {
        if (BusListeners.GetInstance().IsListening(view))
        {
            SysMessageMgr.GetInstance().UnRegiesterMessage(kind, callback);
        }
    }
}
