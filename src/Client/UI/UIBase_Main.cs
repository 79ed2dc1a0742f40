namespace Vantor.UI;

/// <summary>A full-screen interface that lies under all others.</summary>
public abstract class UIBase_Main : UIBase
{
    public override UILayer GetLayer() => UILayer.Main;
}
