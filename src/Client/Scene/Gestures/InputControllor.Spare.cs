namespace Vantor.Game;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class InputControllor
{
    public event Action<Vector3>? onClickUp;

    public void OnClickUp(Vector3 position) => onClickUp?.Invoke(position);
}
