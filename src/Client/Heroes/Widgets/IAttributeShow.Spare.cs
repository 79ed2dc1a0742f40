namespace Vantor.UI.Compents.Hero;

/// <content>Ready for use, called by nothing yet.</content>
public partial interface IAttributeShow
{
    bool IsSelected();
}
