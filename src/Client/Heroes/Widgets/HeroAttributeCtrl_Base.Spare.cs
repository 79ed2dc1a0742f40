namespace Vantor.UI.Compents.Hero;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class HeroAttributeCtrl_Base
{
    public bool IsSelected() => Image_Selected != null && Image_Selected.ActiveSelf;
}
