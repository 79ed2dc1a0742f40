namespace Vantor.UI.Base;

/// <summary>Registers panels for bus messages. A panel can register only once for each kind; <see cref="Hearing"/> has no such limit.</summary>
public sealed partial class UISysMessageMgr : Sys_Singleton<UISysMessageMgr>
{
    public void RegisterSysMessageCallback(UIBase aUIBase, SysMessageTypes SMT, MessageCallback aCallback) => BusListeners.GetInstance().AddOnce(aUIBase, SMT, aCallback);

    public void UnRegisterSysMessageCallback(UIBase aUIBase) => BusListeners.GetInstance().RemoveHandlers(aUIBase);
}
