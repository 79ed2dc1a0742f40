namespace Vantor.UI.Compents;

/// <summary>Base class of pages that stop receiving bus messages when they close. Other pages receive them until they are destroyed.</summary>
public abstract partial class NestPanelBase_Msg : NestPanelBase
{
    public override void OnClose()
    {
        BusListeners.GetInstance().RemoveHandlers(this);
        base.OnClose();
    }
}
