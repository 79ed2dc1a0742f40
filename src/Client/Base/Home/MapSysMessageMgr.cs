namespace Vantor.Game.Map;

/// <summary>
/// The bus registrations of views: at most one for each view and kind of message. New code uses <see cref="Hearing"/>, which has no such limit.
/// </summary>
public sealed partial class MapSysMessageMgr : Sys_Singleton<MapSysMessageMgr>
{
    /// <summary>Ends all registrations of a view.</summary>
    public void UnRegisterSysMessageCallback(MapBase view) => BusListeners.GetInstance().RemoveHandlers(view);
}
