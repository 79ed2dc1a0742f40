namespace Vantor.UI.Build;

/// <summary>A row with a value of a building, before and after an upgrade.</summary>
public sealed class BuildingLevelUp_Attribute : SkinPart
{
    /// <param name="line">The text in the form "label:old:new".</param>
    public void ShowText(string line)
    {
        var parts = line.Split(':');
        Controls.Get<Label>("Text_Name").Text = parts[0];
        Controls.Get<Label>("Text_Value_Old").Text = parts[1];
        Controls.Get<Label>("Text_Value").Text = parts[2];
    }
}
