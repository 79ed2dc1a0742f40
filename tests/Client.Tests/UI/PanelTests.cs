using Vantor.UI;
using Vantor.UI.Base;
using static Vantor.Tests.UI.Samples;

namespace Vantor.Tests.UI;

/// <summary>Tests how panels open, cover each other and close. <c>CloseFirstPanel</c> does what the back key does.</summary>
public sealed partial class PanelTests
{
    /// <summary>Seconds after which the animation of an opening or closing panel has ended.</summary>
    private const double _animationSeconds = 0.4;

    [Fact]
    public void Panel_opens_once_and_closes_after_its_animation()
    {
        using var stage = new Stage();
        stage.RecordPanelEvents();

        var panel = Stage.Panels.OpenPanel<Samples.Screen>();
        Assert.Same(panel, Stage.Panels.OpenPanel<Samples.Screen>());
        Assert.Equal(["created"], panel.Notes);
        stage.Pass(_animationSeconds);
        Assert.Equal(["created", "showed"], panel.Notes);

        panel.Close();
        Assert.False(Stage.Panels.PanelOpened<Samples.Screen>());
        Assert.True(panel.SkinObject.ActiveInHierarchy);
        // A new panel can open while the old one is still closing, and stays open after that.
        var next = Stage.Panels.OpenPanel<Samples.Screen>();
        Assert.NotSame(panel, next);
        stage.Pass(_animationSeconds);

        Assert.Equal(["created", "showed", "closed"], panel.Notes);
        Assert.True(panel == null);
        Assert.Same(next, Stage.Panels.OpenPanel<Samples.Screen>());
        Assert.Equal(["open Samples+Screen on Panel", "open Samples+Screen on Panel", "close Samples+Screen"], stage.PanelEvents);
    }

    [Fact]
    public void Back_key_closes_stacked_screens_one_by_one()
    {
        using var stage = new Stage();
        var first = Stage.Panels.OpenPanel<Samples.Screen>();
        var second = Stage.Panels.OpenPanel<SecondScreen>();
        var third = Stage.Panels.OpenPanel<ThirdScreen>();
        stage.Pass(_animationSeconds);
        Assert.Equal((false, false, true), (first.SkinObject.ActiveSelf, second.SkinObject.ActiveSelf, third.SkinObject.ActiveSelf));

        // Closing a covered screen removes it from the stack.
        second.Close();
        stage.Pass(_animationSeconds);
        Assert.Same(third, Stage.Panels.GetCurPanel(UILayer.Panel));
        Assert.Contains("covered", first.Notes);
        third.Refuses = true;
        Assert.True(Stage.Panels.CloseFirstPanel()); // true, because the screen has received the key, although it refuses to close
        Assert.Same(third, Stage.Panels.GetCurPanel(UILayer.Panel));
        third.Refuses = false;
        Assert.True(Stage.Panels.CloseFirstPanel());
        Assert.Same(first, Stage.Panels.GetCurPanel(UILayer.Panel));
        Assert.Equal("uncovered", first.Notes[^1]);

        stage.Pass(_animationSeconds);
        Assert.True(Stage.Panels.CloseFirstPanel());
        Assert.False(Stage.Panels.CloseFirstPanel());
        stage.Pass(_animationSeconds);
        Assert.False(Stage.Panels.HasPanel());
        Assert.False(Stage.Panels.GetLayer(UILayer.Panel).Owner.ActiveSelf);
    }

    [Fact]
    public void Covered_screen_comes_to_the_top_when_opened_again()
    {
        using var stage = new Stage();
        var first = Stage.Panels.OpenPanel<Samples.Screen>();
        var full = Stage.Panels.OpenPanel<FullScreen>();
        var second = Stage.Panels.OpenPanel<SecondScreen>();
        stage.Pass(_animationSeconds);

        Assert.Same(first, Stage.Panels.OpenPanel<Samples.Screen>());
        Assert.Same(first, Stage.Panels.GetCurPanel(UILayer.Panel));
        // The full screen stays visible behind the screen on top. Other screens between them are hidden.
        Assert.Equal((true, true, false), (first.SkinObject.ActiveSelf, full.SkinObject.ActiveSelf, second.SkinObject.ActiveSelf));
        Assert.True(first.SkinObject.Transform.SiblingIndex > full.SkinObject.Transform.SiblingIndex);
        Assert.Equal("uncovered", first.Notes[^1]);

        Assert.True(Stage.Panels.CloseFirstPanel());
        Assert.Same(second, Stage.Panels.GetCurPanel(UILayer.Panel));
    }

    [Fact]
    public void Back_key_closes_the_uppermost_layer_first()
    {
        using var stage = new Stage();
        Stage.Panels.OpenPanel<MainScreen>();
        Stage.Panels.OpenPanel<Samples.Screen>();
        Stage.Panels.OpenPanel<Information>();
        Stage.Panels.OpenPanel<Question>();
        Stage.Panels.OpenPanel<Hint>();
        Stage.Panels.OpenPanel<Message>(); // the back key doesn't close messages
        Stage.Panels.OpenPanel<TutorialPanel>();

        Assert.True(Stage.Panels.CloseFirstPanel()); // the tutorial takes the key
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
        Assert.True(Stage.Panels.PanelOpened<MainScreen>());
        Assert.True(Stage.Panels.PanelOpened<TutorialPanel>());
        Assert.False(Stage.Panels.PanelOpened<Message>());
        Assert.False(Stage.Panels.HasPanel());
    }

    [Theory]
    [InlineData(UILayer.Input)]
    [InlineData(UILayer.Tips)]
    [InlineData(UILayer.Panel)]
    public void Second_click_of_a_double_click_does_not_close_the_new_panel(UILayer layer)
    {
        using var stage = new Stage();
        _ = layer switch
        {
            UILayer.Input => (UIBase)Stage.Panels.OpenPanel<Question>(),
            UILayer.Tips => Stage.Panels.OpenPanel<Hint>(),
            _ => Stage.Panels.OpenPanel<Samples.Screen>(),
        };
        var background = Scene.Find("TipsPaneBase(Clone)")!.GetComponent<Button>()!;

        stage.Pass(0.2);
        background.Click();
        Assert.True(Stage.Panels.HasPanel(layer));
        stage.Pass(_animationSeconds);
        background.Click();
        Assert.False(Stage.Panels.HasPanel(layer));
    }

    [Fact]
    public void New_question_closes_the_previous_one()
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
    public void Click_beside_a_panel_closes_it_except_during_animations()
    {
        using var stage = new Stage();
        Stage.Panels.OpenPanel<Hint>();
        Stage.Panels.OpenPanel<OtherHint>();
        var beside = new Vector2(30, 30); // near a corner of the screen, outside all panels

        stage.Tap(beside); // ignored, because the panels are still opening
        Assert.True(Stage.Panels.PanelOpened<Hint>());

        stage.Pass(_animationSeconds);
        stage.Tap(beside);
        Assert.False(Stage.Panels.PanelOpened<Hint>() || Stage.Panels.PanelOpened<OtherHint>());

        // A notice lets clicks pass, so a click still closes the hint below the notice.
        Stage.Panels.OpenPanel<Hint>();
        Stage.Panels.OpenPanel<Notice>();
        stage.Pass(_animationSeconds);
        stage.Tap(beside);
        Assert.False(Stage.Panels.PanelOpened<Hint>());
        stage.Pass(_animationSeconds);

        Stage.Panels.OpenPanel<Samples.Screen>();
        stage.Pass(_animationSeconds);
        Stage.Panels.OpenPanel<Information>();
        stage.Pass(_animationSeconds);
        stage.Tap(beside); // closes the information
        stage.Tap(beside); // ignored, because the information is still disappearing
        Assert.True(Stage.Panels.PanelOpened<Samples.Screen>());
        stage.Pass(_animationSeconds);
        Assert.True(Stage.Panels.GetBlocksRaycasts()); // despite its name, true means that clicks are allowed
        Stage.Panels.OpenPanel<News>(); // a panel that lets clicks pass, so even its animation doesn't block them
        Assert.True(Stage.Panels.GetBlocksRaycasts());
    }

    [Fact]
    public void Full_screens_hide_the_scene_and_the_main_screen()
    {
        using var stage = new Stage();
        const int visibleLayers = 0b101;
        Camera.Main!.CullingMask = visibleLayers;
        Stage.Panels.OpenPanel<MainScreen>();

        Stage.Panels.OpenPanel<FullScreen>();
        var upper = Stage.Panels.OpenPanel<SecondFullScreen>();
        Assert.Equal((0, false), (Camera.Main.CullingMask, Stage.Panels.GetMainUIVisible()));

        // After the lower screen has closed, the upper one still hides everything.
        Stage.Panels.ClosePanelImmediately<FullScreen>();
        Assert.Equal((0, false), (Camera.Main.CullingMask, Stage.Panels.GetMainUIVisible()));
        upper.Close();
        Assert.Equal((visibleLayers, true), (Camera.Main.CullingMask, Stage.Panels.GetMainUIVisible()));

        // A full screen that was covered for a while also restores the camera's layers when it closes.
        Camera.Main.CullingMask = Layers.All;
        var full = Stage.Panels.OpenPanel<FullScreen>();
        Stage.Panels.OpenPanel<Samples.Screen>().Close();
        full.Close();
        stage.Pass(_animationSeconds);
        Assert.Equal((Layers.All, true), (Camera.Main.CullingMask, Stage.Panels.GetMainUIVisible()));
    }

    [Fact]
    public void Full_screen_stays_visible_behind_the_uppermost_screen()
    {
        using var stage = new Stage();
        var full = Stage.Panels.OpenPanel<FullScreen>();
        var second = Stage.Panels.OpenPanel<SecondScreen>();
        var third = Stage.Panels.OpenPanel<ThirdScreen>();
        Assert.Equal((true, false, true), (full.SkinObject.ActiveSelf, second.SkinObject.ActiveSelf, third.SkinObject.ActiveSelf));
        // The backdrop lies between the full screen and the third one, and catches clicks.
        var backdrop = third.SkinObject.Transform.Parent!.Child(third.SkinObject.Transform.SiblingIndex - 1).Owner;
        Assert.True(backdrop.ActiveSelf && backdrop.GetComponent<Button>() != null && backdrop.Transform.SiblingIndex > full.SkinObject.Transform.SiblingIndex);

        var upper = Stage.Panels.OpenPanel<SecondFullScreen>();
        Assert.Equal((false, false), (full.SkinObject.ActiveSelf, third.SkinObject.ActiveSelf));
        upper.Close(Immediately: true);
        Assert.Equal((true, true), (full.SkinObject.ActiveSelf, third.SkinObject.ActiveSelf));
    }

    [Fact]
    public void Second_main_screen_replaces_the_first_until_it_closes()
    {
        using var stage = new Stage();
        var first = Stage.Panels.OpenPanel<MainScreen>();
        var other = Stage.Panels.OpenPanel<OtherMainScreen>();
        Assert.False(first.SkinObject.ActiveSelf);
        other.Close();
        Assert.True(first.SkinObject.ActiveSelf);
    }

    [Fact]
    public void Panel_registers_a_callback_once_and_receives_no_messages_after_closing()
    {
        using var stage = new Stage();
        var messageCount = 0;
        var panel = Stage.Panels.OpenPanel<Samples.Screen>();
        panel.RegisterSysMessageCallback(SysMessageTypes.SMT_Guild_List, Hear);
        Assert.Throws<InvalidOperationException>(() => panel.RegisterSysMessageCallback(SysMessageTypes.SMT_Guild_List, Hear));

        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Guild_List, 0, 0);
        panel.Close();
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Guild_List, 0, 0);

        Assert.Equal(1, messageCount);

        bool Hear(SysMessageTypes kind, int result, object? data) => ++messageCount > 0;
    }

    [Fact]
    public void Forgotten_input_block_ends_after_30_seconds()
    {
        using var stage = new Stage();
        // Despite the names, false blocks clicks and true ends one block.
        Stage.Panels.SetBlocksRaycasts(true); // has no effect, because there is no block yet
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
    public void Interface_scales_with_the_screen_without_being_cut_off(int width, int height, float unitsWide, float unitsHigh)
    {
        using var stage = new Stage(width, height);

        var size = Stage.Panels._UICanvasScaler.GetSize();

        Assert.Equal((unitsWide, unitsHigh), (MathF.Round(size.X), MathF.Round(size.Y)));
        var corner = Stage.Panels.GetUIPositionByScreenPos(Vantor.Engine.Screen.Size);
        Assert.Equal(0, Vector2.Distance(size / 2, corner), 0.01); // positions are measured from the middle of the screen
    }

    [Fact]
    public void Screen_keeps_margins_only_in_very_wide_windows()
    {
        using var stage = new Stage(1680, 720);
        var transform = new RectTransform { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, SizeDelta = Vector2.Zero };
        UITools.GetInstance().FixSafeArea(new SceneObject("Screen", transform, Stage.Panels._UICanvasScaler.Transform));
        Assert.Equal(1569, transform.Size.X, 1f); // 3.3% of the width stay free on each side

        stage.Resize(1280, 720);
        stage.Pass(0.1);
        Assert.Equal(1280, transform.Size.X, 1f);
    }
}
