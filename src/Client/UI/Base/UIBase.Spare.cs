namespace Vantor.UI.Base;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class UIBase
{
    public void UnRegisterSysMessageCallback(SysMessageTypes SMT, MessageCallback aCallback) =>
        UISysMessageMgr.GetInstance().UnRegisterSysMessageCallback(this, SMT, aCallback);
}
