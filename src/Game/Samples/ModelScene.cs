using SkiaSharp;
using Vantor.Engine;
using Vantor.Render;

namespace Vantor.Samples;

/// <summary>Shows everything in content/effects (or content/buildings, content/heroes) side by side on a large floor.</summary>
internal sealed class ModelScene
{
    // The names of the scenes. Each is also the name of the folder that the scene shows.
    public const string Effects = "effects";
    public const string Buildings = "buildings";
    public const string Heroes = "heroes";

    private const int _modelsPerRow = 12;

    /// <summary>Distance between neighbouring models.</summary>
    private const float _distance = 9;

    /// <summary>X coordinate of the first column, which is beside the sample island.</summary>
    private const float _firstColumn = 70;

    /// <summary>Scale for effects on the heroes' cards, whose sizes are in pixels.</summary>
    private const float _cardScale = 0.02f;

    /// <summary>Scale for effects that the game enlarges when it shows them.</summary>
    private const float _enlargedScale = 5;

    private static readonly Mesh _floor = BuildFloor();

    private readonly SampleIsland _island = new();

    public ModelScene(string folder)
    {
        var camera = _island.Camera;
        camera.Far = 3000;
        camera.AllowHdr = true;
        camera.AddComponent<Bloom>();
        camera.AddComponent<MovableCamera>().Reach = 200;
        var files = Directory.GetFiles(Path.Combine(Content.Folder, folder), "*.prefab").OrderBy(IsGround).ThenBy(static file => file).ToArray();
        for (var i = 0; i < files.Length; i++)
        {
            Add(files[i], i % _modelsPerRow, i / _modelsPerRow);
        }
        camera.GetComponent<MovableCamera>()!.LookAt(new Vector3(98, 0, MathF.Min(24, (files.Length - 1) / _modelsPerRow * _distance / 2f)));
        if (folder == Effects)
        {
            AddTrail();
            AddShadows();
        }
    }

    /// <summary>Adds objects that cast shadows on each other, in the light of a separate lamp. Hard, soft and blurred shadows alternate.</summary>
    private void AddShadows()
    {
        var lamp = new SceneObject("lamp").AddComponent<Light>();
        lamp.Transform.Position = new Vector3(68, 12, 14);
        lamp.Transform.LookAt(new Vector3(61, 0, 18));
        lamp.AddComponent<ShadowSwitcher>();
        var blurred = lamp.AddComponent<SelfShadowForLightVSM>();
        // Must come before the other shadows are added: turning off one kind also turns off a shader keyword that both kinds need.
        (blurred.Enabled, blurred.blurShader) = (false, Shader.Find("Blur"));
        var shadows = lamp.AddComponent<SelfShadowForLight>();
        foreach (var kind in (SelfShadowBase[])[shadows, blurred])
        {
            (kind.shadowsDepthShader, kind.orthographicSize, kind.farClipPlane) = (Shader.Find("ShadowDepth"), 8, 40);
        }
        var material = new Material(Shader.Find("ShadowReceiver")!);
        var floor = new SceneObject("floor").AddComponent<MeshRenderer>();
        (floor.Mesh, floor.SharedMaterial, floor.CastsShadow, floor.Transform.Position) = (_floor, material, false, new Vector3(61, 0, 18));
        foreach (var (model, position) in new[] { ("house", new Vector3(60, 0, 17)), ("tree", new Vector3(62, 0, 20)), ("tower", new Vector3(63.5f, 0, 15.5f)) })
        {
            var copy = _island.Models.Find(model)!.Create();
            copy.Transform.Position = position;
            copy.Transform.LocalScale = new Vector3(0.8f);
            foreach (var renderer in copy.GetComponentsInChildren<MeshRenderer>())
            {
                (renderer.SharedMaterial, renderer.CastsShadow) = (material, false); // no shadow from the sun, only from the lamp
            }
        }
    }

    /// <summary>Whether a file is a piece of ground. These come last, because there are many of them and little to see.</summary>
    private static bool IsGround(string file) => Path.GetFileName(file) is var name && (name.StartsWith("Plot", StringComparison.Ordinal) || name.StartsWith("Foundation", StringComparison.Ordinal));

    private void Add(string file, int column, int row)
    {
        var position = new Vector3(_firstColumn + (column * _distance), 0, row * _distance);
        var name = Path.GetFileNameWithoutExtension(file);
        var floor = new SceneObject("floor").AddComponent<MeshRenderer>();
        (floor.Mesh, floor.SharedMaterial, floor.CastsShadow) = (_floor, ModelRecipe.DefaultMaterial, false);
        floor.Transform.Position = position - new Vector3(0, 0.35f, 0);
        var shade = new PropertyBlock();
        shade.SetColor("_Color", ((column + row) & 1) == 0 ? Color.White : new Color(0.86f, 0.88f, 0.9f));
        floor.SetPropertyBlock(shade);

        var model = _island.Models.Parse(name, File.ReadAllText(file));
        var breadth = MathF.Max(model.Bounds.Size.X, model.Bounds.Size.Z);
        var copy = model.Create();
        copy.Transform.Position = position;
        copy.Transform.LocalScale = new Vector3(name switch
        {
            _ when name.StartsWith("Card", StringComparison.Ordinal) => _cardScale,
            "Shield" or "RangeRing" or "BorderLine" => _enlargedScale,
            _ => MathF.Min(1, _distance * 0.75f / MathF.Max(breadth, 0.1f)),
        });
        copy.AddComponent<Repeater>();
        var line = copy.GetComponent<LineRenderer>();
        if (line != null)
        {
            line.SetPoints(position + new Vector3(-3, 0, -3), position + new Vector3(0, 0, 3), position + new Vector3(3, 0, -1));
        }

        var label = new SceneObject("label").AddComponent<WorldText>();
        (label.Text, label.FontSize, label.Look, label.SortingOrder) = (name, 60, new TextLook { Outline = new SKColor(0x1B, 0x23, 0x3D) }, 100);
        label.Transform.Position = position + new Vector3(-3.3f, 0.5f, -3.3f);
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

    /// <summary>Switches between hard, soft and blurred shadows every few seconds.</summary>
    private sealed class ShadowSwitcher : Component
    {
        private const float _seconds = 4;

        private float _secondsLeft = _seconds;

        protected override void Frame()
        {
            _secondsLeft -= Time.Delta;
            if (_secondsLeft > 0)
            {
                return;
            }
            _secondsLeft = _seconds;
            var (unblurred, blurred) = (GetComponent<SelfShadowForLight>()!, GetComponent<SelfShadowForLightVSM>()!);
            if (unblurred.Enabled && unblurred.ONPCF) // the shadows are soft
            {
                unblurred.Enabled = false;
                blurred.Enabled = true;
                return;
            }
            blurred.Enabled = false;
            unblurred.Enabled = true;
            unblurred.SwitchPCFType(); // from soft to hard or back
        }
    }

    /// <summary>Repeats an effect every few seconds. An animated model shows its animations one after the other.</summary>
    private sealed class Repeater : Component
    {
        private const float _pauseSeconds = 2.5f;

        private float _secondsLeft = _pauseSeconds;
        private int _shownCount;

        protected override void Frame()
        {
            _secondsLeft -= Time.Delta;
            if (_secondsLeft >= 0)
            {
                return;
            }
            _secondsLeft = _pauseSeconds;
            foreach (var particles in Owner.GetComponentsInChildren<ParticleSystem>().Where(static effect => !effect.Loops))
            {
                particles.Play();
            }
            foreach (var animator in Owner.GetComponentsInChildren<Animator>())
            {
                Show(animator, animator.Parameters.Where(static parameter => parameter.Kind == AnimatorParameterKind.Trigger).ToList());
            }
        }

        private void Show(Animator animator, List<AnimatorParameter> triggers)
        {
            if (triggers.Count > 0)
            {
                var next = _shownCount++ % (triggers.Count + 1);
                if (next < triggers.Count)
                {
                    animator.SetTrigger(triggers[next].Name);
                    return;
                }
            }
            // After the last animation, or if there is none: returns to the first state.
            animator.Enabled = false;
            animator.Enabled = true;
        }
    }
}
