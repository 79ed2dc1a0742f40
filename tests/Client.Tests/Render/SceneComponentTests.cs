using Vantor.Render;
using Vantor.Tests.Core;

namespace Vantor.Tests.Render;

/// <summary>Tests small components that animate scenes.</summary>
public sealed partial class SceneComponentTests : IDisposable
{
    private readonly BareEngine _engine = new();

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Collected_gold_flies_to_its_counter()
    {
        new SceneObject("Main Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        var icon = new SceneObject("icon", new RectTransform()).Transform;
        var piece = new SceneObject("piece of gold").AddComponent<SuppliesAnimation>();
        piece.gold = icon; // the counter's icon, which grows for a moment when the piece arrives
        piece.UIpos = new Vector2(300, 200);
        _engine.Pass(0.9);
        Assert.Equal(Vector3.Zero, piece.Transform.Position); // the piece pauses for a second before it flies
        _engine.Pass(0.25);
        var position = Camera.Main!.WorldToScreenPoint(piece.Transform.Position);
        Assert.Equal((300, 200), (MathF.Round(position.X), MathF.Round(position.Y))); // the piece is flying towards the counter
        _engine.Pass(1);
        Assert.True(piece == null); // destroyed on arrival
        Assert.Equal(Vector3.One, icon.LocalScale); // the icon has its normal size again
    }

    [Fact]
    public void Figure_is_translucent_in_stealth()
    {
        var figure = new SceneObject("hero");
        var body = figure.AddComponent<MeshRenderer>();
        body.SharedMaterial = new Material(Shader.Find("Figure")!);
        figure.Transform.LocalScale = new Vector3(2);
        var shadow = figure.AddComponent<Player_PlanarShadow>();
        var values = new PropertyBlock();
        shadow.Exit_Stealth();
        body.GetPropertyBlock(values);
        Assert.Equal(0.0195f, values.GetFloat("_Width"), 1e-6f); // half the normal width of the outline, because the figure has twice the normal size
        Assert.Equal(0, values.GetFloat("_AddAlpha")); // the opacity isn't set before the first stealth

        shadow.Stealthing = true;
        body.GetPropertyBlock(values);
        Assert.Equal(0.553f, values.GetFloat("_AddAlpha")); // translucent
        shadow.Stealthing = false;
        body.GetPropertyBlock(values);
        Assert.Equal(1, values.GetFloat("_AddAlpha")); // opaque again
    }

    [Fact]
    public void Object_groups_show_only_what_they_have_hidden()
    {
        var (grass, tree) = (new SceneObject("grass_01"), new SceneObject("tree_0"));
        var groups = new[] { new HideSceneObjectList { objects = [grass] }, new HideSceneObjectList { objects = [tree] } };
        groups[0].Hide();
        tree.SetActive(false);
        groups[1].Show(); // does nothing, because the group wasn't hidden
        Assert.Equal((false, false), (grass.ActiveSelf, tree.ActiveSelf));
        EngineObject.DestroyNow(grass);
        groups[0].Show(); // ignores the destroyed object
    }
}
