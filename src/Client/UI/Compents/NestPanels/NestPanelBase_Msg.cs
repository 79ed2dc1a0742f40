namespace Vantor.UI.Compents;

/// <summary>Base class of pages that receive no bus messages after <see cref="OnClose"/>. Other pages receive them until the end of the frame.</summary>
public abstract partial class NestPanelBase_Msg : NestPanelBase
{
    public override void OnClose()
    {
        BusListeners.GetInstance().RemoveHandlers(this);
        base.OnClose();
    }
}
