namespace Vantor.UI.Compents.Hero;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial interface IAttributeShow
{
    /// <summary>Whether the picture of the hero's property, such as a skill or a race, is marked as selected.</summary>
    bool IsSelected();
}
