namespace Vantor.UI.Compents;

/// <summary>
/// Makes a button grey until the player hasn't touched the screen for a second. For a button that costs something and appears where the player may go on
/// clicking.
/// </summary>
public sealed class ButtonPause : Component
{
    /// <summary>Seconds without a touch. Those in which the button is hidden don't count.</summary>
    private const float _seconds = 1;

    private Button _button = null!;
    private float _secondsLeft;

    public static void Begin(Button button)
    {
        var pause = button.Owner.GetOrAddComponent<ButtonPause>();
        (pause._button, pause._secondsLeft) = (button, _seconds);
        pause.Enabled = true;
        button.Interactable = false;
    }

    protected override void Frame()
    {
        _secondsLeft = Input.Touches.IsEmpty ? _secondsLeft - Time.UnscaledDelta : _seconds;
        if (_secondsLeft <= 0)
        {
            _button.Interactable = true;
            Enabled = false;
        }
    }
}
