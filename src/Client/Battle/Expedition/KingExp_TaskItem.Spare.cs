namespace Vantor.UI.KingExp;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class KingExp_TaskItem
{
    /// <summary>Hides the mark that the gift can be claimed.</summary>
    public void ClearCanReceiveState() => Controls.Get("Image_CurGot").SetActive(false);
}
