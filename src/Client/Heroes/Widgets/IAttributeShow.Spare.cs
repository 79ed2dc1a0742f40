namespace Vantor.UI.Compents.Hero;

/// <content>Ready for use, called by nothing yet.</content>
public partial interface IAttributeShow
{
    /// <summary>Whether the picture is marked as selected.</summary>
    bool IsSelected();
}
