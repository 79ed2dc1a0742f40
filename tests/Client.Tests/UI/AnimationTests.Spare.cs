using Vantor.UI.UIAnimation.CurveAnimation;
using Vantor.UI.UIAnimation.DoTween;

namespace Vantor.Tests.UI;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class AnimationTests
{
    [Fact]
    public void Preview_returns_the_running_animation()
    {
        using var stage = new Stage();
        var (_, target) = Prepare();
        var sequence = (Sequence)new DOTweenPlayer().Play_Preview(target, _move, _table._DoTween_List[_move], IndexId: 0, AutoKill: true, args: [])!;
        stage.Pass(0.1);
        sequence.Complete(); // the animation moves the object to x = 100
        Assert.Equal(100, target.Transform.LocalPosition.X, 0.01);
        var curve = (CurveAnimationCtrl)new CurveAnimationPlayer().Play_Preview(target, _grow, _table._Curve_List[_grow], IndexId: 0, AutoKill: true, args: [])!;
        Assert.Same(target, curve.Owner);
        // A CurveAnimationPlayer can't play tweens.
        Assert.Null(new CurveAnimationPlayer().Play_Preview(target, _move, _table._DoTween_List[_move], IndexId: 0, AutoKill: true, args: []));
    }
}
