using Vantor.UI;
using Vantor.UI.Base;
using static Vantor.Tests.UI.Samples;

namespace Vantor.Tests.UI;

public sealed class PanelTests
{
    private const double _animation = 0.4;

    [Fact]
    public void A_panel_opens_once_shows_itself_and_closes_with_its_animation()
    {
        using var stage = new Stage();
        stage.Listen();

        var panel = Stage.Panels.OpenPanel<Samples.Screen>();
        Assert.Same(panel, Stage.Panels.OpenPanel<Samples.Screen>());
        Assert.Equal(["created"], panel.Notes);
        stage.Pass(_animation);
        Assert.Equal(["created", "showed"], panel.Notes);

        panel.Close();
        Assert.False(Stage.Panels.PanelOpened<Samples.Screen>());
        Assert.True(panel.SkinObject.ActiveInHierarchy);
        // A new panel can open while the old one is still closing, and stays open after that.
        var next = Stage.Panels.OpenPanel<Samples.Screen>();
        Assert.NotSame(panel, next);
        stage.Pass(_animation);

        Assert.Equal(["created", "showed", "closed"], panel.Notes);
        Assert.True(panel == null);
        Assert.Same(next, Stage.Panels.OpenPanel<Samples.Screen>());
        Assert.Equal(["open Samples+Screen on Panel", "open Samples+Screen on Panel", "close Samples+Screen"], stage.Told);
    }

    [Fact]
    public void Screens_are_stacked_and_the_back_key_takes_them_off()
    {
        using var stage = new Stage();
        var first = Stage.Panels.OpenPanel<Samples.Screen>();
        var second = Stage.Panels.OpenPanel<Second>();
        var third = Stage.Panels.OpenPanel<Third>();
        stage.Pass(_animation);
        Assert.Equal((false, false, true), (first.SkinObject.ActiveSelf, second.SkinObject.ActiveSelf, third.SkinObject.ActiveSelf));

        // Closing a covered screen removes it from the stack.
        second.Close();
        stage.Pass(_animation);
        Assert.Same(third, Stage.Panels.GetCurPanel(UILayer.Panel));
        Assert.Contains("covered", first.Notes);
        third.Refuses = true;
        Assert.True(Stage.Panels.CloseFirstPanel());
        Assert.Same(third, Stage.Panels.GetCurPanel(UILayer.Panel));
        third.Refuses = false;
        Assert.True(Stage.Panels.CloseFirstPanel());
        Assert.Same(first, Stage.Panels.GetCurPanel(UILayer.Panel));
        Assert.Equal("uncovered", first.Notes[^1]);

        stage.Pass(_animation);
        Assert.True(Stage.Panels.CloseFirstPanel());
        Assert.False(Stage.Panels.CloseFirstPanel());
        stage.Pass(_animation);
        Assert.False(Stage.Panels.HasPanel());
        Assert.False(Stage.Panels.GetLayer(UILayer.Panel).Owner.ActiveSelf);
    }

    [Fact]
    public void A_covered_screen_that_is_opened_again_comes_to_the_top()
    {
        using var stage = new Stage();
        var first = Stage.Panels.OpenPanel<Samples.Screen>();
        var full = Stage.Panels.OpenPanel<FullScreen>();
        var last = Stage.Panels.OpenPanel<Second>();
        stage.Pass(_animation);

        Assert.Same(first, Stage.Panels.OpenPanel<Samples.Screen>());
        Assert.Same(first, Stage.Panels.GetCurPanel(UILayer.Panel));
        Assert.Equal((true, true, false), (first.SkinObject.ActiveSelf, full.SkinObject.ActiveSelf, last.SkinObject.ActiveSelf));
        Assert.True(first.SkinObject.Transform.SiblingIndex > full.SkinObject.Transform.SiblingIndex);
        Assert.Equal("uncovered", first.Notes[^1]);

        Assert.True(Stage.Panels.CloseFirstPanel());
        Assert.Same(last, Stage.Panels.GetCurPanel(UILayer.Panel));
    }

    [Fact]
    public void All_can_be_cleared_away_without_a_word()
    {
        using var stage = new Stage();
        Stage.Panels.OpenPanel<Home>();
        var screen = Stage.Panels.OpenPanel<FullScreen>();
        Stage.Panels.OpenPanel<Second>();
        Stage.Panels.OpenPanel<Question>();
        Stage.Panels.OpenPanel<Hint>();
        Stage.Panels.OpenPanel<Lesson>();

        Stage.Panels.Clear();
        stage.Pass(_animation);

        Assert.True(screen == null && Stage.Panels.GetBlocksRaycasts());
        Assert.DoesNotContain("closed", screen!.Notes);
        Assert.All(Enum.GetValues<UILayer>()[1..8], static layer => Assert.False(Stage.Panels.HasPanel(layer)));
        Assert.Equal(Layers.All, Camera.Main!.CullingMask);
    }

    [Fact]
    public void The_back_key_goes_from_the_uppermost_layer_down()
    {
        using var stage = new Stage();
        Stage.Panels.OpenPanel<Home>();
        Stage.Panels.OpenPanel<Samples.Screen>();
        Stage.Panels.OpenPanel<Information>();
        Stage.Panels.OpenPanel<Question>();
        Stage.Panels.OpenPanel<Hint>();
        Stage.Panels.OpenPanel<Message>();
        Stage.Panels.OpenPanel<Lesson>();

        Assert.True(Stage.Panels.CloseFirstPanel());
        Assert.True(Stage.Panels.PanelOpened<Hint>());
        Assert.True(Stage.Panels.CloseFirstPanel(IgnorGuide: true));
        Assert.False(Stage.Panels.PanelOpened<Hint>());
        Assert.True(Stage.Panels.CloseFirstPanel(IgnorGuide: true));
        Assert.False(Stage.Panels.PanelOpened<Question>());
        Assert.True(Stage.Panels.CloseFirstPanel(IgnorGuide: true));
        Assert.False(Stage.Panels.PanelOpened<Information>());
        Assert.True(Stage.Panels.CloseFirstPanel(IgnorGuide: true));
        Assert.False(Stage.Panels.PanelOpened<Samples.Screen>());
        Assert.False(Stage.Panels.CloseFirstPanel(IgnorGuide: true));

        Stage.Panels.OpenPanel<Samples.Screen>();
        Stage.Panels.CloseAll();
        Assert.True(Stage.Panels.PanelOpened<Home>());
        Assert.True(Stage.Panels.PanelOpened<Lesson>());
        Assert.False(Stage.Panels.PanelOpened<Message>());
        Assert.False(Stage.Panels.HasPanel());
    }

    [Fact]
    public void A_new_question_ends_the_one_before_it_at_once()
    {
        using var stage = new Stage();
        var closed = 0;
        Stage.Panels.OpenPanel<Question>().CloseEvent += _ => closed++;

        Stage.Panels.OpenPanel<OtherQuestion>();

        Assert.Equal(1, closed);
        Assert.False(Stage.Panels.PanelOpened<Question>());
        Assert.True(Stage.Panels.PanelOpened<OtherQuestion>());
    }

    [Fact]
    public void Touches_beside_a_panel_close_it_but_none_counts_while_something_moves()
    {
        using var stage = new Stage();
        Stage.Panels.OpenPanel<Hint>();
        Stage.Panels.OpenPanel<OtherHint>();
        var beside = new Vector2(30, 30);

        stage.Tap(beside);
        Assert.True(Stage.Panels.PanelOpened<Hint>());

        stage.Pass(_animation);
        stage.Tap(beside);
        Assert.False(Stage.Panels.PanelOpened<Hint>() || Stage.Panels.PanelOpened<OtherHint>());

        // A notice that lets touches pass doesn't keep a touch from closing the tip below it.
        Stage.Panels.OpenPanel<Hint>();
        Stage.Panels.OpenPanel<Notice>();
        stage.Pass(_animation);
        stage.Tap(beside);
        Assert.False(Stage.Panels.PanelOpened<Hint>());
        stage.Pass(_animation);

        Stage.Panels.OpenPanel<Samples.Screen>();
        stage.Pass(_animation);
        Stage.Panels.OpenPanel<Information>();
        stage.Pass(_animation);
        stage.Tap(beside);
        stage.Tap(beside);
        Assert.True(Stage.Panels.PanelOpened<Samples.Screen>());
        stage.Pass(_animation);
        Assert.True(Stage.Panels.GetBlocksRaycasts());
        Stage.Panels.OpenPanel<News>();
        Assert.True(Stage.Panels.GetBlocksRaycasts());
    }

    [Fact]
    public void Full_screens_hide_the_scene_and_the_main_interface_until_the_last_is_gone()
    {
        using var stage = new Stage();
        const int seen = 0b101;
        Camera.Main!.CullingMask = seen;
        Stage.Panels.OpenPanel<Home>();

        Stage.Panels.OpenPanel<FullScreen>();
        var upper = Stage.Panels.OpenPanel<SecondFullScreen>();
        Assert.Equal((0, false), (Camera.Main.CullingMask, Stage.Panels.GetMainUIVisible()));

        // After the lower screen has closed, the upper one still hides everything.
        Stage.Panels.ClosePanelImmediately<FullScreen>();
        Assert.Equal((0, false), (Camera.Main.CullingMask, Stage.Panels.GetMainUIVisible()));
        upper.Close();
        Assert.Equal((seen, true), (Camera.Main.CullingMask, Stage.Panels.GetMainUIVisible()));

        // A full screen that was covered and shown again restores the camera's layers, too, even if those were all layers.
        Camera.Main.CullingMask = Layers.All;
        var full = Stage.Panels.OpenPanel<FullScreen>();
        Stage.Panels.OpenPanel<Samples.Screen>().Close();
        full.Close();
        stage.Pass(_animation);
        Assert.Equal((Layers.All, true), (Camera.Main.CullingMask, Stage.Panels.GetMainUIVisible()));
    }

    [Fact]
    public void A_window_stands_on_the_full_screen_that_it_was_opened_from()
    {
        using var stage = new Stage();
        var full = Stage.Panels.OpenPanel<FullScreen>();
        var first = Stage.Panels.OpenPanel<Second>();
        var window = Stage.Panels.OpenPanel<Third>();
        Assert.Equal((true, false, true), (full.SkinObject.ActiveSelf, first.SkinObject.ActiveSelf, window.SkinObject.ActiveSelf));
        // The backdrop, which dims the screen and takes touches beside the window, lies between the two.
        var ground = window.SkinObject.Transform.Parent!.Child(window.SkinObject.Transform.SiblingIndex - 1).Owner;
        Assert.True(ground.ActiveSelf && ground.GetComponent<Button>() != null && ground.Transform.SiblingIndex > full.SkinObject.Transform.SiblingIndex);

        var upper = Stage.Panels.OpenPanel<SecondFullScreen>();
        Assert.Equal((false, false), (full.SkinObject.ActiveSelf, window.SkinObject.ActiveSelf));
        upper.Close(Immediately: true);
        Assert.Equal((true, true), (full.SkinObject.ActiveSelf, window.SkinObject.ActiveSelf));
    }

    [Fact]
    public void Another_main_interface_stands_in_for_the_first()
    {
        using var stage = new Stage();
        var home = Stage.Panels.OpenPanel<Home>();
        var other = Stage.Panels.OpenPanel<OtherHome>();
        Assert.False(home.SkinObject.ActiveSelf);
        other.Close();
        Assert.True(home.SkinObject.ActiveSelf);
    }

    [Fact]
    public void A_closed_panel_hears_nothing_and_registers_for_a_message_only_once()
    {
        using var stage = new Stage();
        var heard = 0;
        var panel = Stage.Panels.OpenPanel<Samples.Screen>();
        panel.RegisterSysMessageCallback(SysMessageTypes.SMT_Guild_List, Hear);
        Assert.Throws<InvalidOperationException>(() => panel.RegisterSysMessageCallback(SysMessageTypes.SMT_Guild_List, Hear));

        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Guild_List, 0, 0);
        panel.Close();
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Guild_List, 0, 0);

        Assert.Equal(1, heard);

        bool Hear(SysMessageTypes kind, int result, object? data) => ++heard > 0;
    }

    [Fact]
    public void A_forgotten_block_of_touches_ends_by_itself()
    {
        using var stage = new Stage();
        Stage.Panels.SetBlocksRaycasts(true);
        Stage.Panels.SetBlocksRaycasts(false);
        Assert.False(Stage.Panels.GetBlocksRaycasts());

        stage.Pass(29);
        Assert.False(Stage.Panels.GetBlocksRaycasts());
        stage.Pass(2);
        Assert.True(Stage.Panels.GetBlocksRaycasts());
    }

    [Theory]
    [InlineData(1024, 768, 1280, 960)]
    [InlineData(1280, 720, 1280, 720)]
    [InlineData(1680, 720, 1680, 720)]
    public void The_interface_grows_with_the_screen_and_never_loses_its_edges(int width, int height, float unitsWide, float unitsHigh)
    {
        using var stage = new Stage(width, height);

        var size = Stage.Panels._UICanvasScaler.GetSize();

        Assert.Equal((unitsWide, unitsHigh), (MathF.Round(size.X), MathF.Round(size.Y)));
        Assert.Equal(0, Vector2.Distance(size / 2, Stage.Panels.GetUIPositionByScreenPos(Vantor.Engine.Screen.Size)), 0.01);
    }
    [Fact]
    public void A_screen_keeps_off_the_sides_of_a_very_wide_window_as_long_as_it_is_one()
    {
        using var stage = new Stage(1680, 720);
        var place = new RectTransform { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, SizeDelta = Vector2.Zero };
        UITools.GetInstance().FixSafeArea(new SceneObject("Screen", place, Stage.Panels._UICanvasScaler.Transform));
        Assert.Equal(1569, place.Size.X, 1f);

        stage.Resize(1280, 720);
        stage.Pass(0.1);
        Assert.Equal(1280, place.Size.X, 1f);
    }
}
