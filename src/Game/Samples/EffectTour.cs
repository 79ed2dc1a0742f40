using SkiaSharp;
using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>All that the engine draws besides models, side by side: whoever changes a shader looks here.</summary>
internal sealed class EffectTour
{
    public const string Scene = "effects";

    private readonly Island _island = new();

    public EffectTour()
    {
        var camera = _island.Camera;
        camera.Transform.Position = new Vector3(-12, 14, -24);
        camera.Transform.LookAt(new Vector3(0, 0, -13));
        camera.AllowHdr = true;
        camera.AddComponent<Bloom>();
        AddLines();
        AddTrail();
        AddPictures();
        AddCrowd();
    }

    private void AddLines()
    {
        var march = Add<LineRenderer>("March", Vector3.Zero);
        march.SetPoints(new(-9, 0.1f, -17), new(-4, 0.1f, -13), new(-2, 0.1f, -17), new(3, 0.1f, -16));
        (march.Width, march.Color) = (0.4f, Color.Parse("#FFC93C"));
        march.SharedMaterial = new Material(Shader.Find("Line")!);
        march.SharedMaterial.SetVector("_Dash", new Vector4(1, 0.6f, 2, 0));
        march.SharedMaterial.SetVector("_Lies", new Vector4(0, 1, 0, 0));

        var ring = Add<LineRenderer>("Ring", new Vector3(-6, 0.1f, -15));
        (ring.IsInWorld, ring.IsLoop, ring.Width, ring.Color) = (false, true, 0.15f, Color.Parse("#62D7F5"));
        ring.PointCount = 32;
        for (var i = 0; i < ring.PointCount; i++)
        {
            var (z, x) = MathF.SinCos(i * MathF.Tau / ring.PointCount);
            ring.SetPoint(i, new Vector3(x, 0, z) * 2);
        }
    }

    private void AddTrail()
    {
        var comet = Add<TrailRenderer>("Comet", new Vector3(5, 2, -14));
        (comet.Duration, comet.StartWidth, comet.StartColor, comet.EndColor) = (0.7f, 0.5f, Color.Parse("#FF954A"), Color.Parse("#FF954A00"));
        comet.Transform.TweenPath([new(5, 2, -14), new(7, 3, -16), new(4, 1.5f, -18), new(2, 3, -15), new(5, 2, -14)], 2).SetEase(Ease.Linear).SetLoops(-1);
    }

    private static void AddPictures()
    {
        var text = Add<WorldText>("Text", new Vector3(0, 3.5f, -13));
        (text.Text, text.FontSize, text.Look) = ("<color=#FFC93C>Lv.24</color> Mira 米拉", 70, new TextLook { Outline = new SKColor(0x1B, 0x23, 0x3D) });
        text.Transform.Rotation = Camera.Main!.Transform.Rotation;

        var bar = Add<SpriteRenderer>("Bar", new Vector3(0, 2.8f, -13));
        (bar.Size, bar.SharedMaterial) = (new Vector2(3, 0.35f), new Material(Shader.Find("FillGauge")!));
        var filling = new PropertyBlock();
        filling.SetFloat("_Fill", 0.6f);
        filling.SetFloat("_DeltaFill", 0.75f);
        bar.SetPropertyBlock(filling);
        bar.Transform.Rotation = Camera.Main!.Transform.Rotation;

        var theme = Path.Combine(Content.Folder, "ui", "theme.xml");
        Theme.Current ??= Theme.Parse(theme, File.ReadAllText(theme));
        var icon = Add<SpriteRenderer>("Icon", new Vector3(-2.6f, 3, -13));
        (icon.Sprite, icon.Size) = (Theme.Current.FindIcon("Home"), new Vector2(1.2f));
        icon.Transform.Rotation = Camera.Main!.Transform.Rotation;
    }

    private void AddCrowd()
    {
        var crowd = Add<MeshCopies>("Crowd", Vector3.Zero);
        (crowd.Mesh, crowd.SharedMaterial) = (_island.Models.Find("flower")!.Mesh, ModelRecipe.Lit);
        crowd.Count = 400;
        for (var i = 0; i < crowd.Count; i++)
        {
            crowd.SetPlace(i, Matrix4x4.CreateScale(1.5f) * Matrix4x4.CreateTranslation(6 + (i % 20 * 0.3f), 0, -12 + (i / 20 * 0.3f)));
            crowd.SetColor(i, "_TeamColor", Color.Lerp(Color.Parse("#F04F43"), Color.Parse("#FFC93C"), i / 400f));
        }
    }

    private static T Add<T>(string name, Vector3 place) where T : Component, new()
    {
        var made = new SceneObject(name);
        made.Transform.Position = place;
        return made.AddComponent<T>();
    }
}
