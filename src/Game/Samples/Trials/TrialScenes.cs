using Utils.Algorithm.ConcaveHull.Example;
using Vantor.Battle.Widgets;
using Vantor.DevTools;
using Vantor.DevTools.Trials;
using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>Small scenes that try out single features.</summary>
internal static class TrialScenes
{
    public const string Hull = "hull";
    public const string Instancing = "instancing";
    public const string Paths = "paths";

    /// <summary>Outlines around scattered points, and around plots.</summary>
    public static void BuildHull()
    {
        const int side = 3;
        var island = new Island();
        island.Camera.Transform.Position = new Vector3(0, 55, -22);
        island.Camera.Transform.LookAt(default);
        new SceneObject("Points").AddComponent<Init>();
        var border = new SceneObject("Plots").AddComponent<BorderController>();
        var look = new Material(Shader.Find("Unlit")!) { Color = Color.Parse("#F04F43") };
        foreach (var (x, z) in ((int, int)[])[(0, 0), (1, 0), (0, 1), (0, 2)])
        {
            var plot = new SceneObject("Plot").AddComponent<MeshRenderer>();
            plot.Mesh = Mesh.Quad;
            plot.SharedMaterial = look;
            plot.Transform.Position = new Vector3(21 + (x * side), 0.1f, -4 + (z * side));
            plot.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
            plot.Transform.LocalScale = new Vector3(side);
            border.plots.Add(plot.Transform);
        }
    }

    /// <summary>The same wood drawn in different ways, one after another. The log says which, and the frame rate.</summary>
    public static void BuildInstancing()
    {
        var island = new Island();
        island.Camera.Transform.Position = new Vector3(45, 60, -60);
        island.Camera.Transform.LookAt(new Vector3(45, 0, 45));
        var tree = island.Add("tree", 0, 0, 0, "#3E8E4A");
        tree.SetActive(false);
        new SceneObject("Ways").AddComponent<WaysOfDrawing>().Template = tree;
    }

    /// <summary>A boat on a curve and a rock on a tween, each once at the start, and a second camera's picture.</summary>
    public static void BuildPaths()
    {
        var island = new Island();
        var boat = island.Add("boat", 0, 0, 0, "#F04F43");
        var curve = boat.AddComponent<Bezier>();
        curve.points = [.. ((Vector3[])[new(-22, 0, -6), new(-24, 6, 22), new(22, 6, 24), new(20, 0, -8)]).Select(AddPoint)];
        boat.AddComponent<TestBezierPath>().bezier = curve;
        var tween = new SceneObject("Tween").AddComponent<testTween>();
        tween.trans = island.Add("rock", 0, 0, 0, "#FFFFFF").Transform;
        tween.Tween();
        var second = new SceneObject("Second").AddComponent<Camera>();
        second.CopyFrom(island.Camera);
        second.TargetTexture = new RenderTexture(320, 180);
        island.Camera.AddComponent<TestBackgroundCameraRender>().renderCamera = second;

        static Transform AddPoint(Vector3 place)
        {
            var point = new SceneObject("Point").Transform;
            point.Position = place;
            return point;
        }
    }

    private sealed class WaysOfDrawing : Component
    {
        private const float _seconds = 6;

        private float _left;
        private int _way = -1;
        private int _frames;
        private SceneObject? _shown;

        public SceneObject Template = null!;

        protected override void Frame()
        {
            _frames++;
            _left -= Time.UnscaledDelta;
            if (_left > 0)
            {
                return;
            }
            if (_shown != null)
            {
                Log.Info($"{_shown.Name}: {_frames / _seconds:F1} frames a second");
                Destroy(_shown);
            }
            _left = _seconds;
            _frames = 0;
            _way = (_way + 1) % 6;
            _shown = new SceneObject(_way < 4 ? ((GPUInstancingTest.EInstantiateType)_way).ToString() : _way == 4 ? nameof(TestParticleRender) : nameof(Spawner));
            if (_way < 4)
            {
                var test = _shown.AddComponent<GPUInstancingTest>();
                test.res = Template;
                test.InstantiateType = (GPUInstancingTest.EInstantiateType)_way;
            }
            else if (_way == 4)
            {
                var shape = Template.GetComponentInChildren<MeshRenderer>(includeInactive: true)!;
                var test = _shown.AddComponent<TestParticleRender>();
                (test._targetMesh, test._targetMaterial) = (shape.Mesh!, shape.SharedMaterial!);
            }
            else
            {
                var test = _shown.AddComponent<Spawner>();
                (test.template, test.Rows, test.Cols, test.Spacing) = (Template, 20, 20, new Vector2(3, 3));
                test.Transform.Position = new Vector3(45, 0, 45);
            }
        }
    }
}
