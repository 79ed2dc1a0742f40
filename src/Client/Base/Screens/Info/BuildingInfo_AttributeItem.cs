namespace Vantor.UI.Build.Info;

/// <summary>A row with a value of a building and its icon.</summary>
public sealed class BuildingInfo_AttributeItem : SkinPart
{
    /// <param name="line">The text in the form "label:value:icon".</param>
    public void ShowInfo(string line)
    {
        var (label, value, icon) = AttributeLines.Split(line);
        Controls.Get<Label>("Text_Name").Text = label;
        Controls.Get<Label>("Text_Value").Text = value;
        Controls.Get<Image>("Image_Attribute").Sprite = UIResourcesMgr.GetInstance().GetBuildingAttributeIcon(int.Parse(icon));
    }
}
