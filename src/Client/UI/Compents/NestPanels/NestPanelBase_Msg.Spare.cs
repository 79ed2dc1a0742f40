namespace Vantor.UI.Compents;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class NestPanelBase_Msg
{
    /// <summary>Registers a callback of this page for a kind of bus message. Throws if there is one already; <see cref="Hearing"/> allows several.</summary>
    public void RegisterSysMessageCallback(SysMessageTypes SMT, MessageCallback aCallback) => BusListeners.GetInstance().AddOnce(this, SMT, aCallback);
}
