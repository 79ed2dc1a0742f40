namespace Vantor.UI.ChatFriend;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MiniChatUI
{
    /// <summary>Shows or hides the red dot on the chat button. Normally the dot is updated automatically.</summary>
    public void RefreshRedPoint(bool isShown) => Owner.GetComponentInParent<ControlIndex>()!.Get("GO_ChatDot").SetActive(isShown);
}
