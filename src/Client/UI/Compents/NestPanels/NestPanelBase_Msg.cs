namespace Vantor.UI.Compents;

/// <summary>Base class of pages whose bus handlers are removed as soon as they close. Those of other pages are removed when the page is destroyed.</summary>
public abstract partial class NestPanelBase_Msg : NestPanelBase
{
    public override void OnClose()
    {
        BusListeners.GetInstance().RemoveHandlers(this);
        base.OnClose();
    }
}
