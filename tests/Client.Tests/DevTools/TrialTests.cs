using Vantor.Battle.Widgets;
using Vantor.DevTools.Trials;
using Vantor.Game.Building;
using Vantor.Render;
using Vantor.Tests.UI;

namespace Vantor.Tests.DevTools;

/// <summary>Tests the scenes in which developers try out single effects and controls.</summary>
public sealed class TrialTests
{
    [Fact]
    public void Distant_islands_show_fewer_details()
    {
        using var stage = new Stage();
        var details = new SceneObject("Island").AddComponent<TestAutoScaleLod>();
        details.lodHideObjsList = [.. Enumerable.Range(0, 3).Select(static _ => new HideSceneObjectList { objects = [new("Thing")] })];
        // Each level of distance hides another detail. An x stands for a visible detail.
        foreach (var (level, shown) in ((int, string)[])[(2, "  x"), (3, "   "), (1, " xx"), (0, "xxx")])
        {
            details.currentLodLevel = level;
            Assert.Equal(shown, string.Concat(details.lodHideObjsList.Select(static list => list.objects[0].ActiveSelf ? 'x' : ' ')));
        }
    }

    // TestRandom rounds a value to one of several steps, which are evenly spaced from 0 to 2.
    [Theory]
    [InlineData(3, 0.4, 0)]
    [InlineData(5, 0.1, 0)]
    [InlineData(3, 0.5, 0)]
    [InlineData(3, 0.6, 1)]
    [InlineData(3, 2, 2)]
    [InlineData(9, 0.3, 0.25)]
    public void Value_snaps_to_the_nearest_step(int steps, float value, float expected) =>
        Assert.Equal(expected.ToString(), test.TestRandom(steps, value).ToString()); // compares texts, so that a result of -0 fails the test

    [Fact]
    public void Health_bar_shrinks_gradually_and_flashes_after_a_hit()
    {
        using var stage = new Stage();
        var renderer = new SceneObject("Bar").AddComponent<MeshRenderer>();
        var component = renderer.AddComponent<test>();
        var bar = component.healthComponent = renderer.AddComponent<HealthBarComponent>();
        bar.FillAmount = 0.4f;
        component.Flare();
        stage.Pass(0.1);
        // _Fill is the new health at once, and _DeltaFill shrinks to it.
        Assert.Equal(0.4f, ValueOf("_Fill"));
        Assert.InRange(ValueOf("_DeltaFill"), 0.6f, 0.95f);
        Assert.InRange(ValueOf("_Flare"), 0.1f, 0.3f);
        stage.Pass(0.4);
        Assert.Equal((0.4f, 0), (ValueOf("_DeltaFill"), ValueOf("_Flare")));
        bar.FillAmount = 2;
        Assert.Equal((1, 1), (ValueOf("_Fill"), ValueOf("_DeltaFill")));
        bar.Scale = new Vector2(3, 2);
        Assert.Equal((3, 2), (ValueOf("_ScaleX"), ValueOf("_ScaleY")));

        float ValueOf(string value)
        {
            var values = new PropertyBlock();
            renderer.GetPropertyBlock(values);
            return values.GetFloat(value);
        }
    }

    [Fact]
    public void Chosen_look_applies_to_all_tiles_and_the_sky()
    {
        using var stage = new Stage();
        var trial = new SceneObject("Bench").AddComponent<GroundSkinArt>();
        (trial.SkinDD, trial.BuildingLV, trial.CompeSide) = (AddChoice(7), AddChoice(3), AddChoice(2));
        trial.FakeBGObj = new SceneObject("Sky");
        var sky = trial.FakeBGObj.AddComponent<MeshRenderer>();
        trial.BGMT = [new Material(Shader.Find("Unlit")!), new Material(Shader.Find("Unlit")!)];
        trial.GroundObjects = [AddTile(), AddTile()];
        stage.Pass(0.1);
        Assert.Equal("1 first, 1 first", ShownLooks());

        trial.SkinDD.Value = 1;
        trial.GroundsInstance();
        trial.BuildingLV.Value = 1;
        trial.CompeSide.Value = 1;
        trial.SetCamp();
        trial.ChangeBuildingLv(); // creates new buildings, which always belong to the first side
        stage.Pass(0.1);
        Assert.Equal("2 second, 2 second", ShownLooks());
        Assert.Same(trial.BGMT[1], sky.SharedMaterial);
        Assert.Equal(0, trial.CompeSide.Value); // the first side

        Dropdown AddChoice(int count)
        {
            var choice = new SceneObject("Choice", new RectTransform()).AddComponent<Dropdown>();
            choice.SetOptions(Enumerable.Range(1, count).Select(static number => $"{number}"));
            return choice;
        }

        // Adds a tile with two looks, "1" and "2", and a building with two levels, "first" and "second".
        GroundSkinArtList AddTile()
        {
            var tile = new SceneObject("Tile").AddComponent<GroundSkinArtList>();
            _ = new SceneObject("g", new Transform(), tile.Transform); // parent of the ground
            _ = new SceneObject("b", new Transform(), tile.Transform); // parent of the building
            (tile.GroundSkin1, tile.GroundSkin2, tile.BuildingLevels) = ([new("1")], [new("2")], [new("first"), new("second")]);
            return tile;
        }

        // Returns the look and the building's level of each tile.
        string ShownLooks() => string.Join(", ", trial.GroundObjects.Select(static tile =>
            string.Join(' ', tile.Owner.GetComponentsInChildren<Transform>().Select(static part => part.Owner.Name).Where(static name => name.EndsWith("(Clone)", StringComparison.Ordinal))).Replace("(Clone)", "")));
    }

    [Fact]
    public void Button_starts_the_next_animation()
    {
        using var stage = new Stage();
        var component = new SceneObject("Trial").AddComponent<NewStartTest>();
        var animator = component.AddComponent<Animator>();
        animator.Controller = AnimatorFile.Read("""{ "parameters": { "_next": "trigger" }, "states": { "First": { "to": [{ "state": "Second", "when": ["_next"] }] }, "Second": {} } }""");
        component.NewStartBtn();
        stage.Pass(0.1);
        Assert.Equal("Second", animator.State.Name);
    }
}
