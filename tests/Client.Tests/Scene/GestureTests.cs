using System.Globalization;
using Vantor.Game;
using Vantor.Tests.UI;

namespace Vantor.Tests.Scenes;

/// <summary>Tests how touches are recognised as gestures, and how cameras and a mask over the screen react to them.</summary>
public sealed partial class GestureTests
{
    private const double _frame = 1.0 / 30;

    /// <summary>Where each of two fingers has last touched the screen.</summary>
    private static readonly Vector2[] _lastPositions = new Vector2[2];

    /// <summary>The reported gestures, in the form that the theory below describes.</summary>
    private readonly List<string> _gestures = [];

    /// <param name="fingers">
    /// The positions of the fingers in each frame, from 0 at the left edge of the screen to 1 at the right. "0.3+0.5" are two fingers, "-" is none.
    /// </param>
    /// <param name="expected">
    /// The reported gestures with their positions; for a pinch, with the distance between the fingers. A drag is "drag", "to" for each movement, and "end".
    /// It reports its last position twice, because a lifted finger still counts for one frame.
    /// </param>
    [Theory]
    [InlineData("0.5 0.5 0.5 -", "tap 0.5")]
    [InlineData("0.5 0.5 0.5 0.5 0.5 0.5 -", "tap 0.5")] // short enough for a tap
    [InlineData("0.5 0.5 0.5 0.5 0.5 0.5 0.5 0.5 -", "")] // too long for a tap, too short for a long press
    // A quick second touch is reported twice: as "double" when it begins, with the position of the first touch, and as "tap" when it ends.
    [InlineData("0.5 0.5 - - - 0.6 0.6 -", "tap 0.5, double 0.5, tap 0.6")]
    [InlineData("0.5 0.5 0.5 0.5 0.5 0.5 0.5 0.5 0.5 0.5 0.5 0.5 -", "long 0.5, longup 0.5")]
    // With slow frames, the second touch can begin in the very next frame after the first one has ended.
    [InlineData("0.5 0.5 - 0.6 0.6 -", "tap 0.5, double 0.5, tap 0.6")]
    [InlineData("0.5 0.52 0.56 0.58 - 0.6 0.6 -", "drag 0.56, to 0.56, to 0.58, to 0.58, end 0.58, tap 0.6")] // no double tap after a drag
    [InlineData("0.5 0.52 0.54 -", "tap 0.54")]
    [InlineData("0.5 0.52 0.56 0.58 -", "drag 0.56, to 0.56, to 0.58, to 0.58, end 0.58")]
    [InlineData("0.5 0.3+0.5 0.3+0.6 0.3 0.32 -", "pinch 0.2, 0.3, 0.3, unpinch, drag 0.32, to 0.32, to 0.32, end 0.32")]
    // A new drag begins after the pinch.
    [InlineData("0.5 0.6 0.6+0.8 0.3+0.8 0.3 0.32 -", "drag 0.6, to 0.6, pinch 0.2, 0.5, 0.5, unpinch, drag 0.32, to 0.32, to 0.32, end 0.32")]
    // The first touch begins on a control, so it is no gesture.
    [InlineData("0.1 0.1 0.3 0.4 0.4 0.4 0.4 0.4 0.4 0.4 0.4 0.4 0.5 - - 0.5 0.56 0.58 -", "drag 0.56, to 0.56, to 0.58, to 0.58, end 0.58")]
    public void Finger_movements_are_recognised_as_gestures(string fingers, string expected) => AssertGestures(fingers, expected, _frame);

    [Theory]
    [InlineData(0.12, "0.5 0.5 0.5 -", "tap 0.5")]
    [InlineData(0.12, "0.5 0.5 0.5 0.5 -", "long 0.5, longup 0.5")]
    [InlineData(0.3, "0.5 0.5 0.5 -", "tap 0.5")] // longer than a long press
    [InlineData(0.3, "0.5 0.5 0.5 0.5 -", "long 0.5, longup 0.5")]
    public void Short_touch_is_a_tap_in_slow_frames(double frame, string fingers, string expected) => AssertGestures(fingers, expected, frame);

    [Fact]
    public void World_map_camera_zooms_within_its_limits()
    {
        using var stage = new Stage();
        var camera = Camera.Main!;
        camera.Transform.EulerAngles = new Vector3(45, 0, 0);
        var controller = CameraController.Create(new SceneObject("Map"), camera);
        controller.InitParam(targetPos: new Vector3(100, 0, 200), zoom: 2100, zoomMin: 2000, zoomMax: 2300);
        var middle = new Vector3(100, 0, 120); // the point in the middle of the screen; its z is always 80 less than that of targetPos
        controller.EnableCamera(true);
        stage.Pass(_frame);
        Assert.InRange(Distance(), 1050, 1300); // the camera starts at half the distance of 2100, and then moves away
        stage.Pass(3);
        Assert.Equal(2100, Distance(), 0.5);
        Assert.Equal(middle, Round(controller.curLookTarget));

        Pinch("0.3+0.5 0.3+0.52 0.3+0.52 0.3+0.52 -"); // resting fingers don't zoom
        Assert.Equal(2100 * 0.98f, Distance(), 0.5); // the fingers have moved apart by 0.02
        var limitReports = 0;
        controller.onZoomMin += () => limitReports++;
        Pinch("0.3+0.5 0.3+0.6 0.3+0.7 0.3+0.8 0.3+0.9 -"); // more than the minimum distance permits
        Assert.True(limitReports > 0);
        Assert.Equal(2000, Distance(), 0.5);
        controller.inputController.onScrollMouse!(default, -0.1f);
        stage.Pass(2);
        Assert.Equal(2000 / 0.95f, Distance(), 0.5); // a scroll by 0.1 changes the distance by 5 percent

        void Pinch(string fingers)
        {
            foreach (var positions in fingers.Split(' '))
            {
                MoveFingers(positions);
                stage.Pass(_frame);
            }
            stage.Pass(2);
        }

        float Distance() => Vector3.Distance(camera.Transform.Position, middle);
    }

    [Fact]
    public void Dragged_ground_stays_under_the_finger_within_the_limits()
    {
        using var stage = new Stage();
        var camera = Camera.Main!;
        (camera.Transform.Position, camera.Transform.EulerAngles, camera.Far) = (new Vector3(0, 1500, -1500), new Vector3(45, 0, 0), 5000);
        var controller = CameraController2.Create(new SceneObject("Plain"), camera);
        controller.InitParam(
            zoomSpeed: 50, moveSpeed: 10, zoomMin: 1000, zoomMax: 3000, boundaryMin: new Vector2(-600), boundaryMax: new Vector2(600),
            CameraType.Drag, isSmooth: false, isClamp: true);
        controller._isDebug = true; // shows the state of the fingers in the label "Notes"

        var before = camera.WorldToScreenPoint(default);
        Drag(new Vector2(0.1f, 0));
        Assert.Equal(before.X + (0.1f * Screen.Width), camera.WorldToScreenPoint(default).X, 2f);

        Drag(new Vector2(-0.4f, 0)); // farther than the limit of 600 permits
        Assert.Equal(600, controller.curLookTarget.X, 1f);

        void Drag(Vector2 distance)
        {
            for (var part = 0f; part <= 1; part += 0.1f)
            {
                Input.Feed.Finger(0, Screen.Size * (new Vector2(0.5f) + (distance * part)), isDown: true);
                stage.Pass(_frame);
            }
            Input.Feed.Finger(0, Screen.Size * (new Vector2(0.5f) + distance), isDown: true);
            stage.Pass(0.2);
            Assert.StartsWith("Touch Count : 1\nisPinching : False  isDraging : True\n", Scene.Find("Notes")!.GetComponent<Label>()!.Text);
            Input.Feed.Finger(0, Screen.Size * (new Vector2(0.5f) + distance), isDown: false);
            stage.Pass(0.2);
        }
    }

    [Fact]
    public void Mask_blocks_one_click_and_lets_the_next_through()
    {
        using var stage = new Stage();
        var clicksBelow = 0;
        AddTouchArea("Below").AddComponent<Button>().Clicked.Add(() => clicksBelow++);
        var maskArea = AddTouchArea("Mask");
        var maskClicked = maskArea.AddComponent<Button>().Clicked;
        var mask = maskArea.AddComponent<PassEventCtrl>();
        Tap(2); // by default, the mask blocks all clicks
        Assert.Equal(0, clicksBelow);

        maskClicked.Add(() => mask.PassEnable = true); // the mask still blocks this click, but lets the next one through
        Tap(1);
        maskClicked.Clear();
        Assert.Equal(0, clicksBelow);
        Tap(3); // the mask only lets the first of these clicks through
        Assert.Equal((1, false), (clicksBelow, mask.PassEnable));
        mask.PassEnable = true; // the mask blocks the next click, and lets the one after it through
        Tap(1);
        Assert.Equal(1, clicksBelow);
        Tap(1);
        Assert.Equal(2, clicksBelow);
        mask.PassNext(); // this time, no click is blocked first
        Tap(1);
        Assert.Equal(3, clicksBelow);

        void Tap(int times)
        {
            for (var i = 0; i < times; i++)
            {
                stage.Tap(Screen.Size / 2);
            }
        }
    }

    private static SceneObject AddTouchArea(string name)
    {
        var area = new SceneObject(name, new RectTransform(), Stage.Panels.GetBaseCanvas().Transform);
        area.AddComponent<Image>().TakesTouches = true;
        return area;
    }

    private static Vector3 Round(Vector3 position) => new(MathF.Round(position.X), MathF.Round(position.Y), MathF.Round(position.Z));

    /// <summary>Moves the fingers to the positions of one frame, such as "0.3+0.5". Lifts the others.</summary>
    private static void MoveFingers(string positions)
    {
        var parts = positions == "-" ? [] : positions.Split('+');
        for (var finger = 0; finger < 2; finger++)
        {
            var isDown = finger < parts.Length;
            var position = isDown ? Screen.Size * new Vector2(float.Parse(parts[finger], CultureInfo.InvariantCulture), 0.5f) : _lastPositions[finger];
            _lastPositions[finger] = position;
            Input.Feed.Finger(finger, position, isDown);
        }
    }

    private void AssertGestures(string fingers, string expected, double frame)
    {
        using var stage = new Stage();
        var control = (RectTransform)AddTouchArea("Control").Transform;
        control.Stretch();
        control.AnchorMax = new Vector2(0.2f, 1);
        var input = new SceneObject("Hand").AddComponent<InputControllor>();
        input.longPressThreshold = 0.3f;
        Listen(input);
        stage.Pass(1);
        foreach (var positions in fingers.Split(' '))
        {
            MoveFingers(positions);
            stage.Pass(frame, frame);
        }
        stage.Pass(2 * frame, frame);
        Assert.Equal(expected, string.Join(", ", _gestures));
    }

    private void Listen(InputControllor input)
    {
        input.onClick += (position, isDouble) => Record(isDouble ? "double" : "tap", position);
        input.onLongPress += position => Record("long", position);
        input.onLongPressUp += position => Record("longup", position);
        input.onDragStart += position => Record("drag", position);
        input.onDragUpdate += (_, position, _) => Record("to", position);
        input.onDragEnd += position => Record("end", position);
        input.onPinchStart += (_, distance) => _gestures.Add(FormattableString.Invariant($"pinch {distance:0.##}"));
        input.onPinchUpdate += (_, distance, _) => _gestures.Add(FormattableString.Invariant($"{distance:0.##}"));
        input.onPinchStop += () => _gestures.Add("unpinch");
    }

    private void Record(string gesture, Vector3 position) => _gestures.Add(FormattableString.Invariant($"{gesture} {position.X / Screen.Width:0.##}"));
}
