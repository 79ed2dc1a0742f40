using System.Collections;

namespace Vantor.Engine.Tests;

public class SceneObjectTests
{
    private readonly Headless _platform = new();

    public SceneObjectTests() => Loop.Start(_platform);

    [Fact]
    public void Component_hooks_run_in_order()
    {
        var thing = new SceneObject("thing");
        thing.SetActive(false);
        var recorder = thing.AddComponent<Recorder>();
        Assert.Equal(["Created"], recorder.Entries);

        thing.SetActive(true);
        RunFrame(0.02);
        recorder.Enabled = false;
        RunFrame(0.02);
        EngineObject.Destroy(thing);
        Assert.True(thing != null);
        RunFrame(0.02);

        Assert.True(thing == null && recorder == null);
        // The routine with "step" continues although its component is disabled.
        Assert.Equal("Created Activated Started FixedStep Frame LateFrame Deactivated step Destroyed", string.Join(' ', recorder!.Entries));
    }

    [Fact]
    public void Routines_end_with_their_component_or_when_its_object_is_switched_off()
    {
        var thing = new SceneObject("thing");
        var recorder = thing.AddComponent<Recorder>();
        var other = new SceneObject("other").AddComponent<Recorder>();
        RunFrame(0.02);
        recorder.StartRoutine(Later());
        other.StartRoutine(Later());

        EngineObject.Destroy(recorder);
        other.Owner.SetActive(false);
        RunFrame(0.02);
        RunFrame(0.02);

        Assert.True(thing != null);
        Assert.DoesNotContain("later", recorder.Entries);

        IEnumerator Later()
        {
            yield return Wait.Seconds(0.03f);
            recorder.Entries.Add("later");
        }
    }

    [Fact]
    public void Copy_keeps_values_and_refers_to_its_own_children()
    {
        var template = new SceneObject("cell");
        var child = new SceneObject("icon", new RectTransform { SizeDelta = new(30, 20) }, template.Transform);
        var recorder = template.AddComponent<Recorder>();
        recorder.Child = child;
        recorder.Title = "mine";

        var copy = SceneObject.Instantiate(template);

        Assert.Equal("cell(Clone)", copy.Name);
        var copied = copy.GetComponent<Recorder>()!;
        Assert.Equal("mine", copied.Title);
        Assert.Same(copy.Transform.Find("icon")!.Owner, copied.Child);
        Assert.Equal(new Vector2(30, 20), ((RectTransform)copied.Child!.Transform).Size);
        Assert.NotSame(child, copied.Child);
    }

    [Fact]
    public void Object_keeps_its_world_position_under_a_new_parent()
    {
        var parent = new SceneObject("parent");
        parent.Transform.Position = new(3, 4, 5);
        parent.Transform.EulerAngles = new(20, 130, 40);
        parent.Transform.LocalScale = new(2, 2, 2);
        var child = new SceneObject("child");
        child.Transform.Position = new(-1, 7, 2);
        child.Transform.EulerAngles = new(10, 50, 300);

        child.Transform.SetParent(parent.Transform);

        Assert.True((child.Transform.Position - new Vector3(-1, 7, 2)).Length() < 1e-4f);
        Assert.True((child.Transform.EulerAngles - new Vector3(10, 50, 300)).Length() < 1e-2f);
        parent.Transform.Position += Vector3.UnitX;
        Assert.True((child.Transform.Position - new Vector3(0, 7, 2)).Length() < 1e-4f);
    }

    [Fact]
    public void Forward_and_right_follow_the_euler_angles()
    {
        var camera = new SceneObject("camera").Transform;
        camera.EulerAngles = new(45, 45, 0);

        Assert.True((camera.Forward - new Vector3(0.5f, -0.7071f, 0.5f)).Length() < 1e-3f);
        Assert.True((camera.Right - new Vector3(0.7071f, 0, -0.7071f)).Length() < 1e-3f);
    }

    [Fact]
    public void Objects_created_during_shutdown_are_destroyed_too()
    {
        var last = new SceneObject("last").AddComponent<CreatorOnDestroy>();
        Loop.Start(_platform); // ends the earlier run first
        Assert.True(last.CreatedObject == null);
    }

    [Fact]
    public void Hooks_may_move_and_destroy_objects()
    {
        var root = new SceneObject("root");
        root.SetActive(false);
        var (first, second, third) = (Add("first"), Add("second"), Add("third"));
        var remaining = second.AddComponent<CallbackComponent>(); // another component of the second object
        first.WhenActivated = first.Transform.SetAsLastSibling;
        second.WhenActivated = () => EngineObject.DestroyNow(second);

        root.SetActive(true);
        Assert.True(first.IsActive && second == null && remaining.IsActive && third.IsActive);

        var destroyedCount = 0;
        first.WhenDestroyed = () =>
        {
            destroyedCount++;
            EngineObject.DestroyNow(remaining.Owner);
            EngineObject.DestroyNow(root);
        };
        EngineObject.DestroyNow(root);
        Assert.True(root == null && first == null && remaining == null && third == null);
        Assert.Equal(1, destroyedCount);

        CallbackComponent Add(string name) => new SceneObject(name, new Transform(), root.Transform).AddComponent<CallbackComponent>();
    }

    [Fact]
    public void Component_disabled_in_its_start_gets_no_frame()
    {
        var hasStarted = false;
        var hasRun = false;
        MainThread.Post(() => // creates the component during the frame
        {
            var component = new SceneObject("thing").AddComponent<CallbackComponent>();
            component.WhenStarted = () => (hasStarted, component.Enabled) = (true, false);
            component.WhenRun = () => hasRun = true;
        });
        RunFrame(0.02);
        Assert.True(hasStarted && !hasRun);
    }

    [Fact]
    public void Rotation_stays_valid_over_many_turns()
    {
        var wheel = new SceneObject("wheel").Transform;
        for (var frame = 0; frame < 500_000; frame++)
        {
            wheel.Rotate(new(0, 1.5f, 0.3f));
        }
        Assert.Equal(1, wheel.LocalRotation.Length(), 0.0001f);
    }

    [Fact]
    public void Object_keeps_its_direction_if_it_cannot_turn_towards_a_point()
    {
        var wheel = new SceneObject("wheel").Transform;
        wheel.EulerAngles = new(0, 90, 0);
        // The wheel can't turn towards its own position or, while upright, towards a point above it.
        wheel.LookAt(wheel.Position);
        wheel.TweenLookAt(wheel.Position + Vector3.UnitY, 0.01f, isUpright: true);
        RunFrame(0.02);
        Assert.Equal(90, wheel.EulerAngles.Y, 0.01f);
    }

    /// <summary>Runs a frame that is a little longer than <paramref name="seconds"/>, so that rounding doesn't delay a fixed step.</summary>
    private void RunFrame(double seconds) => _platform.RunFrame(seconds + 1e-6);

    public sealed class Recorder : Component
    {
        public readonly List<string> Entries = [];
        public SceneObject? Child;
        public string Title = "";

        protected override void Created() => Entries.Add("Created");

        protected override void Activated() => Entries.Add("Activated");

        protected override void Started()
        {
            Entries.Add("Started");
            StartRoutine(Steps());
        }

        protected override void FixedStep() => Entries.Add("FixedStep");

        protected override void Frame() => Entries.Add("Frame");

        protected override void LateFrame() => Entries.Add("LateFrame");

        protected override void Deactivated() => Entries.Add("Deactivated");

        protected override void Destroyed() => Entries.Add("Destroyed");

        private IEnumerator Steps()
        {
            yield return null;
            Entries.Add("step");
        }
    }

    private sealed class CallbackComponent : Component
    {
        public Action? WhenActivated;
        public Action? WhenStarted;
        public Action? WhenRun;
        public Action? WhenDestroyed;

        protected override void Activated() => WhenActivated?.Invoke();

        protected override void Started() => WhenStarted?.Invoke();

        protected override void Frame() => WhenRun?.Invoke();

        protected override void Destroyed() => WhenDestroyed?.Invoke();
    }

    private sealed class CreatorOnDestroy : Component
    {
        public Recorder? CreatedObject;

        protected override void Destroyed() => CreatedObject = new SceneObject("created at the end").AddComponent<Recorder>();
    }
}
