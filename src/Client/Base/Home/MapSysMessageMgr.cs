namespace Vantor.Game.Map;

/// <summary>The bus registrations of the island's views, at most one for each kind of message. <see cref="Hearing"/> has no such limit.</summary>
public sealed partial class MapSysMessageMgr : Sys_Singleton<MapSysMessageMgr>
{
    /// <summary>Ends all registrations of a view.</summary>
    public void UnRegisterSysMessageCallback(MapBase view) => BusListeners.GetInstance().RemoveHandlers(view);
}
