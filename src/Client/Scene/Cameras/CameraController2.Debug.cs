namespace Vantor.Game;

/// <content>The debug text on the screen: the state of the fingers and of the camera.</content>
public sealed partial class CameraController2
{
    private const int _debugTextSize = 30;

    private Label? _debugText;

    /// <summary>Whether the debug text is shown in the upper left corner.</summary>
    public bool _isDebug;

    private void ShowDebugText()
    {
        if (_debugText == null)
        {
            _debugText = AddDebugText();
        }
        var fingers = UserInput.GetInstance();
        var (first, second) = (fingers.mousePostion(0), fingers.mousePostion(fingers.touchCount() > 1 ? 1 : 0));
        _debugText.Text = FormattableString.Invariant($"""
            Touch Count : {fingers.touchCount()}
            isPinching : {_isPinching}  isDraging : {_isDraging}
            pos1 : {first:F0}  pos2 : {second:F0}  center : {(first + second) / 2:F0}
            targetPos : {_targetPosition:F0}  curPos : {cam.Transform.Position:F0}
            pinchCurrent : {_pinchCenterCurrent:F0}  {_pinchDistanceCurrent:F2}
            targetCameraZoom : {_targetCameraZoom:F0}  curZoom : {curCameraZoom:F0}
            """);
    }

    private static Label AddDebugText()
    {
        var canvas = BaseCanvas.Find();
        var transform = new RectTransform { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One };
        var text = new SceneObject("Notes", transform, canvas.Transform) { Layer = canvas.Owner.Layer }.AddComponent<Label>();
        (transform.SizeDelta, transform.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
        (text.FontSize, text.Alignment, text.TakesTouches) = (_debugTextSize, Alignment.UpperLeft, false);
        return text;
    }
}
