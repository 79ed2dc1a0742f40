namespace Vantor.UI.Build.Info;

/// <summary>A fact about a building, in its tip.</summary>
public sealed class BuildingInfo_AttributeItem2 : SkinPart
{
    public void ShowInfo(int name, string value)
    {
        Controls.Get<Label>("Text_Name").Text = Text(name);
        Controls.Get<Label>("Text_Value").Text = value;
    }
}
