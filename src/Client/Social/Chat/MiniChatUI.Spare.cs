namespace Vantor.UI.ChatFriend;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MiniChatUI
{
    /// <summary>The dot on the chat's button, which otherwise counts by itself.</summary>
    public void RefreshRedPoint(bool isShown) => Owner.GetComponentInParent<ControlIndex>()!.Get("GO_ChatDot").SetActive(isShown);
}
