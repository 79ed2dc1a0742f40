namespace Vantor.UI.Build;

/// <summary>A row with a value of a building, before and after an upgrade.</summary>
public sealed class BuildingLevelUp_Attribute : SkinPart
{
    /// <param name="line">The text in the form "label:old:new".</param>
    public void ShowText(string line)
    {
        var (label, old, now) = AttributeLines.Split(line);
        Controls.Get<Label>("Text_Name").Text = label;
        Controls.Get<Label>("Text_Value_Old").Text = old;
        Controls.Get<Label>("Text_Value").Text = now;
    }
}
