using Vantor.ABManager;
using Vantor.UI.Base;
using Vantor.UI.UIEffect;

namespace Vantor.Tests.UI;

/// <summary>Tests effects in the interface, such as sparks at a button.</summary>
public sealed partial class EffectTests
{
    // Ids of the effects that Prepare creates.
    private const int _sparks = 10; // particles, and more of them a quarter of a second later
    private const int _flight = 20; // flies to another control
    private const int _opening = 30; // for tests with an animator: begins in its state "Open", and can be switched to "Closed"

    /// <summary>The highest sorting order of an effect at the button. The button's layer has the order 200, and effects may use 19 orders above it.</summary>
    private const int _highestOrder = 219;

    [Fact]
    public void Effect_plays_its_steps_and_disappears_after_the_last()
    {
        using var stage = new Stage();
        var (player, button) = Prepare();
        var ended = 0;

        var play = player.PlayUIEffect(button, _sparks, Callback: _ => ended++);

        Assert.Equal(1, button.Transform.ChildCount);
        var effect = button.Transform.Child(0);
        // The effect is centred on the button, regardless of the pivot, and is drawn above it but below the next layer.
        Assert.Equal((new Vector3(100, 50, -1), _highestOrder), (effect.LocalPosition, effect.Owner.GetComponent<Renderer>()!.SortingOrder));
        stage.Pass(0.3);
        Assert.Equal(2, button.Transform.ChildCount);
        stage.Pass(2);
        Assert.Equal((0, 1), (button.Transform.ChildCount, ended));
        player.Stop(play);
        Assert.Equal(-1, player.PlayUIEffect(button, 4711)); // there is no effect with this id
    }

    [Fact]
    public void Pictures_of_an_effect_lie_above_its_particles()
    {
        using var stage = new Stage();
        var (player, button) = Prepare();
        var effect = new SceneObject("effect");
        var particles = effect.AddComponent<ParticleSystem>();
        var picture = new SceneObject("picture", new Transform(), effect.Transform).AddComponent<SpriteRenderer>();
        particles.SortingOrder = picture.SortingOrder = 5;

        player.ResetEffectTransform(effect, button);

        Assert.Equal((205, _highestOrder), (particles.SortingOrder, picture.SortingOrder));
    }

    /// <summary>The state "Open" has no animation, so it is finished after one second. But the animator leaves it only after four.</summary>
    /// <param name="behaviours">The state's behaviours. With the one for effects, the effect ends only when the state is left.</param>
    /// <param name="afterThree">How many effects have ended after three seconds.</param>
    [Theory]
    [InlineData("", 1)]
    [InlineData(""", "behaviours": [{ "type": "GeneralEffectStateMachineBehaviour" }]""", 0)]
    public void Effect_ends_when_its_state_is_finished_or_left(string behaviours, int afterThree)
    {
        using var stage = new Stage();
        var (player, button) = Prepare();
        Scene.Find("sparks")!.AddComponent<Animator>().Controller =
            AnimatorFile.Read($$"""{ "states": { "First": {}, "Open": { "to": [{ "state": "Closed", "after": 4 }]{{behaviours}} }, "Closed": {} } }""");
        var ended = 0;
        player.PlayUIEffect(button, _opening, Callback: _ => ended++);
        stage.Pass(3);
        Assert.Equal(afterThree, ended);
        stage.Pass(2);
        Assert.Equal((1, 0), (ended, button.Transform.ChildCount));
    }

    [Fact]
    public void Flight_ends_on_its_target()
    {
        using var stage = new Stage();
        var (player, button) = Prepare();
        var target = new SceneObject("target", new RectTransform(), button.Transform);
        target.Transform.LocalPosition = new Vector3(-30, 400, 0);

        player.PlayUIEffect(button, _flight, target, AutoRelease: false);
        stage.Pass(1);

        var container = button.Transform.Child(1); // the first child of the button is the target
        var (effect, end) = (container.Child(0).Position, target.Transform.Position);
        Assert.Equal(0, Vector2.Distance(new(effect.X, effect.Y), new(end.X, end.Y)), 0.01);
    }

    [Fact]
    public void Effect_in_a_list_is_clipped_by_it()
    {
        using var stage = new Stage();
        var (player, button) = Prepare();
        var list = new SceneObject("list", new RectTransform(), button.Transform.Parent).AddComponent<RectMask>();
        button.Transform.SetParent(list.Transform);

        Scene.Find("sparks")!.GetComponent<ParticleSystem>()!.Loops = true;
        player.PlayUIEffect(button, _sparks);

        Assert.Same(list.Transform, button.GetComponentInChildren<ParticleSystem>()!.Inside);
    }

    [Fact]
    public void Effect_on_a_destroyed_control_is_dropped()
    {
        using var stage = new Stage();
        var (player, button) = Prepare();
        var ended = 0;
        player.PlayUIEffect(button, _sparks, Callback: _ => ended++);

        EngineObject.Destroy(button);
        stage.Pass(3);

        Assert.Equal(0, ended);
    }

    /// <summary>Creates the effects, and a button on which they can be played. The sparks are an object of the scene, which tests can change.</summary>
    private static (UIEffectPlayer Player, SceneObject Button) Prepare()
    {
        var sparks = new SceneObject("sparks");
        var particles = sparks.AddComponent<ParticleSystem>();
        (particles.Loops, particles.Duration, particles.Lifetime, particles.SortingOrder) = (false, 0.2f, 0.3f, 30);
        var flight = new SceneObject("flight");
        flight.AddComponent<EffectPath>();
        const int sparksAsset = 1;
        const int flightAsset = 2;
        const int animation = 1; // types of steps
        const int movement = 2;
        UIEffectResMgr.GetInstance().SetUIEffectRes(new()
        {
            UIEffectAssetList = new() { [sparksAsset] = new AssetInfo("a", "1") { AssetObject = sparks }, [flightAsset] = new AssetInfo("a", "2") { AssetObject = flight } },
        });
        var player = UIEffectPlayer.GetInstance();
        player.SetUIEffectDic(new()
        {
            _Dic = new()
            {
                [_sparks] = new() { _List = [new() { Type = animation, EffectId = sparksAsset }, new() { Time = 0.25f, Type = animation, EffectId = sparksAsset }] },
                [_flight] = new() { _List = [new() { Type = movement, EffectId = flightAsset }] },
                [_opening] = new() { _List = [new() { Type = animation, EffectId = sparksAsset, Params = "Open,Closed" }] },
            },
        });
        var layer = Stage.Panels.GetLayer(UILayer.Panel);
        layer.Owner.SetActive(true);
        var transform = new RectTransform { Pivot = Vector2.Zero, SizeDelta = new(200, 100) };
        return (player, new SceneObject("button", transform, layer));
    }
}
