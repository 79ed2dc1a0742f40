namespace Vantor.Game;

/// <content>Ready for use, called by nothing yet: a mouse wheel makes two fingers.</content>
public sealed partial class InputControllor
{
    public event Action<Vector3>? onClickUp;

    /// <summary>A wheel that is no pair of fingers: where the pointer is, and how far it has turned.</summary>
    public Action<Vector3, float>? onScrollMouse { get; set; }

    public Action? onScrollMouseStop { get; set; }

    public void OnClickUp(Vector3 place) => onClickUp?.Invoke(place);
}
