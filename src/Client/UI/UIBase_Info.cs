namespace Vantor.UI;

/// <summary>A window with information; several may be open.</summary>
public abstract class UIBase_Info : UIBase
{
    public override UILayer GetLayer() => UILayer.Info;
}
