using Vantor.Render;
using Vantor.Tests.Core;

namespace Vantor.Tests.Render;

/// <summary>Tests small components that animate scenes.</summary>
public sealed class SceneScriptTests : IDisposable
{
    private readonly BareEngine _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Boat_on_a_loop_keeps_its_speed_and_looks_ahead()
    {
        var boat = new SceneObject("boat").AddComponent<Bezier>();
        boat.points = [CreatePoint(default), CreatePoint(new Vector3(10, 0, 0))];
        _game.Pass(0.1);
        boat.speed = 2 / Time.Delta;
        foreach (var (x, yaw) in ((float, float)[])[(2, 90), (4, 90), (6, 90), (8, 90)])
        {
            boat.Move();
            Assert.Equal(x, boat.Transform.Position.X, 0.02f);
            Assert.Equal(yaw, boat.Transform.EulerAngles.Y, 0.1f);
        }
    }

    /// <summary>From (0, 0) to (10, 10) the inner points are (4, 3) and (9, 3). The middle is 1/8 of each end plus 3/8 of each inner point.</summary>
    [Fact]
    public void Rising_path_needs_only_its_two_ends()
    {
        var path = new SceneObject("path").AddComponent<Bezier>();
        path.points = [.. ((Vector3[])[default, default, default, new(10, 10, 0)]).Select(CreatePoint)];
        Assert.Equal([default, new(6.125f, 3.5f, 0), new(10, 10, 0)], path.TestGetOpenPts(2));
    }

    /// <summary>On a path of 10 to the right, the inner points are placed 3 above the line.</summary>
    [Fact]
    public void Drawing_guide_lines_moves_the_points()
    {
        var path = new SceneObject("path").AddComponent<Bezier>();
        path.points = [.. ((Vector3[])[default, default, default, new(10, 0, 0)]).Select(CreatePoint)];
        path.mode = Bezier.E_Mode.Test;
        path.DrawGuides(1);
        Assert.Equal([new(4, 3, 0), new(9, 3, 0)], [path.points[1].Position, path.points[2].Position]);
        path.mode = Bezier.E_Mode.Open;
        path.DrawGuides(1);
        Assert.Equal(Vector3.UnitX, path.points[3].Position);
    }

    private static Transform CreatePoint(Vector3 position)
    {
        var point = new SceneObject("point").Transform;
        point.Position = position;
        return point;
    }

    [Fact]
    public void Collected_piece_flies_to_its_counter()
    {
        new SceneObject("Main Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        var icon = new SceneObject("icon").Transform;
        var piece = new SceneObject("piece").AddComponent<SuppliesAnimation>();
        piece.gold = icon;
        _game.PassInSteps(0.9);
        Assert.Equal(Vector3.Zero, piece.Transform.Position);
        _game.PassInSteps(1);
        Assert.True(piece == null);
        Assert.Equal(Vector3.One, icon.LocalScale);
    }

    [Fact]
    public void Hiding_figure_fades_and_comes_back()
    {
        var figure = new SceneObject("hero");
        var body = figure.AddComponent<MeshRenderer>();
        body.SharedMaterial = new Material(Shader.Find("Figure")!);
        figure.Transform.LocalScale = new Vector3(2);
        var shadow = figure.AddComponent<Player_PlanarShadow>();
        var values = new PropertyBlock();
        shadow.Exit_Stealth();
        body.GetPropertyBlock(values);
        Assert.Equal(0.0195f, values.GetFloat("_Width"), 1e-6f);
        Assert.False(values.HasProperty("_AddAlpha"));

        shadow.Stealthing = true;
        body.GetPropertyBlock(values);
        Assert.Equal(0.553f, values.GetFloat("_AddAlpha"));
        shadow.Stealthing = false;
        body.GetPropertyBlock(values);
        Assert.Equal(1, values.GetFloat("_AddAlpha"));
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
        groups[0].Show();
    }
}
