namespace Vantor.UI.Base;

/// <summary>Registers panels for bus messages. A panel can register only once for each kind; <see cref="Hearing"/> has no such limit.</summary>
public sealed partial class UISysMessageMgr : Sys_Singleton<UISysMessageMgr>
{
    /// <exception cref="InvalidOperationException">The panel is already registered for this kind of message.</exception>
    public void RegisterSysMessageCallback(UIBase aUIBase, SysMessageTypes SMT, MessageCallback aCallback) => BusListeners.GetInstance().AddOnce(aUIBase, SMT, aCallback);

    /// <summary>Ends all registrations of a panel.</summary>
    public void UnRegisterSysMessageCallback(UIBase aUIBase) => BusListeners.GetInstance().RemoveHandlers(aUIBase);
}
