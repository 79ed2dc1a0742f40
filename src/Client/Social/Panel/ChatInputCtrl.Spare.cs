namespace Vantor.UI.ChatFriend;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ChatInputCtrl
{
    public void SetCaretPos(int position) => _inputField.Caret = position;
}
