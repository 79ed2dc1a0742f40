using Vantor.ABManager;
using Vantor.Data.UI;
using Vantor.UI.Base;
using Vantor.UI.UIEffect;

namespace Vantor.Tests.UI;

/// <summary>
/// Tests effects in the interface, such as sparks at a button. An effect consists of steps, and each step creates a copy of a model, as a child of the
/// button.
/// </summary>
public sealed partial class EffectTests : IDisposable
{
    /// <summary>The id of the effect that a test defines.</summary>
    private const int _effect = 10;

    /// <summary>The highest sorting order that an effect at the button can have: 19 more than the order of the button's layer, 200.</summary>
    private const int _highestOrder = 219;

    // Ids of the models.
    private const int _sparksId = 1;
    private const int _flightId = 2;

    private readonly Stage _stage = new();
    private readonly SceneObject _button;

    /// <summary>A model: particles that are gone after half a second.</summary>
    private readonly SceneObject _sparks = new("sparks");

    /// <summary>A model that flies to another control.</summary>
    private readonly SceneObject _flight = new ModelReader(static _ => null).Parse("", "<Model><Add component='EffectPath' /></Model>").Build();

    private int _endedCount;

    public EffectTests()
    {
        var particles = _sparks.AddComponent<ParticleSystem>();
        (particles.Loops, particles.Duration, particles.Lifetime, particles.SortingOrder) = (false, 0.2f, 0.3f, 30);
        UIEffectResMgr.GetInstance().SetUIEffectRes(new()
        {
            UIEffectAssetList = new() { [_sparksId] = new AssetInfo("a", "1") { AssetObject = _sparks }, [_flightId] = new AssetInfo("a", "2") { AssetObject = _flight } },
        });
        var layer = Stage.Panels.GetLayer(UILayer.Panel);
        layer.Owner.SetActive(true);
        _button = new SceneObject("button", new RectTransform { Pivot = Vector2.Zero, SizeDelta = new(200, 100) }, layer);
    }

    private static UIEffectPlayer Player => UIEffectPlayer.GetInstance();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Effect_plays_its_steps_and_disappears_after_the_last()
    {
        DefineEffect(CreateSparksStep(), CreateSparksStep(afterSeconds: 0.25f));

        Play();
        Assert.Equal(1, _button.Transform.ChildCount);
        _stage.Pass(0.3);
        Assert.Equal(2, _button.Transform.ChildCount);
        Assert.Equal(0, _endedCount);
        _stage.Pass(2);
        Assert.Equal(0, _button.Transform.ChildCount);
        Assert.Equal(1, _endedCount);
    }

    [Fact]
    public void Stopping_an_ended_effect_changes_nothing()
    {
        DefineEffect(CreateSparksStep());
        var play = Play();
        _stage.Pass(2);
        Player.Stop(play);
        Assert.Equal(1, _endedCount);
    }

    [Fact]
    public void Unknown_effect_is_not_played() => Assert.Equal(-1, Player.PlayUIEffect(_button, 4711));

    [Fact]
    public void Effect_is_in_the_middle_of_its_button_and_above_it()
    {
        DefineEffect(CreateSparksStep());
        Play();
        var sparks = _button.Transform.Child(0);
        Assert.Equal(new Vector3(100, 50, -1), sparks.LocalPosition); // the button is 200 wide and 100 high, and its origin is a corner
        Assert.Equal(_highestOrder, sparks.Owner.GetComponent<Renderer>()!.SortingOrder); // the sparks' own order, 30, is too high
    }

    [Fact]
    public void Pictures_of_an_effect_lie_above_its_particles()
    {
        var effect = new SceneObject("effect");
        var particles = effect.AddComponent<ParticleSystem>();
        var picture = new SceneObject("picture", new Transform(), effect.Transform).AddComponent<SpriteRenderer>();
        particles.SortingOrder = picture.SortingOrder = 5;

        Player.ResetEffectTransform(effect, _button); // despite its name, sets the sorting orders

        Assert.Equal((205, _highestOrder), (particles.SortingOrder, picture.SortingOrder));
    }

    /// <summary>The state "Open" has no animation. Such a state is finished after one second, even if the animator stays in it for longer.</summary>
    [Fact]
    public void Effect_ends_when_the_state_of_its_animator_is_finished()
    {
        AddAnimator("""{ "Initial": {}, "Open": { "to": [{ "state": "Closed", "after": 4 }] }, "Closed": {} }""");
        DefineEffect(CreateSparksStep(states: "Open,Closed"));
        Play();
        _stage.Pass(3);
        Assert.Equal(1, _endedCount);
        _stage.Pass(2);
        Assert.Equal(1, _endedCount); // leaving the state doesn't report the end again
        Assert.Equal(0, _button.Transform.ChildCount);
    }

    /// <summary>With a GeneralEffectStateMachineBehaviour in a state, the effect lasts until the animator leaves this state, here after four seconds.</summary>
    [Fact]
    public void Effect_with_a_behaviour_ends_when_the_animator_leaves_the_state()
    {
        AddAnimator("""{ "Initial": {}, "Open": { "to": [{ "state": "Closed", "after": 4 }], "behaviours": [{ "type": "GeneralEffectStateMachineBehaviour" }] }, "Closed": {} }""");
        DefineEffect(CreateSparksStep(states: "Open,Closed"));
        Play();
        _stage.Pass(3);
        Assert.Equal(0, _endedCount);
        _stage.Pass(2);
        Assert.Equal(1, _endedCount);
        Assert.Equal(0, _button.Transform.ChildCount);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Flight_ends_on_its_target(bool hasParticles)
    {
        const int flyingModel = 2; // the type of the step
        if (hasParticles)
        {
            _flight.AddComponent<ParticleSystem>();
        }
        var target = new SceneObject("target", new RectTransform(), _button.Transform);
        target.Transform.LocalPosition = new Vector3(-30, 400, 0);
        DefineEffect(new UIEffectInfo { Type = flyingModel, EffectId = _flightId });

        Player.PlayUIEffect(_button, _effect, target, AutoRelease: false); // the effect stays at the target, so that the test finds it
        _stage.Pass(1);

        var (effect, end) = (_button.GetComponentInChildren<EffectPath>()!.Transform.Position, target.Transform.Position);
        Assert.Equal(0, Vector2.Distance(new(effect.X, effect.Y), new(end.X, end.Y)), 0.01);
    }

    [Fact]
    public void Endless_effect_in_a_list_is_clipped_by_it()
    {
        var list = new SceneObject("list", new RectTransform(), _button.Transform.Parent).AddComponent<RectMask>();
        _button.Transform.SetParent(list.Transform);
        _sparks.GetComponent<ParticleSystem>()!.Loops = true;
        DefineEffect(CreateSparksStep());

        Play();

        Assert.Same(list.Transform, _button.GetComponentInChildren<ParticleSystem>()!.VisibleArea);
    }

    [Fact]
    public void Effect_on_a_destroyed_button_never_reports_its_end()
    {
        DefineEffect(CreateSparksStep());
        Play();
        EngineObject.Destroy(_button);
        _stage.Pass(3);
        Assert.Equal(0, _endedCount);
    }

    private static void DefineEffect(params List<UIEffectInfo> steps) => Player.SetUIEffectDic(new() { _Dic = new() { [_effect] = new() { _List = steps } } });

    /// <summary>Returns a step that shows the sparks.</summary>
    /// <param name="afterSeconds">Seconds from the start of the effect to this step.</param>
    /// <param name="states">States of the sparks' animator, separated by commas. The first one is played at once, the others when code asks for them.</param>
    private static UIEffectInfo CreateSparksStep(float afterSeconds = 0, string states = "")
    {
        const int particlesOrAnimator = 1; // the type of the step
        return new() { Time = afterSeconds, Type = particlesOrAnimator, EffectId = _sparksId, Params = states };
    }

    /// <summary>Plays the effect at the button, and counts its end. Returns the number by which it can be stopped.</summary>
    private int Play() => Player.PlayUIEffect(_button, _effect, Callback: _ => _endedCount++);

    /// <summary>Gives the sparks an animator.</summary>
    /// <param name="states">The animator's states as JSON. It starts in the first one.</param>
    private void AddAnimator(string states) => _sparks.AddComponent<Animator>().Controller = AnimatorFile.Read($$"""{ "states": {{states}} }""");
}
