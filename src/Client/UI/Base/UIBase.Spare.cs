namespace Vantor.UI.Base;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class UIBase
{
    public void UnRegisterSysMessageCallback(SysMessageTypes SMT, MessageCallback aCallback) =>
        UISysMessageMgr.GetInstance().UnRegisterSysMessageCallback(this, SMT, aCallback);
}
