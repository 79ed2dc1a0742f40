namespace Vantor.UI.Base;

/// <summary>The bus registrations of panels. A panel registers at most once for a kind; <see cref="Hearing"/> has no such limit.</summary>
public sealed partial class UISysMessageMgr : Sys_Singleton<UISysMessageMgr>
{
    public void RegisterSysMessageCallback(UIBase aUIBase, SysMessageTypes SMT, MessageCallback aCallback) => BusListeners.GetInstance().AddOnce(aUIBase, SMT, aCallback);

    public void UnRegisterSysMessageCallback(UIBase aUIBase) => BusListeners.GetInstance().End(aUIBase);
}
