namespace Vantor.UI.Compents;

/// <summary>A page that hears of bus messages until it closes, also while it is hidden.</summary>
public abstract class NestPanelBase_Msg : NestPanelBase
{
    /// <summary>Once for a kind; <see cref="Hearing"/> has no such limit.</summary>
    public void RegisterSysMessageCallback(SysMessageTypes SMT, MessageCallback aCallback) => BusListeners.GetInstance().AddOnce(this, SMT, aCallback);

    public override void OnClose()
    {
        BusListeners.GetInstance().End(this);
        base.OnClose();
    }
}
