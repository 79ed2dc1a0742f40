namespace Vantor.Game;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class InputControllor
{
    /// <summary>Reserved for the end of a click; the argument is its position. No gesture raises the event yet, only <see cref="OnClickUp"/>.</summary>
    public event Action<Vector3>? onClickUp;

    public void OnClickUp(Vector3 position) => onClickUp?.Invoke(position);
}
