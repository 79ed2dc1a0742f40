using Vantor.Tests.Core;
using Vantor.Tests.UI;
using Vantor.UI;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.Compents;

namespace Vantor.Tests.Common;

/// <summary>Tests small parts of screens: tabs, red dots, pages, countdowns and layouts.</summary>
public sealed partial class WidgetTests
{
    [Fact]
    public void Tab_changes_are_reported_and_can_be_refused()
    {
        using var stage = new Stage();
        var strip = new SceneObject("strip", new RectTransform(), Stage.Panels.GetBaseCanvas().Transform).AddComponent<TabCtrl>();
        foreach (var name in new[] { "Tab1", "Tab2", "Tab3", "Tab5" })
        {
            var tab = new SceneObject(name, new RectTransform(), strip.Transform);
            tab.AddComponent<Button>();
            _ = new SceneObject("Select", new RectTransform(), tab.Transform);
        }
        var changes = new List<string>();
        strip.ItemClickEvent += static (_, id) => id != 1; // refuses the second tab
        strip.ItemSelectEvent += (tab, selected, id) => changes.Add($"{tab.Name} {selected} {id}");
        strip.InitTab("Tab");
        Assert.Equal((3, -1), (strip.GetTabCount(), strip.GetTabId())); // Tab5 isn't counted, because there is no Tab4

        strip.SetSelectedTab(0);
        strip.GetTabObj(1)!.GetComponent<Button>()!.Click();
        strip.GetTabObj(2)!.GetComponent<Button>()!.Click();
        strip.GetTabObj(2)!.GetComponent<Button>()!.Click();

        Assert.Equal(["Tab1 True 0", "Tab1 False 0", "Tab3 True 2"], changes);
        Assert.Equal([false, false, true], Enumerable.Range(0, 3).Select(i => strip.GetTabObj(i)!.Transform.Find("Select")!.Owner.ActiveSelf));
        strip.SetSelectedTab(-1); // selects no tab
        Assert.Equal("Tab3 False 2", changes[^1]);
    }

    [Fact]
    public void Red_dot_follows_its_latest_rule()
    {
        const double untilNextCheck = 0.6; // seconds; red dots update themselves every half second
        using var stage = new Stage();
        var button = new SceneObject("button", new RectTransform(), Stage.Panels.GetBaseCanvas().Transform);
        var dot = new SceneObject("dot", new RectTransform(), button.Transform);
        var number = new SceneObject("number", new RectTransform(), dot.Transform).AddComponent<Label>();
        var dots = button.AddComponent<RedDots>();
        var mails = 0;
        dots.ShowCount(dot, () => mails);
        Assert.False(dot.ActiveSelf);
        mails = 1;
        stage.Pass(untilNextCheck);
        Assert.Equal((true, "1"), (dot.ActiveSelf, number.Text));

        var isNew = false;
        dots.ShowWhile(dot, () => isNew);
        stage.Pass(untilNextCheck);
        Assert.False(dot.ActiveSelf);
        isNew = true;
        stage.Pass(untilNextCheck);
        Assert.True(dot.ActiveSelf);
    }

    [Fact]
    public void Nested_pages_are_reused_and_can_go_back()
    {
        using var stage = new Stage();
        var parent = Stage.Panels.GetBaseCanvas().Transform;
        var pages = new NestPanel();
        var first = Open(1);
        var second = Open(2);
        Assert.Equal((false, true), (first.Owner.ActiveSelf, second.Owner.ActiveSelf));
        Assert.Same(first, Open(1));
        Open(2);
        Assert.True(pages.Back());
        Assert.Equal((true, false), (first.Owner.ActiveSelf, second.Owner.ActiveSelf));
        Assert.False(pages.Back());
        pages.Close();
        stage.Pass(0.1);
        Assert.True(first == null && second == null);

        Page Open(int id) => pages.Open<Page>(id, Samples.Skin, parent)!;
    }

    [Fact]
    public void Countdown_ends_once_and_can_be_stopped()
    {
        using var stage = new Stage();
        var owner = new SceneObject("time", new RectTransform(), Stage.Panels.GetBaseCanvas().Transform);
        var label = owner.AddComponent<Label>();
        var time = owner.AddComponent<TimeTextCtrl>();
        var ends = 0;
        time.TimeOverEvent += () => ends++;
        time.ShowTime(3.5, styleTxt: "in {0} s", aType: TimeTextType.Second);
        stage.Pass(0.1);
        Assert.Equal("in 4 s", label.Text);
        stage.Pass(4);
        Assert.Equal(("in 0 s", 1), (label.Text, ends));

        // Counts up, from 8 to 10 seconds.
        time.ShowTime(8, CountDown: false, isLimit: true, limitTime: 10, aType: TimeTextType.FullTime_Days, hideHour: true);
        stage.Pass(3);
        Assert.Equal(("00:10", 2), (label.Text, ends));
        // A stopped countdown only changes the label again after Restart.
        time.Stop();
        time.ShowTime(5);
        stage.Pass(1);
        Assert.Equal("00:10", label.Text);

        // If the callback stops the countdown at its end, the countdown doesn't change the label any more.
        time.ShowTime(1);
        time.Restart(() =>
        {
            time.Stop();
            label.Text = "over";
        });
        stage.Pass(2);
        Assert.Equal("over", label.Text);
    }

    [Fact]
    public void Countdown_continues_while_the_device_sleeps()
    {
        using var stage = new Stage();
        var time = CreateCountdown();
        time.ShowTime(10_000);
        stage.Pass(10);
        stage.Clock.Pass(9000); // the device sleeps
        stage.Pass(0.1);
        Assert.Equal(989.9, time._Time, 0.1); // 9010.1 of the 10,000 seconds have passed
    }

    [Fact]
    public void Countdown_can_start_again_after_it_was_hidden()
    {
        using var stage = new Stage();
        var time = CreateCountdown();
        time.ShowTime(10_000);
        stage.Pass(10);
        time.Owner.SetActive(false);
        stage.Pass(60);
        time.ShowTime(30);
        time.Owner.SetActive(true);
        stage.Pass(1);
        Assert.Equal(29, time._Time, 0.1);
    }

    [Fact]
    public void Times_are_formatted_and_gem_prices_calculated()
    {
        using var engine = new BareEngine();
        BareEngine.LoadAssets();
        var tools = UITools.GetInstance();
        const int time = 90_061; // a day, an hour, a minute and a second
        Assert.Equal("01:01:01", tools.FormateTime(time));
        Assert.Equal("1d 01:01:01", tools.FormateTime_With_Day(time, isHideHour: true));
        Assert.Equal("00:59", tools.FormateTime_With_Day(59, isHideHour: true));
        Assert.Equal("1d0h", tools.FormateTime6(86_400));
        Assert.Equal("25h1m", tools.FormateTime7(time));
        Assert.Equal("1d1h", tools.FormateTime8(time));
        Assert.Equal("2m", tools.FormateTime8(120));
        Assert.Equal("0s", tools.FormateTime8(0));

        // Gems for finishing the remaining seconds at once: five minutes are free, and each further two minutes cost a gem.
        Assert.Equal([0, 1, 30], [tools.GetImmediatelyGemNum(300), tools.GetImmediatelyGemNum(420), tools.GetImmediatelyGemNum(3900)]);
        // A price is red if the player has less.
        var price = new SceneObject("price", new RectTransform()).AddComponent<Label>();
        price.ShowPrice(100, held: 100);
        Assert.Equal("100", price.Text);
        price.ShowPrice(100, held: 99);
        Assert.Equal("100".InRed(), price.Text);
        // Gems for missing resources; 0 for experience, which can't be bought.
        Assert.Equal((4, 0), (tools.GetGemNumForResource(ResourceType.RT_Gold, 91), tools.GetGemNumForResource(ResourceType.RT_Exp, 91)));
    }

    [Fact]
    public void Rewards_are_read_from_texts()
    {
        using var engine = new BareEngine();
        BareEngine.LoadAssets();
        var tools = UITools.GetInstance();
        // Types of resources, which are small numbers, become negative ids.
        Assert.Equal(
            [(5001, 2), (-1, 50), (-5, 0)],
            tools.SerializeQuestReward("5001,2;", "1,50", "5").Select(static (QuestReward reward) => (reward.ItemId, reward.Num)));
    }

    [Fact]
    public void Frosted_glass_captures_the_screen_or_the_world()
    {
        using var stage = new Stage(1920, 1080);
        var pane = new SceneObject("pane", new RectTransform(), Stage.Panels.GetBaseCanvas().Transform).AddComponent<RawImage>();
        var glass = pane.AddComponent<FrostedGlassPanel>();
        glass.StartRoutine(glass.CaptureScreenshot());
        Assert.False(pane.Enabled); // hidden, so that its own picture isn't captured
        stage.Pass(0.1);
        Assert.Equal((true, 1920, 1080), (pane.Enabled, pane.Texture!.Width, pane.Texture.Height));
        glass.RefreshBackground();
        // The picture of the world has a fifth of the window's resolution.
        Assert.Equal((384, 216), (pane.Texture.Width, pane.Texture.Height));
        Assert.True(Camera.Main!.TargetTexture == null); // the camera draws to the window again
        stage.Resize(1000, 500);
        stage.Pass(0.1);
        Assert.Equal((200, 100), (pane.Texture.Width, pane.Texture.Height));
    }

    [Fact]
    public void Hidden_row_is_resized_as_soon_as_it_is_shown()
    {
        using var stage = new Stage();
        var row = new SceneObject("row", new RectTransform(), Stage.Panels.GetBaseCanvas().Transform);
        row.AddComponent<RowLayout>();
        row.AddComponent<SizeFitter>().Width = FitMode.Preferred;
        row.SetActive(false);
        for (var i = 0; i < 3; i++)
        {
            var cell = new SceneObject("cell", new RectTransform(), row.Transform).AddComponent<LayoutElement>();
            cell.Preferred = new Vector2(50, 20);
        }
        UITools.GetInstance().RefreshContentSizeFitter(row);
        UITools.GetInstance().RefreshContentSizeFitter(row); // a second call changes nothing
        row.SetActive(true);
        Assert.Equal(150, ((RectTransform)row.Transform).Rect.Width);
        stage.Pass(0.1);
        Assert.False(row.TryGetComponent<AutoSizeFitter>(out _)); // this component has resized the row, and then removed itself
    }

    [Fact]
    public void Countdown_also_runs_while_its_object_is_hidden()
    {
        using var stage = new Stage();
        var countdown = CreateCountdown();
        countdown.Owner.SetActive(false);
        countdown.ShowTime(100);
        stage.Pass(30);
        countdown.Owner.SetActive(true);
        stage.Pass(0.1);
        Assert.InRange(countdown._Time, 68, 71);
    }

    private static TimeTextCtrl CreateCountdown() =>
        new SceneObject("time", new RectTransform(), Stage.Panels.GetBaseCanvas().Transform).AddComponent<Label>().Owner.AddComponent<TimeTextCtrl>();

    private sealed class Page : NestPanelBase;
}
