namespace Vantor.UI.Compents;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class NestPanelBase_Msg
{
    /// <summary>Once for a kind; <see cref="Hearing"/> has no such limit.</summary>
    public void RegisterSysMessageCallback(SysMessageTypes SMT, MessageCallback aCallback) => BusListeners.GetInstance().AddOnce(this, SMT, aCallback);
}
