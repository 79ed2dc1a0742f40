namespace Vantor.Engine.Tests;

/// <summary>Checks what a camera draws, in which order and in how many calls, without a graphics card.</summary>
public sealed class DrawingTests : IDisposable
{
    private readonly Headless _platform = new();
    private readonly Camera _camera;
    private readonly DrawList _list = new();
    private readonly Material _solid = new(Shader.Find("Lit")!);
    private readonly Material _glass = new(Shader.Find("Transparent")!);

    public DrawingTests()
    {
        Loop.Start(_platform);
        _camera = new SceneObject("camera").AddComponent<Camera>();
    }

    public void Dispose() => Loop.Stop();

    [Fact]
    public void Copies_of_a_mesh_with_different_colours_share_a_call()
    {
        var red = Add(_solid, distance: 5);
        Add(_solid, distance: 8);
        var block = new PropertyBlock();
        block.SetColor("_TeamColor", Color.Red);
        red.SetPropertyBlock(block);
        Add(_solid, distance: -5); // behind the camera

        var call = Assert.Single(Draw());

        Assert.Equal(2, call.Count);
        // ShaderValue1 is the team colour of a copy.
        Assert.Contains(_list.Copies, copy => copy.ShaderValue1 == new Vector4(1, 0, 0, 1));
        Assert.Contains(_list.Copies, copy => copy.ShaderValue1 != new Vector4(1, 0, 0, 1));
    }

    [Fact]
    public void Texts_in_the_world_follow_their_changes()
    {
        var text = new SceneObject("text").AddComponent<WorldText>();
        var picture = new SceneObject("picture", new RectTransform()).AddComponent<WorldPicture>();
        var label = picture.Owner.AddComponent<Label>();
        var (textWidth, pictureWidth) = Show("5");
        var (longTextWidth, longPictureWidth) = Show("500");
        Assert.True(longTextWidth > textWidth && longPictureWidth > pictureWidth);

        (float TextWidth, float PictureWidth) Show(string shown)
        {
            text.Text = label.Text = shown;
            _platform.RunFrame(0.02);
            return (text.Bounds.Size.X, picture.Bounds.Size.X);
        }
    }

    [Fact]
    public void Transparent_objects_are_drawn_in_order()
    {
        var late = new Material(_glass) { RenderQueue = 3100 };
        Add(_glass, distance: 5, "near");
        Add(_glass, distance: 9, "far");
        Add(late, distance: 20, "late");
        Add(_glass, distance: 21, "above").SortingOrder = 1;
        Add(_glass, distance: 22, "top").SortingLayer = 1;
        Add(_solid, distance: 5, "solid");

        Draw();

        Assert.Equal([5, 9, 5, 20, 21, 22], GetDistances()); // the distances of "solid", "far", "near", "late", "above" and "top"
    }

    [Theory]
    [InlineData("VantorFF/PlaneCloud")] // this shader writes depth
    [InlineData("Mark")] // the file of this shader contains the word "unsorted"
    public void Transparent_copies_that_need_no_order_are_drawn_in_one_call(string shader)
    {
        var material = new Material(Shader.Find(shader)!);
        Add(material, distance: 5);
        Add(_glass, distance: 7);
        Add(material, distance: 9);

        Assert.Equal([(material, 2), (_glass, 1)], Draw().Select(static call => (call.Material, call.Count)));
        Assert.Equal([9, 5, 7], GetDistances()); // both copies first, though the glass is between them
    }

    [Fact]
    public void Contour_has_no_gaps_and_an_even_width()
    {
        var box = new MeshBuilder();
        box.Box(new Vector3(2, 1, 2), Color.White);
        var mesh = box.Build("box");
        var renderer = Add(new Material(Shader.Find("Contour")!), distance: 5);
        renderer.Mesh = mesh;

        var shell = Assert.Single(Draw()).Mesh;

        // The contour is a larger copy of the mesh, whose corners move along their normals. Faces that meet share their corners, so that no gaps open. One
        // corner of the box is at (1, 1, 1).
        Assert.Equal((8, mesh.Triangles.Length), (shell.Vertices.Length, shell.Triangles.Length));
        Assert.Contains((new Vector3(1, 1, 1), new Vector3(1, 1, 1)), shell.Vertices.Zip(shell.Normals));
    }

    [Fact]
    public void Renderer_has_its_own_values_and_material()
    {
        var (one, other) = (Add(_solid, distance: 5), Add(_solid, distance: 6));
        var block = new PropertyBlock();
        block.SetFloat("_Fill", 0.5f);
        one.SetPropertyBlock(block);
        one.GetPropertyBlock(block);
        block.SetColor("_Flare", Color.Red);
        one.SetPropertyBlock(block);
        var read = new PropertyBlock();
        one.GetPropertyBlock(read);
        Assert.Equal((0.5f, Color.Red), (read.GetFloat("_Fill"), read.GetColor("_Flare")));

        one.Material!.Color = Color.Blue;
        Assert.NotEqual(Color.Blue, other.SharedMaterial!.Color);
        Assert.Same(one.Material, one.SharedMaterial);
    }

    [Fact]
    public void Unknown_shaders_and_values_cause_no_error()
    {
        Shader.Globals.SetFloat("_Unknown", 1);
        Assert.Null(Shader.Find("NoSuchShader"));
    }

    [Fact]
    public void Mesh_copies_need_one_call_and_no_objects()
    {
        var copies = new SceneObject("forest").AddComponent<MeshCopies>();
        (copies.Mesh, copies.SharedMaterial, copies.Count) = (Mesh.Quad, _solid, 1000);
        for (var i = 0; i < copies.Count; i++)
        {
            copies.SetPlace(i, Matrix4x4.CreateTranslation(i % 10, 0, 10 + (i / 10)));
        }
        Assert.True(copies.SetColor(3, "_TeamColor", Color.Green));
        Assert.False(copies.SetValue(3, "_Unknown", default));

        Assert.Equal(1000, Assert.Single(Draw()).Count);
        Assert.Equal(new Bounds(new Vector3(-0.5f, -0.5f, 10), new Vector3(9.5f, 0.5f, 109)), copies.Bounds);
        _camera.CullingMask = 0;
        Assert.Empty(Draw());
    }

    [Fact]
    public void A_line_follows_its_points_and_a_trail_its_object()
    {
        var line = new SceneObject("line").AddComponent<LineRenderer>();
        line.SetPoints(new(0, 0, 5), new(1, 0, 5), new(1, 1, 5));
        Assert.Equal(2, Draw().Single().Count); // the sections between three points
        line.IsLoop = true;
        Assert.Equal(3, Draw().Single().Count);
        line.Enabled = false;

        var trail = new SceneObject("trail").AddComponent<TrailRenderer>();
        trail.Duration = 1;
        for (var i = 0; i < 10; i++)
        {
            trail.Transform.Position = new Vector3(i, 0, 20);
            _platform.RunFrame(0.1);
        }
        Assert.Equal((0, 9), (MathF.Round(trail.Bounds.Min.X), MathF.Round(trail.Bounds.Max.X)));
        trail.IsEmitting = false;
        for (var i = 0; i < 12; i++)
        {
            _platform.RunFrame(0.1);
        }
        Assert.Empty(Draw());
    }

    [Fact]
    public void Returned_render_textures_are_reused_or_freed()
    {
        var picture = RenderTexture.Borrow(64, 32);
        RenderTexture.GiveBack(picture);
        Assert.False(ReferenceEquals(picture, RenderTexture.Borrow(32, 64)));
        Assert.True(ReferenceEquals(picture, RenderTexture.Borrow(64, 32)));
        _platform.RunFrame(10);
        RenderTexture.FreeIdle();
        Assert.True(picture != null, "it is still in use");

        RenderTexture.GiveBack(picture);
        _platform.RunFrame(10);
        RenderTexture.FreeIdle();

        Assert.True(picture == null);
        Assert.True(RenderTexture.Borrow(64, 32) != null);
    }

    [Fact]
    public void Texture_rows_start_at_the_bottom()
    {
        var texture = new Texture(2, 2);
        texture.SetPixel(0, 0, Color.Red);
        texture.SetPixel(1, 1, Color.Blue);
        var lower = texture.ToSprite(new Rect(0, 0, 2, 1));
        Assert.Equal(new Vector2(2, 1), lower.Size);
        using var pixels = lower.ToBitmap(2, 1);
        Assert.Equal((255, 0), (pixels.GetPixel(0, 0).Red, pixels.GetPixel(1, 0).Alpha));

        var copy = new Texture(1, 1);
        Assert.True(copy.Load(texture.EncodeToPng()) && copy.GetPixel(1, 1) == Color.Blue);
        Assert.False(copy.Load([1, 2, 3]));
        Assert.Equal(2, copy.Width);
    }

    private MeshRenderer Add(Material material, float distance, string name = "thing")
    {
        var renderer = new SceneObject(name).AddComponent<MeshRenderer>();
        (renderer.Mesh, renderer.SharedMaterial) = (Mesh.Quad, material);
        renderer.Transform.Position = new Vector3(0, 0, distance);
        return renderer;
    }

    /// <summary>Returns the distance of each copy from the camera, in the order in which they are drawn.</summary>
    private IEnumerable<float> GetDistances() => _list.Copies.Select(copy => copy.Row2.W);

    private List<DrawCall> Draw()
    {
        _list.Begin(_camera);
        Renderers.Collect(_list, _camera);
        _list.End();
        return _list.Calls;
    }
}
