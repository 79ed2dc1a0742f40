using Vantor.Battle.Widgets;
using Vantor.DevTools.Trials;
using Vantor.Render;
using Vantor.Tests.UI;

namespace Vantor.Tests.DevTools;

public sealed class TrialTests
{
    [Fact]
    public void The_further_away_an_island_is_the_more_of_it_is_hidden()
    {
        using var stage = new Stage();
        var scales = new SceneObject("Island").AddComponent<TestAutoScaleLod>();
        scales.lodHideObjsList = [.. Enumerable.Range(0, 3).Select(static _ => new HideSceneObjectList { objects = [new("Thing")] })];
        foreach (var (level, shown) in ((int, string)[])[(2, "  x"), (3, "   "), (1, " xx"), (0, "xxx")])
        {
            scales.currentLodLevel = level;
            Assert.Equal(shown, string.Concat(scales.lodHideObjsList.Select(static list => list.objects[0].ActiveSelf ? 'x' : ' ')));
        }
    }

    [Theory]
    [InlineData(3, 0.4, 0)]
    [InlineData(3, 0.5, 0)]
    [InlineData(3, 0.6, 1)]
    [InlineData(3, 2, 2)]
    [InlineData(9, 0.3, 0.25)]
    public void A_value_snaps_to_the_nearest_step(int steps, float value, float expected) =>
        Assert.Equal(expected, Test.TestRandom(steps, value));

    [Fact]
    public void What_a_bar_has_lost_trails_away_and_a_hit_lets_it_flash()
    {
        using var stage = new Stage();
        var look = new SceneObject("Bar").AddComponent<MeshRenderer>();
        var trial = look.AddComponent<Test>();
        var bar = trial.healthComponent = look.AddComponent<HealthBarComponent>();
        bar.FillAmount = 0.4f;
        trial.Flare();
        stage.Pass(0.1);
        Assert.Equal(0.4f, Shown("_Fill"));
        Assert.InRange(Shown("_DeltaFill"), 0.6f, 0.95f);
        Assert.InRange(Shown("_Flare"), 0.1f, 0.3f);
        stage.Pass(0.4);
        Assert.Equal((0.4f, 0), (Shown("_DeltaFill"), Shown("_Flare")));
        bar.FillAmount = 2;
        Assert.Equal((1, 1), (Shown("_Fill"), Shown("_DeltaFill")));

        float Shown(string value)
        {
            var values = new PropertyBlock();
            look.GetPropertyBlock(values);
            return values.GetFloat(value);
        }
    }

    [Fact]
    public void A_button_sends_the_animator_on()
    {
        using var stage = new Stage();
        var trial = new SceneObject("Trial").AddComponent<NewStartTest>();
        var animator = trial.AddComponent<Animator>();
        animator.Controller = AnimatorFile.Read("""{ "parameters": { "_next": "trigger" }, "states": { "First": { "to": [{ "state": "Second", "when": ["_next"] }] }, "Second": {} } }""");
        trial.NewStartBtn();
        stage.Pass(0.1);
        Assert.True(animator.State.IsName("Second"));
    }
}
