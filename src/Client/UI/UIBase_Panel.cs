namespace Vantor.UI;

/// <summary>A screen: one is seen at a time, earlier ones wait below it.</summary>
public abstract class UIBase_Panel : UIBase
{
    public override UILayer GetLayer() => UILayer.Panel;
}
