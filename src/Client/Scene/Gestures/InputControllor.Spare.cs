namespace Vantor.Game;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class InputControllor
{
    /// <summary>Raised when a click ends; the argument is its position on the screen.</summary>
    public event Action<Vector3>? onClickUp;

    /// <summary>Raises <see cref="onClickUp"/>.</summary>
    public void OnClickUp(Vector3 position) => onClickUp?.Invoke(position);
}
