namespace Vantor.UI.Base;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class UISysMessageMgr
{
    public void UnRegisterSysMessageCallback(UIBase aUIBase, SysMessageTypes SMT, MessageCallback aCallback) => BusListeners.GetInstance().RemoveHandler(aUIBase, SMT, aCallback);
}
