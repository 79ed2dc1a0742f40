using Material.Icons;
using SkiaSharp;

namespace Vantor.Engine.Tests;

/// <summary>Tests which element gets a click, a drag or a turn of the wheel.</summary>
public sealed class PointerTests : IDisposable
{
    private readonly Ui _ui = new();
    private readonly List<string> _clicked = [];

    public void Dispose() => _ui.Dispose();

    [Fact]
    public void Button_takes_clicks_and_its_scroll_view_takes_drags()
    {
        var (view, content) = AddScrollView();
        var button = AddButton("button", content);

        _ui.Press(GetCenter(button));
        _ui.MoveTo(GetCenter(button) + new Vector2(0, 5)); // the hand isn't quite still
        _ui.Release();
        Assert.Equal("button", GetNewClicks());
        _ui.Press(GetCenter(button));
        Input.Feed.CancelTouches(); // as if another window had come to the front
        _ui.RunFrames();
        Assert.Equal("", GetNewClicks());

        _ui.Press(GetCenter(button));
        _ui.MoveTo(GetCenter(button) + new Vector2(0, 150));
        Assert.InRange(content.AnchoredPosition.Y, 140, 150);
        _ui.Release();
        Assert.Equal("", GetNewClicks());
        Assert.Equal(view.Owner, Pointers.FindReceiver(button.Owner, PointerEventKind.Drag));
    }

    [Fact]
    public void Second_finger_does_not_disturb_the_scrolling_of_the_first()
    {
        var (view, content) = AddScrollView();
        var middle = GetCenter(view.RectTransform);

        _ui.Press(middle);
        _ui.MoveTo(middle + new Vector2(0, 50));
        foreach (var (y, isDown) in new[] { (200, true), (150, true), (150, false) })
        {
            Input.Feed.Finger(1, middle + new Vector2(0, y), isDown);
            _ui.RunFrames(2);
        }
        Assert.InRange(content.AnchoredPosition.Y, 40, 50);
        _ui.MoveTo(middle + new Vector2(0, 100));
        Assert.InRange(content.AnchoredPosition.Y, 90, 100);
    }

    [Fact]
    public void Dragged_button_is_clicked_when_released_over_it()
    {
        var card = AddButton("card", _ui.Canvas.Transform);
        card.Owner.AddComponent<EventTrigger>().Add(PointerEventKind.Drag, _ => { });

        _ui.Press(GetCenter(card));
        _ui.MoveTo(GetCenter(card) + new Vector2(30, 0));
        _ui.Release();
        Assert.Equal("card", GetNewClicks());

        _ui.Press(GetCenter(card));
        _ui.MoveTo(GetCenter(card) + new Vector2(900, 0));
        _ui.Release();
        Assert.Equal("", GetNewClicks());
    }

    [Fact]
    public void Mouse_wheel_acts_as_two_fingers_that_never_click()
    {
        var button = AddButton("button", _ui.Canvas.Transform);
        foreach (var (point, isOver) in new[] { (GetCenter(button), true), (new Vector2(5, 5), false) })
        {
            Input.Feed.SetPointer(point);
            Input.Feed.AddWheelSteps(1);
            _ui.RunFrames();
            Assert.Equal((2, isOver), (Input.Touches.Length, Pointers.IsOverInterface(0))); // the wheel is two artificial fingers
            _ui.RunFrames(10);
        }
        Assert.Equal("", GetNewClicks());
    }

    [Fact]
    public void Drag_can_be_forwarded_to_the_object_behind()
    {
        var (view, content) = AddScrollView();
        var cover = _ui.Add("cover", 0, 0, 1000, 1000);
        var trigger = cover.Owner.AddComponent<EventTrigger>();
        SceneObject? behind = null;
        trigger.Add(PointerEventKind.BeginDrag, pointer =>
        {
            behind = Pointers.FindReceiver(Pointers.HitAll(pointer.Position)[1], PointerEventKind.Drag);
            Pointers.Send(behind, PointerEventKind.BeginDrag, pointer);
        });
        trigger.Add(PointerEventKind.Drag, pointer => Pointers.Send(behind, PointerEventKind.Drag, pointer));
        trigger.Add(PointerEventKind.EndDrag, pointer => Pointers.Send(behind, PointerEventKind.EndDrag, pointer));

        _ui.Press(GetCenter(cover));
        _ui.MoveTo(GetCenter(cover) + new Vector2(0, 100));
        _ui.Release();

        Assert.Equal(view.Owner, behind);
        Assert.InRange(content.AnchoredPosition.Y, 90, 130);
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("disabled", false)]
    [InlineData("disabled group", false)]
    [InlineData("group that ignores touches", false)]
    [InlineData("invisible", true)]
    [InlineData("outside a mask", false)]
    [InlineData("covered", false)]
    [InlineData("covered by an element that ignores touches", true)]
    [InlineData("covered, on a higher canvas", true)]
    [InlineData("mirrored and turned", true)]
    [InlineData("seen edge-on", false)]
    [InlineData("triangle, touched at its lower left corner", true)]
    public void Tap_clicks_a_button_if_it_is_enabled_and_reachable(string condition, bool isClicked)
    {
        var frame = _ui.Add("frame", 0, 0, 400, 400);
        frame.Owner.GetComponent<Image>()!.TakesTouches = false;
        var button = AddButton("button", frame);
        var cover = _ui.Add("cover", 0, 0, 50, 50);
        cover.Owner.SetActive(condition.StartsWith("covered"));
        switch (condition)
        {
            case "disabled": button.Owner.GetComponent<Button>()!.Interactable = false; break;
            case "disabled group": frame.Owner.AddComponent<CanvasGroup>().Interactable = false; break;
            case "group that ignores touches": frame.Owner.AddComponent<CanvasGroup>().TakesTouches = false; break;
            case "invisible": button.Owner.GetComponent<Image>()!.Color = Color.Clear; break;
            case "outside a mask": (frame.SizeDelta, frame.AnchoredPosition, button.AnchoredPosition) = (new(100, 100), new(-90, 0), new(90, 0)); frame.Owner.AddComponent<RectMask>(); break;
            case "covered by an element that ignores touches": cover.Owner.GetComponent<Image>()!.TakesTouches = false; break;
            case "covered, on a higher canvas": (frame.Owner.AddComponent<Canvas>().OverrideSorting, frame.Owner.GetComponent<Canvas>()!.SortingOrder) = (true, 5); break;
            case "mirrored and turned": (frame.LocalScale, frame.LocalEulerAngles) = (new(-1, 1, 1), new(0, 0, 30)); break;
            case "seen edge-on": frame.LocalEulerAngles = new(0, 90, 0); break;
            case "triangle, touched at its lower left corner":
                var image = button.Owner.GetComponent<Image>()!;
                (image.Sprite, image.TakesTouchesByShape, button.AnchoredPosition) = (new IconSprite(MaterialIconKind.Triangle, SKColors.White, SKColors.Empty), true, new(36, 18));
                break;
        }

        _ui.Tap(new Vector2(960, 540)); // the middle of the screen

        Assert.Equal(isClicked ? "button" : "", GetNewClicks());
    }

    [Fact]
    public void Touches_over_the_interface_are_recognised()
    {
        var panel = _ui.Add("panel", 0, 0, 400, 400);

        _ui.Press(GetCenter(panel));
        Assert.True(Pointers.IsOverInterface(0));
        _ui.Release();
        Assert.True(Pointers.IsOverInterface(0)); // a lifted finger still exists in its last frame
        _ui.Press(new Vector2(10, 10));
        Assert.False(Pointers.IsOverInterface(0));
    }

    [Fact]
    public void Wheel_scrolls_the_view_under_the_pointer_without_clicking()
    {
        var (view, content) = AddScrollView();
        var button = AddButton("button", content);

        Input.Feed.SetPointer(GetCenter(button));
        Input.Feed.AddWheelSteps(-2);
        _ui.RunFrames(60);

        Assert.Equal(180, content.AnchoredPosition.Y, 1f); // 90 units for each notch of the wheel
        Assert.Equal("", GetNewClicks());

        content.SizeDelta = new(2000, 600);
        (view.Horizontal, view.Vertical) = (true, false);
        Input.Feed.AddWheelSteps(-2);
        _ui.RunFrames(60);
        Assert.Equal(-180, content.AnchoredPosition.X, 1f);
    }

    private (ScrollView View, RectTransform Content) AddScrollView()
    {
        var window = _ui.Add("view", 0, 0, 600, 600);
        window.Owner.AddComponent<RectMask>();
        var content = _ui.Add("content", 0, 0, 600, 2000, window);
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new(0.5f, 1), new(0.5f, 1), new(0.5f, 1));
        var view = window.Owner.AddComponent<ScrollView>();
        (view.Content, view.Horizontal) = (content, false);
        return (view, content);
    }

    private RectTransform AddButton(string name, Transform parent)
    {
        var button = _ui.Add(name, 0, 0, 120, 60, parent);
        if (parent.Name == "content")
        {
            button.AnchorMin = button.AnchorMax = new(0.5f, 1);
            button.AnchoredPosition = new(0, -300);
        }
        button.Owner.AddComponent<Button>().Clicked.Add(() => _clicked.Add(name));
        return button;
    }

    private static Vector2 GetCenter(RectTransform element) => element.ToScreen(element.Rect.Center);

    /// <summary>Returns the names of the buttons that were clicked since the last call.</summary>
    private string GetNewClicks()
    {
        var clicked = string.Join(' ', _clicked);
        _clicked.Clear();
        return clicked;
    }
}
