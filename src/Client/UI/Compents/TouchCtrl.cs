namespace Vantor.UI.Compents;

/// <summary>Reports how a single finger moves over a 3D model in the interface. Belongs on the interface's camera.</summary>
public sealed partial class TouchCtrl : Component
{
    /// <summary>Reported movements are multiplied by the camera's field of view, and divided by this value.</summary>
    public float MoveFov = 90;

    /// <summary>The element with the model. Only a finger that went down on it is reported.</summary>
    public SceneObject? GO_Role_Show;

    /// <summary>Receives the finger's movement in a frame, scaled by <see cref="MoveFov"/> and the frame's seconds. A movement to the right is negative.</summary>
    /// <param name="touchCount">Always 1.</param>
    public delegate void TouchMove(int touchCount, float dx, float dy);

    /// <summary>Raised when the finger moves. Without a handler, the camera moves instead.</summary>
    public event TouchMove? TouchMoveEvent;

    /// <summary>Whether the finger went down on something else than the model.</summary>
    public bool IsTouchedUI() => Pointers.Selected != GO_Role_Show;

    protected override void Frame()
    {
        // The touches that the mouse wheel creates don't turn the model.
        if (Input.Touches is not [{ Phase: TouchPhase.Moved, IsFromWheel: false } touch] || IsTouchedUI())
        {
            return;
        }
        var move = touch.Delta * (-Time.Delta * GetComponent<Camera>()!.FieldOfView / MoveFov);
        if (TouchMoveEvent != null)
        {
            TouchMoveEvent(1, move.X, move.Y);
            return;
        }
        Transform.LocalPosition += new Vector3(move, 0);
    }
}
