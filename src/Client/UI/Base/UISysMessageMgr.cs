namespace Vantor.UI.Base;

/// <summary>Ties the bus registrations of panels to their lives.</summary>
public sealed class UISysMessageMgr : Sys_Singleton<UISysMessageMgr>
{
    private readonly Dictionary<UIBase, Dictionary<SysMessageTypes, MessageCallback>> UISysMessageDic = [];

    /// <summary>A panel registers at most once for a kind.</summary>
    public void RegisterSysMessageCallback(UIBase aUIBase, SysMessageTypes SMT, MessageCallback aCallback)
    {
        if (!UISysMessageDic.TryGetValue(aUIBase, out var callbacks))
        {
            UISysMessageDic[aUIBase] = callbacks = [];
        }
        if (!callbacks.TryAdd(SMT, aCallback))
        {
            throw new InvalidOperationException($"重复注册事件!{SMT}");
        }
        SysMessageMgr.GetInstance().RegiesterMessage(SMT, aCallback);
    }

    public void UnRegisterSysMessageCallback(UIBase aUIBase, SysMessageTypes SMT, MessageCallback aCallback)
    {
        if (UISysMessageDic.TryGetValue(aUIBase, out var callbacks))
        {
            callbacks.Remove(SMT);
            SysMessageMgr.GetInstance().UnRegiesterMessage(SMT, aCallback);
        }
    }

    public void UnRegisterSysMessageCallback(UIBase aUIBase)
    {
        if (UISysMessageDic.Remove(aUIBase, out var callbacks))
        {
            foreach (var (kind, callback) in callbacks)
            {
                SysMessageMgr.GetInstance().UnRegiesterMessage(kind, callback);
            }
        }
    }
}
