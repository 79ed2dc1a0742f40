using Material.Icons;
using SkiaSharp;

namespace Vantor.Engine.Tests;

/// <summary>
/// Tests what the interface draws. Elements are placed on a screen of 1920 x 1080 points, from its centre. Most tests draw it at a quarter of this
/// size, so that its centre is the pixel (240, 135).
/// </summary>
public sealed class InterfaceDrawingTests : IDisposable
{
    private readonly Ui _ui = new();

    public void Dispose() => _ui.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Partial_redraw_equals_a_full_redraw(int seed)
    {
        var random = new Random(seed);
        var elements = new List<RectTransform>();
        for (var i = 0; i < 60; i++)
        {
            var parent = elements.Count == 0 || random.Next(4) == 0 ? _ui.Canvas.Transform : elements[random.Next(elements.Count)];
            var element = _ui.Add($"e{i}", random.Next(-300, 300), random.Next(-200, 200), random.Next(20, 300), random.Next(20, 300), parent);
            element.Owner.GetComponent<Image>()!.Color = RandomColor(random);
            Decorate(element.Owner, random);
            elements.Add(element);
        }
        using var surface = new MemorySurface(480, 270);
        for (var step = 0; step < 60; step++)
        {
            using var before = Ui.Draw(surface);
            Assert.True(InterfaceRenderer.IsUnchanged());
            var change = ChangeAtRandom(elements[random.Next(elements.Count)], elements, random);
            _ui.RunFrames();
            var isUnchanged = InterfaceRenderer.IsUnchanged();
            using var partial = Ui.Draw(surface);
            Assert.True(!isUnchanged || Difference(before, partial) == 0, $"step {step}, {change}: the change wouldn't be drawn");
            if (step % 3 != 0)
            {
                continue; // lets several changes accumulate
            }
            InterfaceRenderer.Reset();
            using var full = Ui.Draw(surface);
            Assert.True(Difference(partial, full) < 15, $"step {step}, {change}: {Difference(partial, full)} pixels differ");
        }
    }

    [Fact]
    public void Cached_picture_moves_and_shows_every_change_inside()
    {
        var window = _ui.Add("window", 0, 0, 800, 400);
        window.Owner.AddComponent<RectMask>();
        var cell = _ui.Add("cell", 0, 0, 400, 200, window);
        cell.Owner.AddComponent<CachedPicture>();
        var mark = _ui.Add("mark", 0, 0, 100, 100, cell).Owner.GetComponent<Image>()!;
        mark.Color = Color.Red;
        var button = mark.Owner.AddComponent<Button>();
        var empty = _ui.Add("empty", 0, 0, 100, 100); // has nothing to cache, which must not cause an error
        empty.Owner.AddComponent<CachedPicture>();
        empty.Owner.GetComponent<Image>()!.Color = Color.Clear;
        using var surface = new MemorySurface(480, 270);

        cell.LocalScale = new(0, 1, 1); // like a card that is being turned over
        Assert.Equal(SKColors.White, GetPixelAt(240, 135));
        cell.LocalScale = Vector3.One;
        Assert.Equal(SKColors.Red, GetPixelAt(240, 135));
        cell.AnchoredPosition = new Vector2(0, -300); // completely below the window, which hides it
        Assert.Equal((SKColors.White, SKColors.Empty), (GetPixelAt(240, 135), GetPixelAt(240, 200)));
        cell.AnchoredPosition = new Vector2(0, -200); // only the upper half is inside the window
        mark.Color = Color.Blue;
        Assert.Equal((SKColors.Blue, SKColors.Empty), (GetPixelAt(240, 180), GetPixelAt(240, 190)));
        button.Interactable = false;
        Assert.NotEqual(SKColors.Blue, GetPixelAt(240, 180)); // a button that can't be used looks different
        button.Interactable = true;
        mark.Owner.AddComponent<MeshRenderer>(); // a cell that contains a renderer can't be cached as a picture
        mark.Color = Color.Green;
        Assert.Equal(Color.Green.ToSkia(), GetPixelAt(240, 180));

        SKColor GetPixelAt(int x, int y)
        {
            _ui.RunFrames();
            using var picture = Ui.Draw(surface);
            return picture.GetPixel(x, y);
        }
    }

    [Fact]
    public void Element_scaled_to_zero_does_not_hide_others()
    {
        _ui.Add("gone", 0, 0, 400, 400).LocalScale = Vector3.Zero;
        _ui.Add("faded", 0, 0, 400, 400).Owner.AddComponent<CanvasGroup>().Alpha = 0.5f;
        _ui.RunFrames();

        using var surface = new MemorySurface(480, 270);
        using var picture = Ui.Draw(surface);
        Assert.InRange(picture.GetPixel(240, 135).Alpha, 126, 129);
    }

    [Theory]
    [InlineData(480, 270)]
    [InlineData(640, 360)]
    public void Elements_at_the_screen_edges_are_drawn_completely(int width, int height)
    {
        _ui.Add("right", 954, 0, 12, 1080);
        _ui.Add("bottom", 0, -534, 1920, 12);
        _ui.RunFrames();

        using var surface = new MemorySurface(width, height);
        using var picture = Ui.Draw(surface);
        var thick = width / 160; // the elements are 12 of 1920 points thick
        Assert.Equal((thick * (width + height)) - (thick * thick), picture.Pixels.Count(static pixel => pixel.Alpha == 255));
    }

    [Fact]
    public void Objects_between_interface_elements_are_drawn_in_order()
    {
        _ui.Add("back", 0, 0, 400, 400).Owner.GetComponent<Image>()!.Color = Color.Red;
        var hero = new SceneObject("hero", new Transform(), _ui.Canvas.Transform).AddComponent<MeshRenderer>();
        _ui.Add("front", 0, 0, 100, 100).Owner.GetComponent<Image>()!.Color = Color.Blue;
        var effect = new SceneObject("effect", new Transform(), _ui.Canvas.Transform.Child(0)).AddComponent<MeshRenderer>();
        effect.SortingOrder = 3;
        _ui.RunFrames();

        using var surface = new Recorder();
        InterfaceRenderer.Draw(null, surface);

        // The hero is drawn at its place in the tree, the effect after the whole canvas because of its sorting order.
        Assert.Equal([(hero, SKColors.Red), (effect, SKColors.Blue)], surface.Drawn);

        // A destroyed object is no longer drawn, and a new one is drawn at once.
        EngineObject.DestroyNow(effect.Owner);
        var other = new SceneObject("other", new Transform(), _ui.Canvas.Transform).AddComponent<MeshRenderer>();
        surface.Drawn.Clear();
        InterfaceRenderer.Draw(null, surface);
        Assert.Equal([(hero, SKColors.Red), (other, SKColors.Blue)], surface.Drawn);
    }

    [Fact]
    public void Touches_pass_through_the_hole_in_a_dimmed_screen()
    {
        var pressed = "";
        foreach (var (name, x) in new[] { ("lit", 0), ("dimmed", 300) })
        {
            _ui.Add(name, x, 0, 100, 100).Owner.AddComponent<Button>().Clicked.Add(() => pressed += name);
        }
        var hole = _ui.Add("hole", 0, 0, 120, 120);
        (hole.Owner.AddComponent<ShapeMask>().ShowsGraphic, hole.Owner.GetComponent<ShapeMask>()!.CutsHole) = (false, true);
        hole.Owner.GetComponent<Image>()!.TakesTouches = false;
        _ui.Add("dark", 0, 0, 2000, 2000, hole).Owner.GetComponent<Image>()!.Color = Color.Black;
        _ui.RunFrames();

        using var surface = new MemorySurface(480, 270);
        using var picture = Ui.Draw(surface);
        Assert.Equal((SKColors.White, SKColors.Black), (picture.GetPixel(240, 135), picture.GetPixel(315, 135)));
        _ui.Tap(new Vector2(1260, 540));
        _ui.Tap(new Vector2(960, 540));
        Assert.Equal("lit", pressed);
    }

    [Fact]
    public void Raw_image_shows_a_texture_and_its_changes()
    {
        var texture = new Texture(2, 2) { Filter = TextureFilter.Point };
        texture.SetPixel(0, 0, Color.Red);
        texture.SetPixel(1, 1, Color.Blue);
        var transform = new RectTransform { SizeDelta = new(400, 400) };
        var image = new SceneObject("raw", transform, _ui.Canvas.Transform).AddComponent<RawImage>();
        image.Texture = texture;

        using var surface = new MemorySurface(480, 270);
        Assert.Equal((SKColors.Blue, SKColors.Red), GetColours()); // upper right, lower left
        texture.SetPixel(1, 1, Color.Green);
        texture.Apply();
        Assert.Equal((Color.Green.ToSkia(), SKColors.Red), GetColours());

        (SKColor UpperRight, SKColor LowerLeft) GetColours()
        {
            _ui.RunFrames();
            using var picture = Ui.Draw(surface);
            return (picture.GetPixel(265, 110), picture.GetPixel(215, 160));
        }
    }

    [Fact]
    public void Material_with_its_own_shader_draws_the_element()
    {
        var shader = Shader.Define("Swap", "value _Tint 0 0 1 1\n\ninterface\nhalf4 main(float2 at) { return at.x < size.x / 2 ? picture.eval(at) : half4(_Tint); }");
        var material = new Material(shader);
        var image = _ui.Add("image", 0, 0, 400, 400).Owner.GetComponent<Image>()!;
        (image.Color, image.Material) = (Color.Red, material);

        using var surface = new MemorySurface(480, 270);
        Assert.Equal((SKColors.Red, SKColors.Blue), GetColours());
        material.SetColor("_Tint", Color.White);
        Assert.Equal((SKColors.Red, SKColors.White), GetColours());
        Assert.Same(material, image.Material);
        image.Material = null;
        Assert.Equal((SKColors.Red, SKColors.Red), GetColours());

        (SKColor Left, SKColor Right) GetColours()
        {
            _ui.RunFrames();
            using var picture = Ui.Draw(surface);
            return (picture.GetPixel(215, 135), picture.GetPixel(265, 135));
        }
    }

    [Fact]
    public void Partly_filled_image_shows_the_part_on_the_chosen_side()
    {
        var image = _ui.Add("image", 0, 0, 400, 400).Owner.GetComponent<Image>()!;
        image.FillAmount = 0.25f;
        using var surface = new MemorySurface(480, 270);
        // For each side, a point in the quarter of the image that is filled from there, and in no other quarter.
        (int X, int Y)[] points = [(200, 140), (280, 140), (235, 95), (235, 175), (255, 115)];
        foreach (var side in Enum.GetValues<FillFrom>())
        {
            image.FillFrom = side;
            _ui.RunFrames();
            using var picture = Ui.Draw(surface);
            Assert.Equal([points[(int)side]], points.Where(point => picture.GetPixel(point.X, point.Y).Alpha > 0));
        }
    }

    [Fact]
    public void Text_has_its_colours_and_pictures()
    {
        var rect = new RectTransform { SizeDelta = new(1000, 400) };
        var label = new SceneObject("text", rect, _ui.Canvas.Transform).AddComponent<Label>();
        (label.FontSize, label.Text) = (300, "I <color=#0000FF>I</color>");
        using var surface = new MemorySurface(480, 270);
        Assert.Equal([SKColors.White, SKColors.Blue], GetColours());
        label.Color = Color.Red;
        Assert.Equal([SKColors.Red, SKColors.Blue], GetColours());
        label.Pictures = static _ => new IconSprite(MaterialIconKind.Square, SKColors.Yellow, SKColors.Empty);
        label.Text += "<quad name=gold>";
        Assert.Equal([SKColors.Red, SKColors.Blue, SKColors.Yellow], GetColours());

        // Returns the colours from left to right, without the soft edges.
        SKColor[] GetColours()
        {
            _ui.RunFrames();
            using var picture = Ui.Draw(surface);
            return [.. Enumerable.Range(0, picture.Width).Select(x => picture.GetPixel(x, 135)).Where(static pixel => pixel.Alpha == 255).Distinct()];
        }
    }

    [Fact]
    public void Element_is_drawn_by_the_camera_of_its_canvas()
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        var other = new SceneObject("Other", new RectTransform()).AddComponent<Canvas>();
        other.Camera = camera;
        var element = _ui.Add("element", 0, 0, 400, 400);
        element.Owner.GetComponent<Image>()!.Color = Color.Red;
        using var surface = new MemorySurface(480, 270);

        foreach (var (parent, colourWithoutCamera, colourWithCamera) in new[] { (_ui.Canvas, SKColors.Red, SKColors.Empty), (other, SKColors.Empty, SKColors.Red), (_ui.Canvas, SKColors.Red, SKColors.Empty) })
        {
            element.SetParent(parent.Transform, keepWorld: false);
            for (var i = 0; i < 2; i++) // the second time, nothing has changed since the last picture
            {
                _ui.RunFrames();
                Assert.Equal((colourWithoutCamera, colourWithCamera), (GetColour(null), GetColour(camera)));
            }
        }

        SKColor GetColour(Camera? from)
        {
            using var picture = Ui.Draw(surface, from);
            return picture.GetPixel(240, 135);
        }
    }

    private static void Decorate(SceneObject element, Random random)
    {
        switch (random.Next(12))
        {
            case 0: element.AddComponent<RectMask>(); break;
            case 1: element.AddComponent<CanvasGroup>().Alpha = 0.5f; break;
            case 2: (element.AddComponent<ShapeMask>().ShowsGraphic, element.GetComponent<ShapeMask>()!.CutsHole) = (random.Next(2) == 0, random.Next(3) == 0); break;
            case 3: element.AddComponent<Button>().Interactable = false; break;
            case 4: (element.AddComponent<Canvas>().OverrideSorting, element.GetComponent<Canvas>()!.SortingOrder) = (true, random.Next(-2, 3)); break;
            case 5: element.GetComponent<Image>()!.Sprite = new IconSprite(MaterialIconKind.Crown, SKColors.Gold, SKColors.Black); break;
            case 6 or 7: element.AddComponent<CachedPicture>(); break;
        }
    }

    /// <summary>Changes an element at random. Returns a description of the change.</summary>
    private static string ChangeAtRandom(RectTransform element, List<RectTransform> all, Random random)
    {
        var owner = element.Owner;
        var group = owner.GetComponent<CanvasGroup>();
        var change = random.Next(9);
        switch (change)
        {
            case 0: element.AnchoredPosition += new Vector2(random.Next(-50, 50), random.Next(-50, 50)); break;
            case 1: element.SizeDelta = new(random.Next(20, 300), random.Next(20, 300)); break;
            case 2: owner.GetComponent<Image>()!.Color = RandomColor(random); break;
            case 3: owner.SetActive(!owner.ActiveSelf); break;
            case 4: element.SiblingIndex = random.Next(element.Parent!.ChildCount); break;
            case 5: element.LocalEulerAngles = new(0, random.Next(2) * 180, random.Next(360)); break;
            case 6 when group != null: group.Alpha = random.Next(3) / 2f; break;
            case 7: owner.GetComponent<Image>()!.Enabled = random.Next(3) > 0; break;
            case 8:
                var parent = all[random.Next(all.Count)];
                if (!parent.IsChildOf(element))
                {
                    element.SetParent(parent, keepWorld: random.Next(2) == 0);
                }
                break;
        }
        return $"change {change} of {owner.Path}";
    }

    private static Color RandomColor(Random random) => new(random.NextSingle(), random.NextSingle(), random.NextSingle(), random.Next(3) == 0 ? 0.5f : 1);

    /// <summary>Counts the pixels that differ visibly. Slight differences at soft edges are ignored.</summary>
    private static int Difference(SKBitmap a, SKBitmap b)
    {
        var first = a.GetPixelSpan();
        var second = b.GetPixelSpan();
        var different = 0;
        for (var i = 0; i < first.Length; i += 4)
        {
            var largest = 0;
            for (var channel = i; channel < i + 4; channel++)
            {
                largest = Math.Max(largest, Math.Abs(first[channel] - second[channel]));
            }
            different += largest > 24 ? 1 : 0;
        }
        return different;
    }

    /// <summary>Records each 3D object, with the colour in the middle of the picture before the object is drawn.</summary>
    private sealed class Recorder : InterfaceSurface, IDisposable
    {
        private readonly SKSurface _surface = SKSurface.Create(new SKImageInfo(480, 270));

        public List<(Renderer, SKColor)> Drawn { get; } = [];

        public override SKCanvas Canvas => _surface.Canvas;

        public override GRContext? Context => null;

        public override void DrawWorld(ReadOnlySpan<Renderer> renderers)
        {
            using var image = _surface.Snapshot();
            using var bitmap = SKBitmap.FromImage(image);
            Drawn.Add((renderers[0], bitmap.GetPixel(240, 135)));
        }

        public void Dispose() => _surface.Dispose();
    }
}
