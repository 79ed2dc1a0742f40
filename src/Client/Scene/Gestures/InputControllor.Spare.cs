namespace Vantor.Game;

/// <content>Ready for use, called by nothing yet, because the mouse wheel is treated as a pinch with two fingers.</content>
public sealed partial class InputControllor
{
    public event Action<Vector3>? onClickUp;

    /// <summary>Called when the mouse wheel is turned and isn't treated as a pinch, with the pointer's position and the amount.</summary>
    public Action<Vector3, float>? onScrollMouse { get; set; }

    public Action? onScrollMouseStop { get; set; }

    public void OnClickUp(Vector3 position) => onClickUp?.Invoke(position);
}
