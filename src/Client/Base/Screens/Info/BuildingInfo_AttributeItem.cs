namespace Vantor.UI.Build.Info;

/// <summary>A number of a building, with its picture.</summary>
public sealed class BuildingInfo_AttributeItem : SkinPart
{
    /// <param name="attribute">Its text, by which its picture is found as well.</param>
    /// <param name="icon">The attribute whose picture stands there instead, or 0.</param>
    public void ShowInfo(int attribute, int value, string color, int icon)
    {
        Controls.Get<Image>("Image_Attribute").Sprite = UIResourcesMgr.GetInstance().GetBuildingAttributeIcon(icon > 0 ? icon : attribute);
        Controls.Get<Label>("Text_Name").Text = Text(attribute);
        Controls.Get<Label>("Text_Value").Text = $"<color={color}>{value}</color>";
    }
}
