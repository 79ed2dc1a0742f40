using SkiaSharp;
using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>Every effect, mark and ground of content/effects side by side, played again and again, on a floor to move over.</summary>
internal sealed class EffectTour
{
    public const string Scene = "effects";

    private const int _row = 12;
    private const float _distance = 9;

    /// <summary>Made for other sizes: the interface's points, or islands on the world map.</summary>
    private const float _card = 0.02f;
    private const float _world = 5;

    private static readonly Mesh _floor = BuildFloor();

    private readonly Island _stage = new();

    public EffectTour()
    {
        var camera = _stage.Camera;
        camera.Far = 3000;
        camera.AllowHdr = true;
        camera.AddComponent<Bloom>();
        camera.AddComponent<TourCamera>().Reach = 200;
        camera.GetComponent<TourCamera>()!.LookAt(new Vector3(100, 0, 40));
        var files = Directory.GetFiles(Path.Combine(Content.Folder, "effects"), "*.prefab").Order().ToArray();
        for (var i = 0; i < files.Length; i++)
        {
            Add(files[i], new Vector3(70 + (i % _row * _distance), 0, i / _row * _distance));
        }
        AddTrail();
    }

    private void Add(string file, Vector3 place)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        var floor = new SceneObject("floor").AddComponent<MeshRenderer>();
        (floor.Mesh, floor.SharedMaterial, floor.CastsShadow) = (_floor, ModelRecipe.Lit, false);
        floor.Transform.Position = place - new Vector3(0, 0.35f, 0);

        var model = _stage.Models.Parse(name, File.ReadAllText(file));
        var breadth = MathF.Max(model.Bounds.Size.X, model.Bounds.Size.Z);
        var effect = model.Create();
        effect.Transform.Position = place;
        effect.Transform.LocalScale = new Vector3(name.StartsWith("Card", StringComparison.Ordinal) ? _card
            : name is "Shield" or "OwnIsland" or "RangeRing" or "BorderLine" ? _world
            : MathF.Min(1, _distance * 0.75f / MathF.Max(breadth, 0.1f)));
        effect.AddComponent<Again>();

        var label = new SceneObject("label").AddComponent<WorldText>();
        (label.Text, label.FontSize, label.Look, label.SortingOrder) = (name, 60, new TextLook { Outline = new SKColor(0x1B, 0x23, 0x3D) }, 100);
        label.Transform.Position = place + new Vector3(-3.3f, 0.5f, -3.3f);
        label.Transform.Rotation = Camera.Main!.Transform.Rotation;
    }

    private static void AddTrail()
    {
        var comet = new SceneObject("Comet").AddComponent<TrailRenderer>();
        (comet.Duration, comet.StartWidth, comet.StartColor, comet.EndColor) = (0.7f, 0.5f, Color.Parse("#FF954A"), Color.Parse("#FF954A00"));
        comet.Transform.TweenPath([new(95, 4, 30), new(110, 7, 34), new(115, 3, 46), new(92, 6, 44), new(95, 4, 30)], 4).SetEase(Ease.Linear).SetLoops(-1);
    }

    private static Mesh BuildFloor()
    {
        var floor = new MeshBuilder();
        floor.Box(new Vector3(8.6f, 0.02f, 8.6f), Color.Parse("#8FC461"));
        return floor.Build("floor");
    }

    /// <summary>Begins an effect anew when it is over.</summary>
    private sealed class Again : Component
    {
        private const float _pause = 2.5f;

        private float _left = _pause;

        protected override void Frame()
        {
            _left -= Time.Delta;
            if (_left < 0)
            {
                _left = _pause;
                foreach (var particles in Owner.GetComponentsInChildren<ParticleSystem>().Where(static one => !one.Loops))
                {
                    particles.Play();
                }
            }
        }
    }
}
