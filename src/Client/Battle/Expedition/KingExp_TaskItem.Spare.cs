namespace Vantor.UI.KingExp;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class KingExp_TaskItem
{
    /// <summary>Nothing calls for the gift any more.</summary>
    public void ClearCanReceiveState() => Controls.Get("Image_CurGot").SetActive(false);
}
