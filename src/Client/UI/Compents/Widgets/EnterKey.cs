namespace Vantor.UI.Compents;

/// <summary>
/// Makes the Enter key click a button of a dialog. Does nothing if an input field was selected when the dialog opened, or if the player has typed since.
/// </summary>
public sealed class EnterKey : Component
{
    private bool _isKeyForText;

    protected override void Created() => _isKeyForText = Pointers.Selected is var selected && selected != null && selected.TryGetComponent<InputField>(out _);

    protected override void Frame()
    {
        _isKeyForText |= !string.IsNullOrWhiteSpace(Input.Text); // spaces don't count: players may try the space bar before they press Enter
        var button = GetComponent<Button>()!;
        if (!_isKeyForText && (Input.IsPressed(Key.Enter) || Input.IsPressed(Key.KeypadEnter)) && button.IsUncovered())
        {
            button.Click();
        }
    }
}
