namespace Vantor.Tests.UI;

/// <content>Tests of spare code.</content>
public sealed partial class EffectTests
{
    [Fact]
    public void Lasting_effect_can_be_switched_to_other_states()
    {
        using var stage = new Stage();
        var (player, button) = Prepare();
        Scene.Find("sparks")!.AddComponent<Animator>().Controller = AnimatorFile.Read("""{ "states": { "First": {}, "Open": {}, "Closed": {} } }""");
        var play = player.PlayUIEffect(button, _opening, AutoRelease: false);
        var shown = button.GetComponentInChildren<Animator>()!;
        // The effect has two states, Open and Closed. A higher number changes nothing.
        foreach (var (status, state) in ((int, string)[])[(0, "Open"), (1, "Closed"), (2, "Closed"), (0, "Open")])
        {
            player.PlayUIEffectStatus(play, status);
            stage.Pass(0.1);
            Assert.True(shown.State.Name == state, $"{status}");
        }
    }
}
