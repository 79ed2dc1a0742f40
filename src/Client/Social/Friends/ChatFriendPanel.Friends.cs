namespace Vantor.UI.ChatFriend;

/// <summary>The friends' side of the screen. So far it is empty.</summary>
public sealed partial class ChatFriendPanel
{
    /// <summary>The screen is being made: controls, lists and bus messages of the friends.</summary>
    private void InitFriends()
    {
    }

    /// <summary>The player has come to the friends: <see cref="ShowPage"/> puts one of their pages on the right, <see cref="TalkIn"/> a conversation.</summary>
    private void ShowFriends() => ShowPage("GO_Friend", "");

    /// <summary>A private message has come, or the player has sent one, while he is at the friends.</summary>
    private void OnFriendMsg(ulong userId)
    {
    }
}
