namespace Vantor.Engine.Tests;

public sealed class BundleTests : IDisposable
{
    private readonly Headless _platform = new();
    private readonly string _file = Path.GetTempFileName();

    public BundleTests()
    {
        Loop.Start(_platform);
        AssetKinds.Register(".thing", static source => source.Text == "bad" ? throw new FormatException("expected") : new Thing(source.Text));
        AssetKinds.Register(".thing", static source => new Other());
        File.WriteAllBytes(_file, BundleWriter.Pack([
            ("Account.txt", "\uFEFF中"u8.ToArray()), ("a.thing", "one"u8.ToArray()), ("b.thing", "bad"u8.ToArray()),
            ("p.png", new Texture(2, 3).EncodeToPng())]));
    }

    [Fact]
    public void Assets_are_found_by_name_and_type()
    {
        var bundle = Bundle.Open(_file)!;
        Assert.Equal("中", bundle.Load<TextAsset>("Account.txt")!.Text);
        var thing = bundle.Load<Thing>("a.thing")!;
        Assert.Equal(("a", "one"), (thing.Name, thing.Text));
        Assert.Same(thing, bundle.Load<Thing>("a.thing"));
        Assert.IsType<Thing>(bundle.Load("a.thing"));
        Assert.NotNull(bundle.Load<Other>("a.thing"));
        Assert.Null(bundle.Load<Thing>("Account.txt"));
        Assert.Null(bundle.Load("c.thing"));
        Assert.Single(Logged.During(() => Assert.Single(bundle.LoadAll<Thing>())));

        Assert.Equal((2, new Vector2(2, 3)), (bundle.Load<Texture>("p.png")!.Width, bundle.Load<Sprite>("p.png")!.Size));

        bundle.Unload(withObjects: true);
        Assert.True(thing == null);
        Assert.Single(Logged.During(() => Assert.Null(bundle.Load("a.thing"))));
        Assert.Null(Bundle.Open("nowhere"));
    }

    [Fact]
    public void Bundle_opens_from_memory_unless_it_is_damaged()
    {
        var opening = Bundle.OpenAsync("x", File.ReadAllBytes(_file));
        WaitFor(opening);
        var loading = opening.Result!.LoadAsync("a.thing", typeof(Thing));
        WaitFor(loading);
        Assert.Same(opening.Result.Load<Thing>("a.thing"), loading.Result);

        var damaged = Bundle.OpenAsync("x", File.ReadAllBytes(_file)[..50]);
        Logged.During(() => WaitFor(damaged));
        Assert.Null(damaged.Result);
        var bytes = File.ReadAllBytes(_file);
        bytes[bytes.AsSpan().LastIndexOf("PK\u0001\u0002"u8)] = 0; // in the directory at the end of the file
        Assert.Single(Logged.During(() => Assert.Null(Bundle.Open("x", bytes))));

        // Whichever byte is damaged, the asset is either intact or missing.
        var packed = BundleWriter.Pack([("a.txt", "one"u8.ToArray())]);
        Logged.During(() =>
        {
            for (var i = 0; i < packed.Length; i++)
            {
                packed[i] ^= 0x10;
                var read = Bundle.Open("x", packed)?.Load<TextAsset>("a.txt");
                Assert.True(read == null || read.Text == "one", $"byte {i}");
                packed[i] ^= 0x10;
            }
        });
    }

    [Fact]
    public void Manifest_lists_the_dependencies_of_bundles()
    {
        var manifest = new BundleManifest(new Dictionary<string, BundleManifest.Entry>
        {
            ["a"] = new("h1", ["b"]),
            ["b"] = new("h2", ["c", "a"]),
            ["c"] = new("h3", []),
        });
        var stored = BundleWriter.Pack([(BundleManifest.AssetName, manifest.ToBytes())]);
        var opening = Bundle.OpenAsync("StreamingAssets", stored);
        WaitFor(opening);
        var read = opening.Result!.Load<BundleManifest>(BundleManifest.AssetName)!;
        Assert.Equal(["a", "b", "c"], read.Bundles);
        Assert.Equal(["b", "c"], read.AllDependencies("a"));
        Assert.Equal(["b"], read.DirectDependencies("a"));
        Assert.Equal(("h2", ""), (read.HashOf("b"), read.HashOf("z")));
    }

    public void Dispose()
    {
        Loop.Stop();
        File.Delete(_file);
    }

    private void WaitFor(Wait wait)
    {
        while (!wait.IsOver)
        {
            _platform.Turn(0.01);
        }
    }

    private sealed class Thing(string text) : EngineObject
    {
        public string Text => text;
    }

    private sealed class Other : EngineObject;
}
