namespace Vantor.UI.ChatFriend;

/// <summary>The input field for chat messages. It accepts no emoji except the chat's own.</summary>
public sealed partial class ChatInputCtrl : Component
{
    private const int _writeMessageText = 93042;

    private InputField _inputField = null!;

    /// <summary>Raised when the player presses Enter; the argument is the text.</summary>
    public event Action<string>? onInputSumbit;

    /// <summary>The player's text, without spaces at the beginning and the end.</summary>
    public string sendText => _inputField.Text.Trim();

    public bool IsEmpty => _inputField.Text == "";

    public void SetInputField(InputField field, ChatFriendPanel panel)
    {
        _inputField = field;
        field.Filter = static (_, _, typed) => char.IsSurrogate(typed) ? '\0' : typed;
        field.Changed.Add(text => panel.showSendBtn = text != "");
        field.Submitted.Add(OnSubmit);
    }

    /// <summary>Adds an emoji to the end of the text.</summary>
    public void AddEmoji(ExpressionType set, int index)
    {
        _inputField.Text += ChatMsgFactory.GetEmojiCode(set, index);
        _inputField.Focus();
    }

    /// <summary>Shows in the empty field how long the player has to wait.</summary>
    /// <param name="seconds">Seconds until the player can write again; 0 for no wait.</param>
    public void SetCountdown(int seconds) =>
        ((Label)_inputField.Placeholder!).Text = seconds == 0 ? Text(_writeMessageText) : Text(SharedTexts.WritesTooFast, seconds.ToString());

    public void Clear() => _inputField.Text = "";

    /// <summary>Lets the player type at once. Does nothing while the field is hidden.</summary>
    public void Focus() => _inputField.Focus();

    private void OnSubmit(string text)
    {
        onInputSumbit?.Invoke(sendText);
        _inputField.Focus(); // so that the player can go on writing
    }
}
