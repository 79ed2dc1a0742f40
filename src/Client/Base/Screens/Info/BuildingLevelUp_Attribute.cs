namespace Vantor.UI.Build;

/// <summary>A number of a building before and after it has risen.</summary>
public sealed class BuildingLevelUp_Attribute : SkinPart
{
    /// <param name="line">"label:old:new"</param>
    public void ShowText(string line)
    {
        var parts = line.Split(':');
        Controls.Get<Label>("Text_Name").Text = parts[0];
        Controls.Get<Label>("Text_Value_Old").Text = parts[1];
        Controls.Get<Label>("Text_Value").Text = parts[2];
    }
}
