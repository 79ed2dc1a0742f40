namespace Vantor.Game.Map;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MapSysMessageMgr
{
    public void RegisterSysMessageCallback(MapBase view, SysMessageTypes kind, MessageCallback callback) => BusListeners.GetInstance().AddOnce(view, kind, callback);

    /// <summary>The view can't register for this kind again before it has ended all of its registrations.</summary>
    public void UnRegisterSysMessageCallback(MapBase view, SysMessageTypes kind, MessageCallback callback)
    {
        if (BusListeners.GetInstance().IsListening(view))
        {
            SysMessageMgr.GetInstance().UnRegiesterMessage(kind, callback);
        }
    }
}
