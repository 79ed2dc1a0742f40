namespace Vantor.UI.Compents;

/// <summary>Base class of pages that receive bus messages until they are closed, even while they are hidden.</summary>
public abstract partial class NestPanelBase_Msg : NestPanelBase
{
    public override void OnClose()
    {
        BusListeners.GetInstance().RemoveHandlers(this);
        base.OnClose();
    }
}
