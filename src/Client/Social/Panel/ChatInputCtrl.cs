namespace Vantor.UI.ChatFriend;

/// <summary>The field in which the player writes. It takes no emoji but the chat's own.</summary>
public sealed partial class ChatInputCtrl : Component
{
    private const int _writeHere = 93042;

    private InputField _inputField = null!;

    /// <summary>The player wants to send what he has written.</summary>
    public event Action<string>? onInputSumbit;

    /// <summary>What he has written, without blanks around it.</summary>
    public string sendText => _inputField.Text.Trim();

    public bool IsEmpty => _inputField.Text == "";

    public void SetInputField(InputField field, ChatFriendPanel panel)
    {
        _inputField = field;
        field.Filter = static (_, _, typed) => char.IsSurrogate(typed) ? '\0' : typed;
        field.Changed.Add(text => panel.showSendBtn = text != "");
        field.Submitted.Add(OnSubmit);
    }

    /// <summary>Puts an emoji behind the text.</summary>
    public void AddEmoji(ExpressionType set, int index)
    {
        _inputField.Text += ChatMsgFactory.GetEmojiCode(set, index);
        _inputField.Focus();
    }

    /// <summary>While the field is empty, it says how long the player has to wait.</summary>
    /// <param name="seconds">0 when he can write.</param>
    public void SetCountdown(int seconds) =>
        ((Label)_inputField.Placeholder!).Text = seconds == 0 ? Text(_writeHere) : Text(SharedTexts.WritesTooFast, seconds.ToString());

    public void Clear() => _inputField.Text = "";

    private void OnSubmit(string text)
    {
        onInputSumbit?.Invoke(sendText);
        _inputField.Focus(); // the next one can follow at once
    }
}
