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
        _isKeyForText |= IsTyping();
        var button = GetComponent<Button>()!;
        if (!_isKeyForText && (Input.IsPressed(Key.Enter) || Input.IsPressed(Key.KeypadEnter)) && button.IsUncovered())
        {
            button.Click();
        }
    }

    /// <summary>Whether the player types letters or digits. Without an input field, only their keys are reported, and no text.</summary>
    private static bool IsTyping()
    {
        if (!string.IsNullOrWhiteSpace(Input.Text)) // spaces don't count: players may try the space bar before they press Enter
        {
            return true;
        }
        for (var key = Key.A; key <= Key.Digit9; key++)
        {
            if (Input.IsPressed(key) && !Input.WasHeld(Key.Control))
            {
                return true;
            }
        }
        return false;
    }
}
