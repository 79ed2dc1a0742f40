namespace Vantor.Game.Map;

/// <summary>Which bus messages the views of a base hear, so that a view can end all of its registrations at once.</summary>
public sealed class MapSysMessageMgr : Sys_Singleton<MapSysMessageMgr>
{
    private readonly Dictionary<MapBase, Dictionary<SysMessageTypes, MessageCallback?>> MapSysMessageDic = [];

    public void RegisterSysMessageCallback(MapBase view, SysMessageTypes kind, MessageCallback callback)
    {
        if (!MapSysMessageDic.TryGetValue(view, out var known))
        {
            MapSysMessageDic[view] = known = [];
        }
        if (!known.TryAdd(kind, callback))
        {
            throw new InvalidOperationException("重复注册事件!");
        }
        SysMessageMgr.GetInstance().RegiesterMessage(kind, callback);
    }

    /// <summary>Ends one registration. The view can't hear this kind again before it has ended all of them.</summary>
    public void UnRegisterSysMessageCallback(MapBase view, SysMessageTypes kind, MessageCallback callback)
    {
        if (!MapSysMessageDic.TryGetValue(view, out var known))
        {
            return;
        }
        if (known.ContainsKey(kind))
        {
            known[kind] = null;
        }
        SysMessageMgr.GetInstance().UnRegiesterMessage(kind, callback);
    }

    public void UnRegisterSysMessageCallback(MapBase view)
    {
        if (!MapSysMessageDic.Remove(view, out var known))
        {
            return;
        }
        foreach (var (kind, callback) in known)
        {
            if (callback != null)
            {
                SysMessageMgr.GetInstance().UnRegiesterMessage(kind, callback);
            }
        }
    }
}
