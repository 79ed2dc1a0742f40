namespace Vantor.UI.Mall;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MallPanel_Passes
{
    /// <summary>Updates the red dots of the passes at once. Normally they update themselves.</summary>
    /// <param name="type">Not used: all dots are updated.</param>
    public void RefreshRedPoint(int type) => UpdateDots();
}
