using Vantor.Data.UI;
using Vantor.UI;
using Vantor.UI.UIAnimation;
using Vantor.UI.UIAnimation.CurveAnimation;

namespace Vantor.Tests.UI;

/// <summary>Tests the animations of the interface, which tables define as tweens or curves.</summary>
public sealed partial class AnimationTests
{
    // Ids of the animations in the table below.
    private const int _move = 1;
    private const int _grow = 2;
    private const int _sway = 3;

    // Types of animations.
    private const int _tweens = 1;
    private const int _curves = 2;

    // Types of tweens.
    private const int _moveBy = 3; // p1 is the distance along x, p4 the ease
    private const int _setOpacity = 13; // p1 is the opacity

    /// <summary>_move consists of two tweens, _grow of a curve of half a second, and _sway of an endless curve.</summary>
    private static readonly UIAnimationInfoALL _table = new()
    {
        _DoTween_List = new()
        {
            [_move] = new()
            {
                Type = _tweens,
                Duration = -1, // until the last tween ends
                Interval = 1, // in a list of objects, each one starts a second after the one before
                _List = [new() { Type = _moveBy, StartTime = 0.2f, time = 0.3f, p1 = 100, p4 = 1 }, new() { Type = _setOpacity, StartTime = 9, p1 = 0.5f }],
            },
        },
        _Curve_List = new()
        {
            [_grow] = new() { Type = _curves, CurveInfo_List = [Curve(CurveAnimationType.Scale_X, (byte)CurveWrap.Default, (0, 1), (0.5f, 3))] },
            [_sway] = new() { Type = _curves, CurveInfo_List = [Curve(CurveAnimationType.Rotate_Z, (byte)CurveWrap.Loop, (0, 0), (1, 90))] },
        },
    };

    [Fact]
    public void Tween_runs_backwards_only_without_AutoKill()
    {
        using var stage = new Stage();
        var (player, target) = Prepare();

        var played = player.Play(target, _move, AutoKill: false)!.Value;

        Assert.Equal(9, played.Duraton); // the start of the last tween, which takes no time
        Assert.Equal(0.5f, target.GetComponent<CanvasGroup>()!.Alpha); // tweens that take no time are applied at once, whatever their start
        stage.Pass(0.7);
        Assert.Equal(100, target.Transform.LocalPosition.X, 0.01);
        player.PlayBackwards(played.RunningId);
        stage.Pass(0.7);
        Assert.Equal(0, target.Transform.LocalPosition.X, 0.01);

        // The second object of a list starts a second later, so its movement ends after 1.5 seconds. Then AutoKill, which is on by default, removes the
        // animation, so it can't be played backwards.
        var second = player.Play(target, _move, IndexId: 1)!.Value;
        stage.Pass(1);
        Assert.Equal(0, target.Transform.LocalPosition.X, 0.01);
        stage.Pass(0.7);
        player.PlayBackwards(second.RunningId);
        stage.Pass(0.7);
        Assert.Equal(100, target.Transform.LocalPosition.X, 0.01);
        Assert.Null(player.Play(target, 4711)); // there is no animation with this id
    }

    [Fact]
    public void Stopped_or_hidden_curve_animation_jumps_to_its_end()
    {
        using var stage = new Stage();
        var (player, target) = Prepare();

        var played = player.Play(target, _grow)!.Value;
        Assert.Equal(0.5f, played.Duraton);
        stage.Pass(0.2);
        Assert.InRange(target.Transform.LocalScale.X, 1.1f, 2.9f);
        player.Rewind(played.RunningId);
        Assert.Equal(1, target.Transform.LocalScale.X);
        player.Restart(played.RunningId);
        player.Stop(played.RunningId);
        Assert.Equal(3, target.Transform.LocalScale.X);

        target.Transform.LocalScale = Vector3.One;
        player.Play(target, _grow);
        target.SetActive(false);
        Assert.Equal(3, target.Transform.LocalScale.X);
    }

    [Fact]
    public void Size_animation_without_a_curve_for_the_height_keeps_the_height()
    {
        using var stage = new Stage();
        var transform = new RectTransform { SizeDelta = new(80, 30) };
        var size = new CurveAnimation_Size(transform, Vantor.Engine.Curve.Linear(0, 100, 1, 200), null);
        size.DoUpdate(new CurveTime(0.5f));
        Assert.Equal(new Vector2(150, 30), transform.SizeDelta);
        size.DoUpdate(CurveTime.End);
        Assert.Equal(new Vector2(200, 30), transform.SizeDelta);
        size.Rewind();
        Assert.Equal(new Vector2(80, 30), transform.SizeDelta);
    }

    [Fact]
    public void Object_plays_animations_of_its_skin_and_reports_their_end()
    {
        using var stage = new Stage();
        var (_, target) = Prepare();
        var ended = new List<object?>(); // for each animation that has ended, the value that Play received as obj
        var ctrl = target.AddComponent<UIAnimationCtrl>();
        ctrl.Animations = $"7:{_grow} 8:{_sway}"; // the numbers 7 and 8 are only valid for this object

        Assert.Equal(-1, ctrl.Play(1)); // the object has no animation 1
        ctrl.Play(7, ended.Add, "grown");
        stage.Pass(0.4);
        Assert.Empty(ended);
        stage.Pass(0.2);
        Assert.Equal(["grown"], ended);

        // The first animation is still delayed when the second one starts, and is cancelled. The second one is endless.
        ctrl.Play(delay: 0.3f, begun: null, 7, callback: ended.Add, obj: "later");
        ctrl.Play(8, ended.Add, "never");
        stage.Pass(5);
        Assert.Equal(["grown"], ended);
        Assert.Equal(8, ctrl.GetRunningIndex);
        ctrl.Stop();
        Assert.False(ctrl.IsRunning);

        ctrl.Play(delay: 0, begun: null, 7);
        Assert.Equal(7, ctrl.GetRunningIndex);
    }

    [Fact]
    public void Button_hidden_during_its_click_animation_returns_to_its_size()
    {
        using var stage = new Stage();
        var panel = Stage.Panels.OpenPanel<Samples.Screen>();
        stage.Pass(1);
        var button = panel.Index.Get<Button>("Btn_Ok");
        button.Click();
        stage.Pass(0.07);
        Assert.NotEqual(Vector3.One, button.Transform.LocalScale);
        button.Click();
        button.Owner.SetActive(false);

        Assert.Equal(Vector3.One, button.Transform.LocalScale);
    }

    [Fact]
    public void Button_gets_its_click_animation_only_once()
    {
        using var stage = new Stage();
        var controls = Stage.Panels.OpenPanel<Samples.Screen>().Index;
        var button = controls.Get<Button>("Btn_Ok"); // adds the component for the animation
        Assert.Same(button, controls.Get<Button>("Btn_Ok"));
        Assert.Single(button.Owner.GetComponents<ButtonCtrl>());
    }

    [Fact]
    public void Missing_control_throws_an_exception()
    {
        using var stage = new Stage();
        var panel = Stage.Panels.OpenPanel<Samples.Screen>();
        Assert.Throws<InvalidOperationException>(() => panel.Index.Get<Label>("Btn_Nowhere"));
    }

    private static UIAnimationInfo_Curve Curve(CurveAnimationType type, byte wrap, params (float Time, float Value)[] keys) =>
        new() { Type = (int)type, postWrapMode = wrap, _KeyList = [.. keys.Select(key => new UIAnimationInfo_Curve_Key { time = key.Time, value = key.Value })] };

    private static (UIAnimationPlayer Player, SceneObject Target) Prepare()
    {
        var player = UIAnimationPlayer.GetInstance();
        player.SetUIAnimationDataALL(_table);
        var target = new SceneObject("target", new RectTransform());
        return (player, target);
    }
}
