namespace Vantor.UI.ChatFriend;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ChatInputCtrl
{
    public void SetCaretPos(int position) => _inputField.Caret = position;
}
