using System.Collections;
using Utils.Algorithm.ConcaveHull.Example;
using Vantor.ABManager;
using Vantor.Battle.Widgets;
using Vantor.DevTools;
using Vantor.DevTools.Trials;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Render;
using Vantor.UI.CommonDialogBox;

namespace Vantor.Samples;

/// <summary>Small scenes that try out single features. They aren't about practice battles, which are also called trials.</summary>
internal static class TrialScenes
{
    public const string Hull = "hull";
    public const string Instancing = "instancing";
    public const string Glass = "glass";
    public const string Paths = "paths"; // moving objects, such as a boat that follows a curve
    public const string Fingers = "fingers"; // touches that move the camera

    /// <summary>An animator controller that turns an object around, or back again, at each trigger.</summary>
    private const string _turnController = """
        {
          "parameters": { "_next": "trigger" },
          "clips": {
            "There": { "tracks": [{ "set": "Transform.LocalEulerAngles.Y", "keys": [[0, 0], [1, 180]] }] },
            "Back": { "tracks": [{ "set": "Transform.LocalEulerAngles.Y", "keys": [[0, 180], [1, 0]] }] }
          },
          "states": {
            "There": { "clip": "There", "to": [{ "state": "Back", "when": ["_next"] }] },
            "Back": { "clip": "Back", "to": [{ "state": "There", "when": ["_next"] }] }
          }
        }
        """;

    /// <summary>Builds a scene with outlines around random points and around plots. The button creates new points.</summary>
    public static void BuildHull()
    {
        const int plotSize = 3;
        var island = new SampleIsland();
        island.Camera.Transform.Position = new Vector3(0, 55, -22);
        island.Camera.Transform.LookAt(default);
        var points = new SceneObject("Points").AddComponent<Init>(); // creates the points and their outline
        var clickCount = 0;
        IslandInterface.AddButton("Generate").Clicked.Add(() =>
        {
            points.seed = $"hull {++clickCount}";
            points.generateHull();
        });
        var border = new SceneObject("Plots").AddComponent<BorderController>();
        var look = new Material(Shader.Find("Unlit")!) { Color = Color.Parse("#F04F43") };
        foreach (var (x, z) in ((int, int)[])[(0, 0), (1, 0), (0, 1), (0, 2)])
        {
            var plot = new SceneObject("Plot").AddComponent<MeshRenderer>();
            plot.Mesh = Mesh.Quad;
            plot.SharedMaterial = look;
            plot.Transform.Position = new Vector3(21 + (x * plotSize), 0.1f, -4 + (z * plotSize));
            plot.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
            plot.Transform.LocalScale = new Vector3(plotSize);
            border.plots.Add(plot.Transform);
        }
    }

    /// <summary>Builds a scene that draws the same forest in different ways, one after another. The log shows each way with its frame rate.</summary>
    public static void BuildInstancing()
    {
        var island = new SampleIsland();
        island.Camera.Transform.Position = new Vector3(45, 60, -60);
        island.Camera.Transform.LookAt(new Vector3(45, 0, 45));
        var tree = island.Add("tree", x: 0, z: 0, yaw: 0, "#3E8E4A");
        foreach (var part in tree.GetComponentsInChildren<MeshRenderer>())
        {
            part.Material!.SetColor("_TeamColor", Color.Parse("#3E8E4A")); // copies of the tree keep colours that are set on the material, not those on the renderer
        }
        tree.SetActive(false);
        var comparison = new SceneObject("Ways").AddComponent<DrawingComparison>();
        (comparison.Tree, comparison.Bar) = (tree, AddHeroBar(island, new Vector3(45, 50, 20)));
    }

    /// <summary>Builds a scene with moving objects, and a second camera whose picture isn't shown.</summary>
    public static void BuildPaths()
    {
        var island = new SampleIsland();
        var boat = island.Add("boat", x: 0, z: 0, yaw: 0, "#F04F43");
        var curve = boat.AddComponent<Bezier>();
        curve.points = [.. ((Vector3[])[new(-22, 0, -6), new(-24, 6, 22), new(22, 6, 24), new(20, 0, -8)]).Select(AddPoint)];
        boat.AddComponent<TestBezierPath>().bezier = curve;
        var tween = new SceneObject("Tween").AddComponent<testTween>();
        tween.trans = island.Add("rock", x: 0, z: 0, yaw: 0, "#FFFFFF").Transform;
        var second = new SceneObject("Second").AddComponent<Camera>();
        second.CopyFrom(island.Camera);
        second.TargetTexture = new RenderTexture(320, 180);
        island.Camera.AddComponent<TestBackgroundCameraRender>().renderCamera = second;
        var flashingBar = ShootingRangeScene.AddBar(new Vector3(0, 14, -4), island.Camera).AddComponent<test>();
        flashingBar.healthComponent = flashingBar.AddComponent<HealthBarComponent>();
        var house = island.Add("house", x: 12, z: -12, yaw: 0, "#FFC93C").AddComponent<NewStartTest>(); // its NewStartBtn starts the animator's next clip
        house.AddComponent<Animator>().Controller = AnimatorFile.Read(_turnController);
        new SceneObject("Again").AddComponent<Repeater>().Call = () =>
        {
            house.NewStartBtn();
            flashingBar.Flare();
            flashingBar.healthComponent.FillAmount = flashingBar.healthComponent.FillAmount > 0 ? flashingBar.healthComponent.FillAmount - 0.25f : 1;
            tween.Tween();
        };

        static Transform AddPoint(Vector3 position)
        {
            var point = new SceneObject("Point").Transform;
            point.Position = position;
            return point;
        }
    }

    /// <summary>
    /// Builds a scene with two panes of frosted glass over the island. One shows a still picture of the screen, the other shows
    /// the moving world.
    /// </summary>
    public static void BuildGlass()
    {
        var island = new SampleIsland();
        island.Camera.AddComponent<MovableCamera>().Reach = 60;
        var canvas = new IslandInterface(island.Models).Title.Transform.Parent!;
        new SceneObject("Panes").AddComponent<Panes>().Canvas = canvas;
    }

    /// <summary>Builds a scene in which touches move the camera over the island. The scene shows how the camera interprets them.</summary>
    public static void BuildFingers()
    {
        var island = new SampleIsland();
        _ = new IslandInterface(island.Models);
        MainScene.BuildInterface();
        var mover = CameraController2.Create(new SceneObject("Fingers"), island.Camera);
        mover.InitParam(
            zoomSpeed: 50, moveSpeed: 10, zoomMin: 25, zoomMax: 90, boundaryMin: new Vector2(-18), boundaryMax: new Vector2(18),
            CameraType.Drag, isSmooth: true, isClamp: true);
        mover._isDebug = true; // shows how the camera interprets touches
    }

    /// <summary>Adds the health bar of a hero, large enough to be seen from far above the island.</summary>
    private static SceneObject AddHeroBar(SampleIsland island, Vector3 position)
    {
        const string model = "BarOwnHero";
        var barWithFrame = island.Models.Parse(model, File.ReadAllText(Path.Combine(Content.Folder, "effects", model + ".prefab"))).Create();
        var bar = barWithFrame.GetComponentInChildren<PowerBarRenderer>()!.Owner;
        bar.Transform.SetParent(null);
        SceneObject.Destroy(barWithFrame);
        (bar.Transform.Position, bar.Transform.Rotation, bar.Transform.LocalScale) = (position, island.Camera.Transform.Rotation, new Vector3(3));
        return bar;
    }

    /// <summary>Calls an action every two seconds.</summary>
    private sealed class Repeater : Component
    {
        private const float _seconds = 2;

        private float _secondsLeft;

        public Action Call = null!;

        protected override void Frame()
        {
            _secondsLeft -= Time.Delta;
            if (_secondsLeft <= 0)
            {
                _secondsLeft = _seconds;
                Call();
            }
        }
    }

    /// <summary>Adds the two panes of <see cref="BuildGlass"/>, and updates the pane that shows the moving world.</summary>
    private sealed class Panes : Component
    {
        private FrostedGlassPanel _livePane = null!;

        public Transform Canvas = null!;

        protected override void Started() => StartRoutine(Open());

        /// <summary>Opens the bundles (packed assets), which contain the material of the glass. Then adds the panes.</summary>
        private IEnumerator Open()
        {
            yield return AssetBundleLoader.GetInstance().InitAssetBundleLoader();
            yield return AddPane(-250).CaptureScreenshot();
            _livePane = AddPane(80);
        }

        protected override void Frame()
        {
            if (_livePane != null)
            {
                _livePane.RefreshBackground();
            }
        }

        private FrostedGlassPanel AddPane(float x)
        {
            var transform = new RectTransform { SizeDelta = new Vector2(300, 170), AnchoredPosition = new Vector2(x, 0) };
            var pane = new SceneObject("Pane", transform, Canvas);
            pane.Layer = Canvas.Owner.Layer;
            pane.AddComponent<RawImage>();
            return pane.AddComponent<FrostedGlassPanel>();
        }
    }

    /// <summary>Draws the same forest in one way after another, and then health bars. Logs the frame rate of each.</summary>
    private sealed class DrawingComparison : Component
    {
        private const float _secondsPerWay = 6;

        /// <summary>Number of ways to draw that <see cref="GPUInstancingTest"/> offers. The comparison begins with these.</summary>
        private const int _instantiateTypeCount = 4;

        /// <summary>The components with which the comparison continues. Each draws in another way.</summary>
        private static readonly string[] _componentNames = [nameof(TestParticleRender), nameof(Spawner), nameof(GPUInstancingSystemTest), nameof(ParticleSystemRender), nameof(NewHpGI_Test)];

        private float _secondsLeft;
        private int _nextWay;
        private int _frames;
        private SceneObject? _shown;

        public SceneObject Tree = null!;
        public SceneObject Bar = null!;

        /// <summary>Opens the bundles. One of them lists the shaders that the game's own instancing supports.</summary>
        protected override void Started() => StartRoutine(AssetBundleLoader.GetInstance().InitAssetBundleLoader());

        protected override void Frame()
        {
            _frames++;
            _secondsLeft -= Time.UnscaledDelta;
            if (_secondsLeft > 0)
            {
                return;
            }
            if (_shown != null)
            {
                Log.Info($"{_shown.Name}: {_frames / _secondsPerWay:F1} frames a second");
                Destroy(_shown);
            }
            _secondsLeft = _secondsPerWay;
            _frames = 0;
            Bar.SetActive(false);
            Tree.SetActive(false);
            _shown = Show(_nextWay);
            _nextWay = (_nextWay + 1) % (_instantiateTypeCount + _componentNames.Length);
        }

        private SceneObject Show(int way)
        {
            var name = way < _instantiateTypeCount ? ((GPUInstancingTest.EInstantiateType)way).ToString() : _componentNames[way - _instantiateTypeCount];
            var shown = new SceneObject(name);
            switch (name)
            {
                case nameof(TestParticleRender): // one part of the tree, as particles that move with their object
                    var part = Tree.GetComponentInChildren<MeshRenderer>(includeInactive: true)!;
                    var particles = shown.AddComponent<TestParticleRender>();
                    (particles._targetMesh, particles._targetMaterial) = (part.Mesh!, part.SharedMaterial!);
                    break;
                case nameof(Spawner): // one object for each tree, with a random rotation
                    var spawner = shown.AddComponent<Spawner>();
                    (spawner.template, spawner.Rows, spawner.Cols, spawner.Spacing) = (Tree, 20, 20, new Vector2(3, 3));
                    spawner.Transform.Position = new Vector3(45, 0, 45);
                    break;
                case nameof(GPUInstancingSystemTest): // the game's own instancing
                    Tree.SetActive(true); // copies of a hidden tree would be hidden, too
                    shown.AddComponent<GPUInstancingSystemTest>().source = Tree;
                    break;
                case nameof(ParticleSystemRender): // one part of the tree, as particles that don't move with their object
                    var forest = new SceneObject(name, new Transform(), shown.Transform);
                    forest.SetActive(false); // so that the component begins only when its source is set
                    forest.AddComponent<ParticleSystemRender>().source = Tree.GetComponentInChildren<MeshRenderer>(includeInactive: true)!.Owner;
                    forest.SetActive(true);
                    break;
                case nameof(NewHpGI_Test): // many health bars
                    shown.AddComponent<NewHpGI_Test>().template = Bar;
                    break;
                default: // one of the ways in GPUInstancingTest.EInstantiateType
                    var test = shown.AddComponent<GPUInstancingTest>();
                    (test.res, test.InstantiateType) = (Tree, (GPUInstancingTest.EInstantiateType)way);
                    break;
            }
            return shown;
        }
    }
}
