namespace Vantor.UI;

/// <summary>A dialog that wants an answer; one at a time.</summary>
public abstract class UIBase_Input : UIBase
{
    public override UILayer GetLayer() => UILayer.Input;
}
