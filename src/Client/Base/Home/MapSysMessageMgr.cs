namespace Vantor.Game.Map;

/// <summary>The bus registrations of a base's views. A view registers at most once for a kind; <see cref="Hearing"/> has no such limit.</summary>
public sealed class MapSysMessageMgr : Sys_Singleton<MapSysMessageMgr>
{
    public void RegisterSysMessageCallback(MapBase view, SysMessageTypes kind, MessageCallback callback) => BusListeners.GetInstance().AddOnce(view, kind, callback);

    /// <summary>The view can't register for this kind again before it has ended all of its registrations.</summary>
    public void UnRegisterSysMessageCallback(MapBase view, SysMessageTypes kind, MessageCallback callback) => SysMessageMgr.GetInstance().UnRegiesterMessage(kind, callback);

    public void UnRegisterSysMessageCallback(MapBase view) => BusListeners.GetInstance().End(view);
}
