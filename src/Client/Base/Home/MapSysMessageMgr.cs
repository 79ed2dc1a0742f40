namespace Vantor.Game.Map;

/// <summary>The bus registrations of a base's views. A view registers at most once for a kind; <see cref="Hearing"/> has no such limit.</summary>
public sealed partial class MapSysMessageMgr : Sys_Singleton<MapSysMessageMgr>
{
    public void UnRegisterSysMessageCallback(MapBase view) => BusListeners.GetInstance().End(view);
}
