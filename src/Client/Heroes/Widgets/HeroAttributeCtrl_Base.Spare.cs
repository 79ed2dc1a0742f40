namespace Vantor.UI.Compents.Hero;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class HeroAttributeCtrl_Base
{
    public bool IsSelected() => Image_Selected != null && Image_Selected.ActiveSelf;
}
