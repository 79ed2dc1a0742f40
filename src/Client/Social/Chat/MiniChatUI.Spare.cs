using Vantor.Sys.Chat;

namespace Vantor.UI.ChatFriend;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MiniChatUI
{
    /// <summary>Shows or hides the red dot on the chat button.</summary>
    public void RefreshRedPoint(bool isShown)
    {
        ChatSys.GetInstance().HasNews = isShown;
        Owner.GetComponentInParent<ControlIndex>()!.ShowWhile("RedPoint_Chat", static () => ChatSys.GetInstance().HasNews); // a new rule updates the dot at once
    }
}
