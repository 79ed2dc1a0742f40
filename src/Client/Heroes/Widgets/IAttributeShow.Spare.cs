namespace Vantor.UI.Compents.Hero;

/// <content>Ready for use, called by nothing yet.</content>
public partial interface IAttributeShow
{
    /// <summary>Whether the picture of the hero's property, such as a skill or a race, is marked as selected.</summary>
    bool IsSelected();
}
