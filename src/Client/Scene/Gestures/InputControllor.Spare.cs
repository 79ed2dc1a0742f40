namespace Vantor.Game;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class InputControllor
{
    /// <summary>Raised only by <see cref="OnClickUp"/>, with its position. Gestures don't raise it.</summary>
    public event Action<Vector3>? onClickUp;

    public void OnClickUp(Vector3 position) => onClickUp?.Invoke(position);
}
