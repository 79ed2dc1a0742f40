namespace Vantor.UI.Compents;

/// <summary>Tells how a single finger moves over a figure in the interface, to turn it. Stands on the interface's camera.</summary>
public sealed class TouchCtrl : Component
{
    /// <summary>With this field of view the figure follows the finger at its usual pace.</summary>
    public float MoveFov = 90;

    /// <summary>The element with the figure: the finger must have gone down on it.</summary>
    public SceneObject? GO_Role_Show;

    public delegate void TouchMove(int touchCount, float dx, float dy);

    /// <summary>Without anyone who listens, the component moves its own object.</summary>
    public event TouchMove? TouchMoveEvent;

    public void SetMultiTouchEnabled(bool v) => Input.MultiTouch = v;

    /// <summary>The finger holds something else.</summary>
    public bool IsTouchedUI() => Pointers.Selected != GO_Role_Show;

    protected override void Frame()
    {
        if (Input.Touches is not [{ Phase: TouchPhase.Moved, IsArtificial: false } touch] || IsTouchedUI())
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
