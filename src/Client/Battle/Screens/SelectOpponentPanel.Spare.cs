namespace Vantor.UI.Battle;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class SelectOpponentPanel
{
    /// <summary>Hides the panel during the tutorial, so that the whole field can be seen.</summary>
    public void GuideHideView() => SkinObject.SetActive(false);
}
