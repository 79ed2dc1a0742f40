namespace Vantor.UI.Mall;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MallPanel_Passes
{
    /// <summary>Updates the red dots of the passes at once. Normally they update themselves.</summary>
    /// <param name="type">Not used: all dots are updated.</param>
    public void RefreshRedPoint(int type) => UpdateDots();
}
