namespace Vantor.UI.Base;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class UISysMessageMgr
{
    public void UnRegisterSysMessageCallback(UIBase aUIBase, SysMessageTypes SMT, MessageCallback aCallback) => BusListeners.GetInstance().RemoveHandler(aUIBase, SMT, aCallback);
}
