namespace Vantor.Game;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class InputControllor
{
    /// <summary>Raised when a click ends; the argument is its position on the screen.</summary>
    public event Action<Vector3>? onClickUp;

    /// <summary>Raises <see cref="onClickUp"/>.</summary>
    public void OnClickUp(Vector3 position) => onClickUp?.Invoke(position);
}
