namespace Vantor.UI.Build.Info;

/// <summary>A row with the name and the value of a property, in the panel about a building's details.</summary>
public sealed class BuildingInfo_AttributeItem2 : SkinPart
{
    /// <param name="name">Id of the text with the property's name.</param>
    public void ShowInfo(int name, string value)
    {
        Controls.Get<Label>("Text_Name").Text = Text(name);
        Controls.Get<Label>("Text_Value").Text = value;
    }
}
