namespace Vantor.Engine.Tests;

/// <summary>
/// Tests the controls on a screen of 1920 x 1080. Elements are placed relative to its middle. Lists and other scroll views are 400 high, and input fields
/// 200 wide.
/// </summary>
public sealed class ControlTests : IDisposable
{
    private readonly Ui _ui = new();

    public void Dispose() => _ui.Dispose();

    [Fact]
    public void Handlers_are_called_in_order_despite_changes_and_errors()
    {
        var calls = "";
        var list = new Listeners();
        void AddB() => calls += "b";
        list.Add(() =>
        {
            calls += "a";
            list.Clear();
            list.Add(AddB);
        });
        list.Add(() => throw new InvalidOperationException("one handler fails"));
        list.Add(AddB);
        list.Add(AddB);

        Log.Enabled = false;
        list.Invoke(); // calls all four handlers, although the first one clears the list
        Log.Enabled = true;
        Assert.Equal("abb", calls);
        list.Invoke();
        Assert.Equal("abbb", calls);
        list.Remove(AddB);
        list.Remove(AddB);
        list.Invoke();
        Assert.Equal("abbb", calls);
    }

    [Fact]
    public void Exactly_one_toggle_of_a_group_is_on()
    {
        var group = _ui.Canvas.Owner.AddComponent<ToggleGroup>();
        var changes = "";
        var toggles = Enumerable.Range(0, 3).Select(i =>
        {
            var toggle = _ui.Add($"{i}", i * 100, 0, 80, 80).Owner.AddComponent<Toggle>();
            toggle.Group = group;
            toggle.Changed.Add(isOn => changes += $"{i}{(isOn ? '+' : '-')} ");
            toggle.Mark = _ui.Add("mark", 0, 0, 20, 20, toggle.RectTransform).Owner;
            var tint = toggle.Mark.AddComponent<TintWhileActive>();
            (tint.Target, tint.Color) = (toggle.GetComponent<Image>(), Color.Red);
            return toggle;
        }).ToArray();

        _ui.Tap(toggles[0].RectTransform);
        _ui.Tap(toggles[2].RectTransform);
        _ui.Tap(toggles[2].RectTransform);
        Assert.True(toggles[2].IsOn);
        toggles[1].IsOn = true;

        Assert.Equal("0+ 0- 2+ 2- 1+ ", changes);
        Assert.Equal(toggles[1], toggles.Single(static toggle => toggle.IsOn));
        Assert.Equal(toggles[1], toggles.Single(static toggle => toggle.GetComponent<Image>()!.Color == Color.Red));
    }

    [Fact]
    public void Dropdown_closes_when_an_option_is_chosen_or_another_place_is_clicked()
    {
        var dropdown = _ui.Add("dropdown", 0, 0, 200, 40).Owner.AddComponent<Dropdown>();
        var list = _ui.Add("list", 0, -100, 200, 120);
        list.Owner.AddComponent<ColumnLayout>();
        (dropdown.List, dropdown.Cell) = (list.Owner, _ui.Add("cell", 0, 0, 200, 40, list).Owner);
        dropdown.Cell.AddComponent<Button>();
        dropdown.SetOptions(["a", "b", "c"]);

        _ui.Tap(dropdown.RectTransform);
        _ui.Tap((RectTransform)list.Child(2)); // "b"; the first child is the template
        Assert.Equal((false, 1), (dropdown.IsOpen, dropdown.Value));
        _ui.Tap(dropdown.RectTransform);
        Assert.True(dropdown.IsOpen);
        _ui.Tap(new Vector2(10, 10));
        Assert.Equal((false, 1), (dropdown.IsOpen, dropdown.Value));
    }

    [Fact]
    public void Slider_follows_the_finger_and_assigned_values()
    {
        var bar = _ui.Add("bar", 0, 0, 200, 20);
        var handle = _ui.Add("handle", 0, 0, 20, 20, bar);
        handle.Owner.GetComponent<Image>()!.TakesTouches = false;
        var slider = bar.Owner.AddComponent<Slider>();
        slider.Handle = handle;
        var values = new List<float>();
        slider.Changed.Add(values.Add);

        _ui.Press(new Vector2(960 - 50, 540));
        _ui.MoveTo(new Vector2(960 + 500, 700), steps: 1);
        _ui.Release();
        slider.Value = 0.5f;
        slider.Value = 0.5f;
        slider.Interactable = false;
        _ui.Tap(new Vector2(960 + 50, 540));

        Assert.Equal([0.25f, 1, 0.5f], values);
        Assert.Equal(960, handle.ToScreen(default).X, 0.01f);

        (slider.Interactable, slider.Max, slider.WholeNumbers) = (true, 10, true);
        _ui.Tap(new Vector2(960 + 55, 540));
        Assert.Equal(8, slider.Value); // the finger is at 7.75
    }

    [Fact]
    public void Scroll_view_springs_back_glides_and_reports_its_movements()
    {
        var (view, content) = AddScrollView(1000);
        var moveCount = 0;
        view.Moved.Add(_ => moveCount++);

        _ui.Press(new Vector2(960, 540));
        _ui.MoveTo(new Vector2(960, 340));
        Assert.InRange(content.AnchoredPosition.Y, -150, -20); // pulled 200 beyond its limit, the content follows only in part
        _ui.Release();
        _ui.RunFrames(100);
        Assert.Equal(0, content.AnchoredPosition.Y, 0.2f);

        _ui.Press(new Vector2(960, 500));
        _ui.MoveTo(new Vector2(960, 600), steps: 3);
        _ui.Release();
        var released = content.AnchoredPosition.Y;
        _ui.RunFrames(100);
        Assert.True(content.AnchoredPosition.Y > released + 30);

        view.NormalizedPosition = new(0, 0.25f);
        Assert.Equal(450, content.AnchoredPosition.Y, 0.01f); // 600 can be scrolled: 450 are above the view, and 150 (a quarter) below
        moveCount = 0;
        _ui.RunFrames(3);
        content.AnchoredPosition = new(0, 300);
        _ui.RunFrames(3);
        Assert.Equal(2, moveCount); // one for each change of the position, not for each frame
        Assert.Equal(0.5f, view.NormalizedPosition.Y, 0.001f);
        Assert.Equal(0.4f, view.VerticalBar!.Size, 0.001f); // 400 of the content's 1000 are visible

        view.VerticalBar.Value = 1;
        _ui.RunFrames();
        Assert.Equal(0, content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void Input_field_supports_typing_selecting_and_deleting()
    {
        var (field, box) = AddField();
        var ended = "";
        field.Ended.Add(text => ended += $"[{text}]");
        field.Interactable = false;
        _ui.Tap(box);
        _ui.Type("lost"); // the field can't be used, so it gets no text
        field.Interactable = true;

        _ui.Type("lost"); // the field doesn't have the focus yet
        _ui.Tap(box);
        _ui.Type("héllo 😀");
        _ui.PressKey(Key.Backspace);
        _ui.PressKey(Key.Left);
        _ui.Type("!");
        Assert.Equal("héllo! ", field.Text);
        field.Select(0, 5);
        _ui.Type("兵");
        Assert.Equal("兵! ", field.Text);

        _ui.Tap(new Vector2(10, 10));
        Assert.Equal("[兵! ]", ended);
        _ui.Type("?"); // typing gives the field its focus back after a tap beside it, so that no character is lost
        _ui.PressKey(Key.Enter);
        Assert.Equal("[兵! ][兵! ?]", ended);
        _ui.Type("lost"); // after Enter, typing doesn't give the focus back
        Assert.Equal((false, "兵! ?"), (field.IsFocused, field.Text));

        field.Submitted.Add(_ => field.Focus());
        field.Focus();
        _ui.PressKey(Key.Enter);
        Assert.True(field.IsFocused);

        field.Changed.Add(text => field.Text = text.Replace("x", "")); // refuses a letter
        field.Caret = 0;
        _ui.Type("x1");
        Assert.Equal("1兵! ?", field.Text);
    }

    [Fact]
    public void Unfinished_text_is_shown_but_not_part_of_the_text()
    {
        var (field, box) = AddField();
        var (other, otherBox) = AddField(50);
        _ui.Tap(box);
        _ui.Type("hello");
        field.Select(1, 3);

        Compose("ni");
        Assert.Equal(("hello", "hnilo"), (field.Text, field.Label!.Text));
        field.Kind = InputKind.Password;
        Assert.Equal("*****", field.Label.Text);
        field.Kind = InputKind.Any;
        Input.Feed.Text("你");
        Compose("");
        Assert.Equal(("h你lo", "h你lo"), (field.Text, field.Label.Text));

        Compose("ni");
        _ui.Tap(otherBox); // ends the unfinished text
        Assert.Equal(("h你lo", ""), (field.Label.Text, other.Label!.Text));

        void Compose(string text)
        {
            Input.Feed.UnfinishedText = text;
            _ui.RunFrames();
        }
    }

    [Fact]
    public void Text_can_be_copied_cut_and_pasted_unless_it_is_secret()
    {
        var (field, box) = AddField();
        field.Text = "one two, three";
        _ui.Tap(box);
        field.Select(4, 7);
        PressWithControl(Key.C);
        Assert.Equal(("one two, three", "two"), (field.Text, Loop.Platform.Clipboard));
        PressWithControl(Key.X);
        Assert.Equal("one , three", field.Text);

        Loop.Platform.Clipboard = "four\r\nfive\n";
        field.MaxLength = 18;
        PressWithControl(Key.V);
        Assert.Equal("one four fi, three", field.Text);

        field.Kind = InputKind.Password;
        PressWithControl(Key.A);
        PressWithControl(Key.X);
        Assert.Equal(("one four fi, three", "four\r\nfive\n"), (field.Text, Loop.Platform.Clipboard));
    }

    [Theory]
    [InlineData(Key.Left, "one |two, three")]
    [InlineData(Key.Right, "one two, three|")]
    [InlineData(Key.Backspace, "one |, three")]
    [InlineData(Key.Delete, "one two|")]
    public void Keys_with_Ctrl_work_on_whole_words(Key key, string expected)
    {
        var (field, box) = AddField();
        field.Text = "one two, three";
        _ui.Tap(box);
        field.Caret = 7;
        PressWithControl(key);
        Assert.Equal(expected, field.Text.Insert(field.Caret, "|"));
    }

    [Fact]
    public void Letters_typed_after_Ctrl_or_with_AltGr_are_no_shortcuts()
    {
        var (field, box) = AddField();
        _ui.Tap(box);
        Input.Feed.Key(Key.Control, isDown: true);
        _ui.RunFrames();
        Input.Feed.Key(Key.Control, isDown: false); // in the same frame as the letter
        Input.Feed.Key(Key.A, isDown: true);
        Input.Feed.Text("a");
        _ui.RunFrames();
        Assert.Equal(("a", (1, 1)), (field.Text, field.Selection));

        Input.Feed.Key(Key.A, isDown: false);
        _ui.RunFrames();
        Array.ForEach([Key.Control, Key.Alt, Key.A], static key => Input.Feed.Key(key, isDown: true)); // AltGr is reported as Ctrl and Alt
        Input.Feed.Text("ą");
        _ui.RunFrames();
        Assert.Equal(("aą", (2, 2)), (field.Text, field.Selection));
    }

    [Fact]
    public void Double_click_selects_a_word()
    {
        var (field, box) = AddField();
        field.Text = "one";
        _ui.Tap(box);
        Assert.Equal((3, 3), field.Selection);
        _ui.Tap(box);
        Assert.Equal((0, 3), field.Selection);
        _ui.Tap(box);
        Assert.Equal((3, 3), field.Selection);
    }

    [Fact]
    public void Tab_moves_the_focus_to_the_next_field_that_can_be_used()
    {
        var fields = Enumerable.Range(0, 4).Select(i => AddField(i * 50).Field).ToArray();
        fields[1].Interactable = false;
        _ui.Add("cover", 0, 100, 300, 40); // lies on fields[2]
        fields[3].Text = "old";
        fields[0].Focus();

        _ui.PressKey(Key.Tab);
        _ui.Type("new");
        Assert.Equal("new", fields[3].Text);
        _ui.PressKey(Key.Tab);
        Assert.True(fields[0].IsFocused);
        Input.Feed.Key(Key.Shift, isDown: true);
        _ui.PressKey(Key.Tab);
        Assert.True(fields[3].IsFocused);
    }

    [Fact]
    public void Pointer_over_a_field_is_noticed()
    {
        var (field, box) = AddField();
        Assert.False(PointAt(new Vector2(10, 10)));
        Assert.True(PointAt(box.ToScreen(default)));
        _ui.Add("cover", 0, 0, 20, 20);
        Assert.False(PointAt(box.ToScreen(default)));
        Assert.True(PointAt(box.ToScreen(new Vector2(50, 0))));
        field.Owner.SetActive(false);
        Assert.False(PointAt(box.ToScreen(new Vector2(50, 0))));

        bool PointAt(Vector2 point)
        {
            Input.Feed.SetPointer(point);
            _ui.RunFrames();
            return InputField.IsUnderPointer;
        }
    }

    [Theory]
    [InlineData(Alignment.MiddleLeft)]
    [InlineData(Alignment.MiddleCenter)]
    public void The_caret_of_a_long_text_stays_in_the_field(Alignment alignment)
    {
        var (field, box) = AddField();
        field.Label!.Alignment = alignment;

        _ui.Tap(box);
        _ui.Type("longer than the field is wide  ");
        Assert.InRange(GetCaretX(), 860, 1060);
        _ui.PressKey(Key.Home);
        Assert.InRange(GetCaretX(), 860, 1060);
        Assert.Equal(GetCaretX(), InputField.FocusedCaret!.Value.X, 0.5f);
        field.Unfocus();
        Assert.Null(InputField.FocusedCaret);

        float GetCaretX()
        {
            var rect = field.Label.RectTransform;
            return rect.ToScreen(rect.Rect.Min + new Vector2(field.Label.Layout.CaretBox(field.Caret).Left, 0)).X;
        }
    }

    [Theory]
    [InlineData(InputKind.Any, 4, "ab<b>", "ab<b")]
    [InlineData(InputKind.Any, 3, "ab😀", "ab")]
    [InlineData(InputKind.WholeNumber, 0, "-1-2.x3", "-123")]
    [InlineData(InputKind.DecimalNumber, 0, "1.5.2", "1.52")]
    [InlineData(InputKind.Alphanumeric, 0, "a é_9", "a9")]
    [InlineData(InputKind.Pin, 4, "12a345", "1234")]
    [InlineData(InputKind.Any, 0, "up\nper\t", "upper")]
    public void Input_field_accepts_only_allowed_text(InputKind kind, int maxLength, string typed, string expected)
    {
        var (field, box) = AddField();
        (field.Kind, field.MaxLength) = (kind, maxLength);

        _ui.Tap(box);
        _ui.Type(typed);

        Assert.Equal(expected, field.Text);
        Assert.Equal(kind == InputKind.Pin ? "****" : expected, field.Label!.PlainText);
    }

    [Fact]
    public void Long_list_fills_only_cells_that_become_visible()
    {
        var (list, _) = AddList(10000, index => 50);
        var boundCells = new List<int>();
        list.Bind = (_, index) => boundCells.Add(index);
        list.Reload();
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7], boundCells);

        boundCells.Clear();
        list.JumpTo(5000);
        Assert.Equal(Enumerable.Range(5000, 8), boundCells);
        list.Reload(); // keeps the position
        boundCells.Clear();
        GetContent(list).AnchoredPosition += new Vector2(0, 110);
        _ui.RunFrames();
        Assert.Equal([5008, 5009, 5010], boundCells);
        Assert.True(list.CellOf(5005) != null && list.CellOf(4999) == null);

        list.JumpTo(9999, viewOffset: 1, cellOffset: 1); // the cell's end at the end of the view
        Assert.Equal((9999 + 1) * 50 - 400, GetContent(list).AnchoredPosition.Y, 1f);
        list.Count = 3;
        list.Reload();
        _ui.RunFrames();
        Assert.Equal(0, GetContent(list).AnchoredPosition.Y, 1f);
        Assert.InRange(GetContent(list).ChildCount, 8, 10);
        Assert.Equal(3, Enumerable.Range(0, GetContent(list).ChildCount).Count(i => GetContent(list).Child(i).Owner.ActiveSelf));
    }

    [Fact]
    public void List_positions_stay_correct_when_cell_lengths_are_estimated_first()
    {
        var (list, content) = AddList(40, length: null);
        list.Bind = (cell, index) =>
        {
            var layout = cell.GetComponent<LayoutElement>();
            (layout == null ? cell.AddComponent<LayoutElement>() : layout).Preferred = new(-1, index % 2 == 0 && index < 40 ? 30 : 90);
        };
        list.Reload();
        list.JumpTo(39, viewOffset: 1, cellOffset: 1);

        var last = (RectTransform)list.CellOf(39)!.Transform;
        Assert.Equal(-400, last.LocalPosition.Y + last.Rect.Y + content.AnchoredPosition.Y, 1f); // ends at the lower edge of the view
        var before = (RectTransform)list.CellOf(38)!.Transform;
        Assert.Equal(last.LocalPosition.Y + last.Rect.Max.Y, before.LocalPosition.Y + before.Rect.Y, 1f); // no gap between the cells

        // The new last cell is longer than estimated.
        list.Count = 41;
        list.Reload();
        list.JumpTo(40, viewOffset: 1, cellOffset: 1);
        last = (RectTransform)list.CellOf(40)!.Transform;
        Assert.Equal(-400, last.LocalPosition.Y + last.Rect.Y + content.AnchoredPosition.Y, 1f);

        // When a cell that begins above the view becomes longer, the cells below it don't move.
        list.JumpTo(20);
        content.AnchoredPosition += new Vector2(0, 10);
        _ui.RunFrames();
        var positionBefore = ((RectTransform)list.CellOf(22)!.Transform).ToScreen(default);
        list.CellOf(20)!.GetComponent<LayoutElement>()!.Preferred = new(-1, 70);
        _ui.RunFrames();
        Assert.Equal(positionBefore.Y, ((RectTransform)list.CellOf(22)!.Transform).ToScreen(default).Y, 1f);
        var (longer, next) = ((RectTransform)list.CellOf(20)!.Transform, (RectTransform)list.CellOf(21)!.Transform);
        Assert.Equal(70, longer.LocalPosition.Y + longer.Rect.Max.Y - next.LocalPosition.Y - next.Rect.Max.Y, 1f); // the next cell begins below it
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_looping_list_has_no_end(bool isMeasured)
    {
        var (list, content) = AddList(3, isMeasured ? null : index => 50 + index);
        list.Loops = true;
        list.Bind = (cell, index) => (cell.Name, ((RectTransform)cell.Transform).SizeDelta) = ($"{index}", new(300, 50 + index));
        list.Reload();
        Assert.Equal("0", GetTopCell());

        for (var i = 1; i <= 40; i++)
        {
            content.AnchoredPosition += new Vector2(0, 60);
            _ui.RunFrames();
        }
        Assert.Equal($"{GetExpectedCell(40 * 60)}", GetTopCell());
        for (var i = 1; i <= 80; i++)
        {
            content.AnchoredPosition -= new Vector2(0, 60);
            _ui.RunFrames();
        }
        Assert.Equal($"{GetExpectedCell(-40 * 60)}", GetTopCell());
        list.JumpTo(2);
        Assert.Equal("2", GetTopCell());

        // Returns the name of the uppermost visible cell.
        string GetTopCell() => Enumerable.Range(0, content.ChildCount).Select(i => (RectTransform)content.Child(i))
            .Where(cell => cell.Owner.ActiveSelf && cell.LocalPosition.Y + cell.Rect.Y + content.AnchoredPosition.Y < -0.5f).MaxBy(cell => cell.LocalPosition.Y)!.Name;

        static int GetExpectedCell(int distance)
        {
            const int listLength = 50 + 51 + 52; // the lengths of the three cells
            return (((distance % listLength) + listLength) % listLength) switch
            {
                < 50 => 0,
                < 50 + 51 => 1,
                _ => 2,
            };
        }
    }

    /// <param name="searchPoint">Point in the view. The list moves the cell that is nearest to this point. 0 is the upper end, 1 the lower end.</param>
    /// <param name="targetPoint">Point in the view to which the list moves the cell.</param>
    /// <param name="cellPoint">Point in the cell that then lies on the target point.</param>
    /// <param name="position">How far the list was scrolled.</param>
    /// <param name="expected">How far it is scrolled after the cell has moved. Each cell is 50 high.</param>
    [Theory]
    [InlineData(0, 0, 0, 120, 100)]
    [InlineData(0, 0, 0, 130, 150)]
    [InlineData(0.5f, 0.5f, 0.5f, 120, 125)] // the cell in the middle of the view is centred
    [InlineData(0.5f, 0, 0, 120, 300)] // the cell in the middle of the view moves to the top
    public void List_snaps_to_a_cell(float searchPoint, float targetPoint, float cellPoint, float position, float expected)
    {
        var (list, content) = AddList(100, index => 50);
        list.Snap = new ListSnap(SearchPoint: searchPoint, TargetPoint: targetPoint, CellPoint: cellPoint);
        list.Reload();
        content.AnchoredPosition = new Vector2(0, position);
        _ui.RunFrames(100);
        Assert.Equal(expected, content.AnchoredPosition.Y, 0.1f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Cells_follow_the_finger_without_gaps_when_scrolling_back(bool hasSizeFitter)
    {
        var (list, _) = AddList(60, length: null);
        if (hasSizeFitter)
        {
            list.Cell!.AddComponent<ColumnLayout>();
            list.Cell.AddComponent<SizeFitter>().Height = FitMode.Preferred;
            _ui.Add("inside", 0, 0, 100, 50, list.Cell.Transform);
        }
        list.Bind = (cell, index) =>
        {
            var length = 40 + (index % 5 * 40);
            if (hasSizeFitter)
            {
                ((RectTransform)cell.Transform.Child(0)).SizeDelta = new(100, length);
                return;
            }
            var layout = cell.GetComponent<LayoutElement>();
            (layout == null ? cell.AddComponent<LayoutElement>() : layout).Preferred = new(-1, length);
        };
        // Cells 58 and 59 together are shorter than the view, so both jumps lead to the end of the list.
        foreach (var jump in new[] { () => list.JumpTo(59, viewOffset: 1, cellOffset: 1), () => list.JumpTo(58) })
        {
            list.Reload(keepsPosition: false);
            jump();
            Assert.Equal(340, GetEdges(59).Bottom, 0.1f); // the lower edge of the view
        }

        const int start = 720;
        const int step = 37;
        _ui.Press(new(960, start));
        for (var y = start - step; y > 0; y -= step)
        {
            var first = Enumerable.Range(0, 60).First(index => list.CellOf(index) != null);
            var top = GetEdges(first).Top;
            _ui.MoveTo(new(960, y), steps: 1);
            Assert.Equal(top - step, GetEdges(first).Top, 0.1f);
            for (var index = first; list.CellOf(index + 1) != null; index++)
            {
                Assert.Equal(GetEdges(index).Bottom, GetEdges(index + 1).Top, 0.1f);
            }
        }

        (float Top, float Bottom) GetEdges(int index)
        {
            var rect = (RectTransform)list.CellOf(index)!.Transform;
            return (rect.ToScreen(rect.Rect.Max).Y, rect.ToScreen(rect.Rect.Min).Y);
        }
    }

    private (ScrollView View, RectTransform Content) AddScrollView(float length)
    {
        var window = _ui.Add("view", 0, 0, 300, 400);
        window.Owner.AddComponent<RectMask>();
        var content = _ui.Add("content", 0, 0, 300, length, window);
        (content.AnchorMin, content.AnchorMax, content.Pivot, content.AnchoredPosition) = (new(0.5f, 1), new(0.5f, 1), new(0.5f, 1), default);
        var bar = _ui.Add("bar", 500, 0, 20, 400).Owner.AddComponent<ScrollBar>();
        bar.Direction = BarDirection.BottomToTop;
        var view = window.Owner.AddComponent<ScrollView>();
        (view.Content, view.Horizontal, view.VerticalBar) = (content, false, bar);
        return (view, content);
    }

    /// <param name="length">Returns the length of the cell at an index. If null, the list measures its cells.</param>
    private (ListView List, RectTransform Content) AddList(int count, Func<int, float>? length)
    {
        var (view, content) = AddScrollView(0);
        var list = view.Owner.AddComponent<ListView>();
        list.Cell = _ui.Add("cell", 0, 0, 300, 50, view.Transform).Owner;
        list.Cell.SetActive(false);
        (list.Count, list.Length) = (count, length);
        return (list, content);
    }

    /// <summary>Presses a key together with Control, and releases both in the next frame, as the desktop reports a short press.</summary>
    private void PressWithControl(Key key)
    {
        foreach (var isDown in (bool[])[true, false]) // a key that is pressed with Control ends the frame's input
        {
            Input.Feed.Key(Key.Control, isDown);
            Input.Feed.Key(key, isDown);
            _ui.RunFrames();
        }
    }

    private (InputField Field, RectTransform Box) AddField(float y = 0)
    {
        var box = _ui.Add("field", 0, y, 200, 40);
        var labelRect = new RectTransform();
        var label = new SceneObject("text", labelRect, box).AddComponent<Label>();
        labelRect.Stretch();
        (label.Wraps, label.Alignment) = (false, Alignment.MiddleLeft);
        var field = box.Owner.AddComponent<InputField>();
        field.Label = label;
        return (field, box);
    }

    private static RectTransform GetContent(ListView list) => list.GetComponent<ScrollView>()!.Content!;
}
