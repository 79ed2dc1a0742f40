namespace Vantor.UI.Compents;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MainUI_BuffIcon
{
    /// <summary>Shows a protection that has just begun.</summary>
    /// <param name="protectTime">Seconds that the protection lasts; the icon is hidden at 0.</param>
    public void InitBuffIcon(float protectTime) => InitBuffIcon(protectTime, left: protectTime);
}
