namespace Vantor.Tests.UI;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class EffectTests
{
    [Fact]
    public void Lasting_effect_can_be_switched_to_other_states()
    {
        AddAnimator("""{ "Initial": {}, "Open": {}, "Closed": {} }""");
        DefineEffect(CreateSparksStep(states: "Open,Closed"));
        var play = Player.PlayUIEffect(_button, _effect, AutoRelease: false);
        var animator = _button.GetComponentInChildren<Animator>()!;
        // 0 stands for the state Open and 1 for Closed. Higher numbers change nothing.
        foreach (var (status, state) in ((int, string)[])[(0, "Open"), (1, "Closed"), (2, "Closed"), (0, "Open")])
        {
            Player.PlayUIEffectStatus(play, status);
            _stage.Pass(0.1);
            Assert.True(animator.State.Name == state, $"{status}");
        }
    }
}
