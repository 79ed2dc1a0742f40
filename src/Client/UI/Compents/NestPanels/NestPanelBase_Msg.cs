namespace Vantor.UI.Compents;

/// <summary>A page that hears of bus messages until it closes, also while it is hidden.</summary>
public abstract partial class NestPanelBase_Msg : NestPanelBase
{
    public override void OnClose()
    {
        BusListeners.GetInstance().End(this);
        base.OnClose();
    }
}
