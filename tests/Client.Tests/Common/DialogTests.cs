/*
 * Opens the dialogs on a simulated stage and checks what the player would see and what the caller
 * is told. The tests create a Stage first, open a panel through MessagePanelMgr or Stage.Panels,
 * let time pass with Stage.Pass and feed taps, keys or text. The callbacks write to _answers, so
 * the order and number of its entries show who was answered and how often. Controls are found by
 * name in the newest panel that has them, so Text, Middle and Control can refer to another panel
 * as soon as one opens or closes.
 */
using ItemMsg;
using Vantor.Tests.UI;
using Vantor.UI;
using Vantor.UI.Base;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.Compents;
using Vantor.UI.UIResources;
using static Vantor.UI.CommonDialogBox.ConfirmPanel.ConfirmPanelResult;

namespace Vantor.Tests.Common;

/// <summary>Tests questions, messages, tips and the panels that show rewards.</summary>
public sealed class DialogTests
{
    /// <summary>An item that is a box of rewards.</summary>
    private const int _box = 5811;

    /// <summary>The number of the text above the field of an input dialog.</summary>
    private const int _inputText = 12;

    /// <summary>
    /// What the dialogs have answered. "OK first False" is the answer to a question, the object that the caller passed, and whether "Don't ask again" was
    /// ticked. The answer is NONE if the player hasn't clicked a button.
    /// </summary>
    private readonly List<string> _answers = [];

    /// <summary>
    /// A caller may wait for its answer, so a question that is replaced has to report NONE at once,
    /// and a second click on OK must not report again.
    /// </summary>
    [Fact]
    public void Each_question_gets_exactly_one_answer()
    {
        using var stage = new Stage();
        var dialogs = MessagePanelMgr.GetInstance();
        dialogs.ShowConfirmPanel("Pay 500 gems?", RecordAnswer, "first");
        dialogs.ShowSingleConfirmPanel("The event is over.", RecordAnswer, isShowToggle: true);
        Assert.Equal(["NONE first False"], _answers); // the second question has replaced the first
        // The caller gave no title, so the panel shows its default one. A question with a single
        // button has no Cancel.
        Assert.Equal(("Notice", "The event is over.", false), (Text("Text_Title"), Text("Text_Message"), Control("Btn_Cancel").ActiveSelf));
        stage.Pass(0.5);

        // The toggle has to be ticked before OK, because the answer carries its state at the time
        // of the click.
        stage.Tap(Middle("Toggle"));
        stage.Tap(Middle("Btn_Ok"));
        // No time passes between the two taps, so this one arrives before the panel has had half a
        // second to close. It must not add another "OK  True".
        stage.Tap(Middle("Btn_Ok"));
        stage.Pass(0.5);

        Assert.Equal(["NONE first False", "OK  True"], _answers);
        Assert.False(Stage.Panels.PanelOpened<ConfirmPanel>());
    }

    /// <summary>
    /// ShowConfirmPanel reports the cross as CLOSE, which differs from CANCEL. Ask only has a
    /// callback for agreement, so closing its question must leave no entry at all.
    /// </summary>
    [Fact]
    public void Closing_a_question_neither_agrees_nor_declines()
    {
        using var stage = new Stage();
        MessagePanelMgr.GetInstance().ShowConfirmPanel("Save the changes?", RecordAnswer);
        ClickCross();
        MessagePanelMgr.GetInstance().Ask("Pay 500 gems?", () => _answers.Add("agreed"));
        ClickCross();
        Assert.Equal(["CLOSE  False"], _answers);

        // Time passes on both sides of the tap, so the question is fully open before it and gone
        // before the next one is asked.
        void ClickCross()
        {
            stage.Pass(0.5);
            stage.Tap(Middle("Btn_Close"));
            stage.Pass(0.5);
        }
    }

    /// <summary>
    /// The callback of the first question runs while the second is taking its place. Asking again
    /// at that moment replaces the second question in turn, so "leave" gets NONE and "Connect
    /// again?" is what remains on the screen.
    /// </summary>
    [Fact]
    public void Question_can_reopen_itself_when_another_replaces_it()
    {
        using var stage = new Stage();
        Ask();
        MessagePanelMgr.GetInstance().ShowConfirmPanel("Leave the game?", RecordAnswer, "leave");
        Assert.Equal("Connect again?", Text("Text_Message"));
        Assert.Equal(["NONE leave False"], _answers);

        static void Ask() => MessagePanelMgr.GetInstance().ShowConfirmPanel("Connect again?", static (answer, _, _) =>
        {
            // NONE alone isn't enough to ask again. It can also arrive when no question is open
            // any more, and then the question would come back after its panel has gone.
            var isReplaced = answer == NONE && Stage.Panels.PanelOpened<ConfirmPanel>();
            if (isReplaced)
            {
                Ask();
            }
        });
    }

    /// <summary>
    /// Unlike questions, messages don't replace each other. The second waits until the first is
    /// closed, and the callbacks run in the same order.
    /// </summary>
    [Fact]
    public void Messages_are_shown_one_after_another()
    {
        using var stage = new Stage();
        var dialogs = MessagePanelMgr.GetInstance();
        dialogs.ShowMessageBox("The disk is full.", "", () => _answers.Add("disk"));
        dialogs.ShowMessageBox("Signing in failed.", "", () => _answers.Add("failure"));
        stage.Pass(0.5);
        Assert.Equal("The disk is full.", Text("Text_Message"));
        stage.Tap(Middle("Btn_Close"));
        // The next message must be there right after the tap, without a further Pass. Single also
        // fails if the second callback has run too early.
        Assert.Equal(("Signing in failed.", "disk"), (Text("Text_Message"), _answers.Single()));
        stage.Tap(Middle("Btn_Close"));
        stage.Pass(0.5);
        Assert.Equal(["disk", "failure"], _answers);
        Assert.False(Stage.Panels.PanelOpened<MessageBoxPanel>());
    }

    /// <summary>
    /// Three dialogs are open at once here: the input dialog, a message and a question. Text and
    /// Enter must reach neither the field nor a button while the player was still typing, and
    /// closing the upper dialogs must leave the input dialog usable.
    /// </summary>
    [Fact]
    public void Input_dialog_keeps_its_text_while_other_dialogs_are_open()
    {
        using var stage = new Stage();
        var dialogs = MessagePanelMgr.GetInstance();
        dialogs.ShowInputPanel(_inputText, (isOk, text) => _answers.Add($"{isOk} {text}"), Limit: 20);
        var field = Control("InputField").GetComponent<InputField>()!;
        field.Text = "Mira";
        stage.Pass(0.5);
        // The field has the focus before the others open, so the text fed later would end up in it
        // if they didn't take the focus away.
        Assert.True(field.IsFocused);
        dialogs.ShowMessageBox("The disk is full.");
        dialogs.ShowConfirmPanel("Leave the game?", RecordAnswer);
        Input.Feed.Text("nda"); // isn't added to the name, because other dialogs are open
        Input.Feed.Key(Key.Enter, isDown: true);
        stage.Pass(0.1);
        Input.Feed.Key(Key.Enter, isDown: false);
        Stage.Panels.ClosePanelsAbove(UILayer.Panel); // closes the question, but neither the message nor the input dialog
        stage.Pass(0.5);
        // The question was closed without a click, so it reports NONE. Had Enter worked, there
        // would also be an OK from the question or a "True Mira" from the input dialog.
        Assert.Equal(["NONE  False"], _answers);
        Assert.Equal("The disk is full.", Text("Text_Message"));
        // The message is now the first panel to close. The input dialog below it must stay, or the
        // tap on Button_OK would find nothing to confirm.
        Assert.True(Stage.Panels.CloseFirstPanel());
        stage.Pass(0.5);
        Assert.False(Stage.Panels.PanelOpened<MessageBoxPanel>());

        stage.Tap(Middle("Button_OK"));
        Assert.Equal("True Mira", _answers[^1]);
    }

    /// <summary>
    /// A player who holds Enter a little too long must not pay by accident. Only a press that
    /// begins after the key has been released may confirm the question.
    /// </summary>
    [Fact]
    public void Enter_confirms_a_question_but_only_with_a_new_press()
    {
        using var stage = new Stage();
        var dialogs = MessagePanelMgr.GetInstance();
        // The question opens from within the callback of the input dialog, so Enter is still down
        // when it appears.
        dialogs.ShowInputPanel(_inputText, (_, _) => dialogs.ShowConfirmPanel("Pay 500 gems?", RecordAnswer));
        stage.Pass(0.5);
        Input.Feed.Key(Key.Enter, isDown: true); // confirms the input dialog, which opens the question
        stage.Pass(1);
        Input.Feed.Repeat(Key.Enter); // the key is still held down
        stage.Pass(0.1);
        Assert.Empty(_answers);
        Input.Feed.Key(Key.Enter, isDown: false);
        stage.Pass(0.1);
        PressEnter(stage);
        Assert.Equal(["OK  False"], _answers);
    }

    /// <summary>
    /// The player was typing when the question appeared, so Enter probably belongs to the text.
    /// This holds even a second later, and also for a question that replaces the first.
    /// </summary>
    [Fact]
    public void Enter_does_not_confirm_a_question_that_interrupts_typing()
    {
        using var stage = new Stage();
        var dialogs = MessagePanelMgr.GetInstance();
        dialogs.ShowInputPanel(_inputText, null, Limit: 20);
        stage.Pass(0.5);
        dialogs.ShowConfirmPanel("Pay 500 gems?", RecordAnswer);
        stage.Pass(1);
        PressEnter(stage);
        dialogs.ShowConfirmPanel("Pay 900 gems?", RecordAnswer); // replaces the first question
        stage.Pass(1);
        PressEnter(stage);
        // The list isn't empty, because the first question reports NONE when it is replaced. Only
        // an OK would be wrong.
        Assert.DoesNotContain(_answers, static answer => answer.StartsWith("OK", StringComparison.Ordinal));
    }

    /// <summary>
    /// Letters and digits count as typing, so an Enter that follows them is ignored. Space doesn't
    /// count, so there Enter still confirms.
    /// </summary>
    [Theory]
    [InlineData(Key.H, false)]
    [InlineData(Key.Digit5, false)]
    [InlineData(Key.Space, true)]
    public void Enter_does_not_confirm_a_question_after_typing_without_an_input_field(Key typed, bool isConfirmed)
    {
        using var stage = new Stage();
        MessagePanelMgr.GetInstance().ShowConfirmPanel("Pay 500 gems?", RecordAnswer);
        stage.Pass(1);
        Input.Feed.Key(typed, isDown: true); // the window sends text only to input fields
        stage.Pass(0.1);
        Input.Feed.Key(typed, isDown: false);
        PressEnter(stage);
        // If Enter is ignored, the question stays open and no answer arrives, not even NONE.
        Assert.Equal(isConfirmed, _answers.Count > 0);
    }

    [Fact]
    public void Dialog_grows_with_its_message()
    {
        using var stage = new Stage();
        // The message has 40 times 14 characters, which is 560, and needs many lines.
        MessagePanelMgr.GetInstance().ShowSaveConfirmPanel(string.Concat(Enumerable.Repeat("A long story. ", 40)), null, OKButtonEnabled: false);
        stage.Pass(0.5);
        var message = Control("Text_Message").GetComponent<Label>()!;
        // Checks two things at once: the text needs at least 200 units of height at the width of
        // the label, and the label is at least as high as that, so that no line is cut off.
        Assert.InRange(message.GetHeightForWidth(message.RectTransform.Size.X), 200, message.RectTransform.Size.Y);
        // The buttons move as the dialog grows, but they must not leave the screen.
        Assert.InRange(Middle("Btn_Ok").Y, 0, Screen.Height);
        // A button that can't be used has a grey material.
        Assert.Equal(("Save", true), (Control("Btn_Ok").GetComponentInChildren<Label>()!.Text, Control("Btn_Ok").GetComponent<Image>()!.Material != null));
    }

    [Fact]
    public void Message_can_leave_room_on_its_left()
    {
        using var stage = new Stage();
        var dialogs = MessagePanelMgr.GetInstance();
        dialogs.ShowConfirmPanel("Leave the game?", null);
        stage.Pass(0.5);
        // The usual position is measured rather than written down, so the test doesn't depend on
        // the layout of the skin.
        var usual = Middle("Text_Message").X;
        dialogs.ShowConfirmPanel("Leave the game?", null, isNewPos: true);
        stage.Pass(0.1);
        Assert.True(Middle("Text_Message").X > usual + 50);
    }

    [Fact]
    public void Question_can_contain_pictures()
    {
        using var stage = new Stage();
        var keyPicture = UIResourcesMgr.GetInstance().GetItemTypeIcon(1);
        Assert.NotNull(keyPicture);
        // The text only contains the name of the picture. The function passed here turns that name
        // into the picture, and returns null for other names.
        MessagePanelMgr.GetInstance().ShowImageTextConfirmPanel(
            $"Use {LinkImageText.GetImgRichText("old_key", 40)}?", RecordAnswer, isSingle: false, name => name == "old_key" ? keyPicture : null, titleTxt: "The door");
        stage.Pass(0.5);
        var message = Control("Text_Message").GetComponent<Label>()!;
        // \uFFFC stands for the picture, \u2060 is invisible.
        Assert.Equal(("The door", "Use \uFFFC?"), (Text("Text_Title"), message.PlainText.Replace("\u2060", "")));
        // The label has to ask the function of the caller, so the very same picture is expected
        // and not just an equal one.
        Assert.Same(keyPicture, message.Pictures!("old_key"));
        stage.Tap(Middle("Btn_Cancel"));
        stage.Pass(0.5);
        Assert.Equal(["CANCEL  False"], _answers);
    }

    /// <summary>
    /// A new text starts the two seconds again. "Two" comes after 1.5 seconds, so the line is still
    /// visible at 3.0 and gone at 3.7, which is 2.2 seconds after "Two". The event is raised once
    /// for both texts.
    /// </summary>
    [Fact]
    public void Notice_disappears_two_seconds_after_its_last_text()
    {
        using var stage = new Stage();
        var notice = Stage.Panels.OpenPanel<MessageInfo>();
        notice.OnShowMessageOver += () => _answers.Add("over");
        notice.ShowMessage("One");
        stage.Pass(1.5);
        notice.ShowMessage("Two");
        stage.Pass(1.5);
        Assert.Equal(("Two", true), (Text("Text_Msg1"), Control("GO_Line").ActiveSelf));
        stage.Pass(0.7);
        Assert.False(Control("GO_Line").ActiveSelf);
        Assert.Equal(["over"], _answers);
    }

    /// <param name="x">Distance of the control from the middle of the screen, to the right.</param>
    /// <param name="isBeside">Whether there is room for the tip on the right of the control.</param>
    [Theory]
    [InlineData(0, true)]
    [InlineData(600, false)]
    public void Tip_appears_beside_its_control_within_the_screen(float x, bool isBeside)
    {
        using var stage = new Stage();
        // The control is 200 wide. In the second case it is so far to the right that the tip
        // doesn't fit beside it and has to go elsewhere.
        var transform = new RectTransform { SizeDelta = new(200, 40), AnchoredPosition = new(x, 0) };
        var control = new SceneObject("control", transform, Stage.Panels.GetBaseCanvas().Transform);
        MessagePanelMgr.GetInstance().ShowTip("Gold from your mines lands here, as long as there is room for it in your storage.", control);
        stage.Pass(0.5);
        var tip = (RectTransform)Control("Text_Value").Transform.Parent!;
        var (left, right) = (tip.ToScreen(tip.Rect.Min).X, tip.ToScreen(tip.Rect.Max).X);
        var controlRight = transform.ToScreen(transform.Rect.Max).X;
        // Beside means that the left edge of the tip touches the right edge of the control, with
        // less than a pixel between them.
        Assert.Equal(isBeside, Math.Abs(left - controlRight) < 1);
        // In both cases the tip must be at least 300 pixels wide and must not go beyond the right
        // edge of the screen.
        Assert.InRange(right, left + 300, Screen.Width);
    }

    [Fact]
    public void Purchase_needs_enough_gems_and_is_made_once()
    {
        using var stage = new Stage();
        var resources = PlayerSys.GetInstance().GetPlayerResource().ResourceDic;
        // Exactly the price of the first purchase, to test the limit: 100 of 100 gems is enough,
        // 101 isn't.
        resources[Net.Msg.ResourceType.RT_Gem] = 100;
        MessagePanelMgr.GetInstance().ShowBuyResourcePanel("Finish at once?", 100, (isOk, isOn) => _answers.Add($"{isOk} {isOn}"), "Don't ask again");
        stage.Pass(0.5);
        stage.Tap(Middle("Toggle"));
        stage.Tap(Middle("Btn_Buy"));
        // A second tap before the panel has closed must not buy twice.
        stage.Tap(Middle("Btn_Buy"));
        stage.Pass(0.5);
        Assert.Equal(["True True"], _answers);

        // One gem more than the player has.
        MessagePanelMgr.GetInstance().ShowBuyResourcePanel("Finish at once?", 101, (_, _) => _answers.Add("paid"));
        stage.Pass(0.5);
        stage.Tap(Middle("Btn_Buy"));
        stage.Pass(0.5);
        Assert.Equal("You need more gems. Visit the gem shop?", Text("Text_Message"));
        // Still only the answer of the first purchase, so the callback that adds "paid" hasn't
        // run.
        Assert.Single(_answers);
    }

    /// <summary>
    /// The limit of 5 has to hold however text gets into the field: set by code, typed or pasted.
    /// Text that would exceed it is refused, and the dialog stays open until OK is clicked.
    /// </summary>
    [Fact]
    public void Input_dialog_limits_the_length_and_ignores_clicks_outside()
    {
        using var stage = new Stage();
        var dialog = MessagePanelMgr.GetInstance().ShowInputPanel(
            _inputText, (isOk, text) => _answers.Add($"{isOk} {text}"), static text => text == "海岛" ? "This name is taken." : null, Limit: 5);
        var field = Control("InputField").GetComponent<InputField>()!;
        field.Text = "海岛";
        // A Chinese character counts twice.
        Assert.Equal(("4/5", "This name is taken."), (Text("Text_Limit"), Text("Text_Title")));
        field.Text = "海岛a";
        // "海岛a" counts 2 + 2 + 1 = 5 and just fits. With the "b" it would be 6, so the field keeps
        // its previous text. The warning disappears, because the check returns null for that text.
        field.Text = "海岛ab";
        Assert.Equal(("海岛a", "5/5", false), (field.Text, Text("Text_Limit"), Control("Text_Title").ActiveSelf));
        stage.Pass(0.5);
        field.Text = "海岛";
        // The field is at 4. The "b" makes it 5, and the second character would make it 7.
        Input.Feed.Text("b船"); // only the letter fits
        stage.Pass(0.1);
        Assert.Equal("海岛b", field.Text);
        // Pasting must obey the limit too: the field is full, so the character from the clipboard
        // isn't added.
        Loop.Platform.Clipboard = "船";
        Input.Feed.Key(Key.Control, isDown: true);
        Input.Feed.Key(Key.V, isDown: true);
        stage.Pass(0.1);
        stage.Tap(new Vector2(30, 30)); // outside of the dialog
        // Clicks the button directly and twice, but the callback may run only once.
        Control("Button_OK").GetComponent<Button>()!.Click();
        Control("Button_OK").GetComponent<Button>()!.Click();
        Assert.Equal(["True 海岛b"], _answers);
    }

    /// <summary>
    /// Rewards without a count aren't shown, so the cells move up: of the two items and two
    /// resources, the second of each remains, as cells 0 and 1.
    /// </summary>
    [Fact]
    public void Reward_panel_omits_zero_amounts_and_ignores_an_early_click()
    {
        using var stage = new Stage();
        var rewards = Stage.Panels.OpenPanel<RewardInfo>();
        rewards.ShowRewards(
            "Rewards", "", [new ITEM_INFO { ItemId = 5001 }, new ITEM_INFO { ItemId = 5002, Count = 150_000 }],
            [new RESOURCE_INFO { ResourceType = 2 }, new RESOURCE_INFO { ResourceType = 1, Count = 50 }]);
        // Resources have negative ids.
        Assert.Equal([(5002, 150_000), (-1, 50)], new[] { 0, 1 }.Select(i => (rewards.GetGoodsItem(i)!.itemId, rewards.GetGoodsItem(i)!.itemCount)));
        // Large amounts are shortened, so 150,000 becomes "150K".
        Assert.Equal("150K", rewards.GetGoodsItem(0)!.GetComponent<ControlIndex>()!.Get<Label>("Text_Num").Text);

        var background = Control("Image_Base").GetComponent<Button>()!;
        // A click right after opening is probably left over from what the player did before, so it
        // must not close the rewards unseen. Half a second later the same click works.
        background.Click();
        stage.Pass(0.5);
        Assert.True(Stage.Panels.PanelOpened<RewardInfo>());
        background.Click();
        Assert.False(Stage.Panels.PanelOpened<RewardInfo>());
    }

    /// <summary>
    /// The two entries of gold count as two rewards while they come out one by one, which makes 4
    /// with the two items. The final view adds them up to 20 + 30 = 50.
    /// </summary>
    [Fact]
    public void Reward_box_shows_each_reward_and_then_all()
    {
        using var stage = new Stage();
        Stage.Panels.OpenPanel<RewardBoxOpenTip>().Init(
            _box, [new ITEM_INFO { ItemId = 5001, Count = 2 }, new ITEM_INFO { ItemId = 5002, Count = 1 }],
            [new RESOURCE_INFO { ResourceType = 1, Count = 20 }, new RESOURCE_INFO { ResourceType = 1, Count = 30 }]);
        // Text_RewardNum is the number of rewards that are still in the box.
        Assert.Equal(("4", true), (Text("Text_RewardNum"), Control("RewardBox").ActiveSelf));
        // Within this time the box opens by itself and shows the first reward, so 3 remain.
        stage.Pass(2);
        Assert.Equal(("3", false, true), (Text("Text_RewardNum"), Control("RewardBox").ActiveSelf, Control("SingleDisplay").ActiveSelf));

        // Three taps take the number from 3 to 0, but the last reward is still shown alone. The
        // fourth tap shows all of them, and the fifth closes the panel.
        stage.Tap(Middle("Btn_Cover"));
        stage.Tap(Middle("Btn_Cover"));
        stage.Tap(Middle("Btn_Cover"));
        Assert.Equal(("0", false), (Text("Text_RewardNum"), Control("AllDisplay").ActiveSelf));
        stage.Tap(Middle("Btn_Cover"));
        Assert.Equal((true, 2, "50"), (Control("AllDisplay").ActiveSelf, Control("GO_Rewards").Transform.ChildCount, Text("Text_Res1")));
        stage.Tap(Middle("Btn_Cover"));
        Assert.False(Stage.Panels.PanelOpened<RewardBoxOpenTip>());
    }

    /// <summary>
    /// Closing must not cost the player the sight of the rewards, so the first attempt skips to the
    /// view of all rewards and only the second closes the panel.
    /// </summary>
    [Fact]
    public void Closing_the_panel_while_a_box_opens_shows_all_rewards()
    {
        using var stage = new Stage();
        Stage.Panels.OpenPanel<RewardBoxOpenTip>().Init(_box, [new ITEM_INFO { ItemId = 5001, Count = 2 }], []);
        Stage.Panels.CloseFirstPanel();
        Assert.True(Control("AllDisplay").ActiveSelf);
        Stage.Panels.CloseFirstPanel();
        Assert.False(Stage.Panels.PanelOpened<RewardBoxOpenTip>());
    }

    [Fact]
    public void Waiting_panel_closes_after_30_seconds()
    {
        using var stage = new Stage();
        Stage.Panels.OpenPanel<WaitingPanel>();
        // Checks both sides of the limit: open at 29 seconds, closed at 31.
        stage.Pass(29);
        Assert.True(Stage.Panels.PanelOpened<WaitingPanel>());
        stage.Pass(2);
        Assert.False(Stage.Panels.PanelOpened<WaitingPanel>());
    }

    /// <summary>
    /// Releases the key as well, because a key that is still held doesn't count as a new press the
    /// next time.
    /// </summary>
    private static void PressEnter(Stage stage)
    {
        Input.Feed.Key(Key.Enter, isDown: true);
        stage.Pass(0.1);
        Input.Feed.Key(Key.Enter, isDown: false);
        stage.Pass(0.5);
    }

    /// <summary>Returns a control by name, from the newest panel that has it.</summary>
    private static SceneObject Control(string name) => Stage.Panels.GetBaseCanvas().GetComponentsInChildren<ControlIndex>(true)
        .Select(index => index.GetObject(name)).Last(static found => found != null)!;

    /// <summary>
    /// The label has to be on the control itself. A label on a child, such as the text of a button,
    /// isn't found.
    /// </summary>
    private static string Text(string label) => Control(label).GetComponent<Label>()!.Text;

    /// <summary>
    /// Taps need a position on the screen, but Rect is relative to the control, so its center is
    /// converted.
    /// </summary>
    private static Vector2 Middle(string control)
    {
        var transform = (RectTransform)Control(control).Transform;
        return transform.ToScreen(transform.Rect.Center);
    }

    /// <summary>
    /// A source of null is written as nothing, which leaves two spaces, as in "OK  True".
    /// </summary>
    private void RecordAnswer(ConfirmPanel.ConfirmPanelResult answer, object? source, bool isOn) => _answers.Add($"{answer} {source} {isOn}");
}
