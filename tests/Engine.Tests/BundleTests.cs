namespace Vantor.Engine.Tests;

/// <summary>Tests bundles, the files in which a game's assets are packed.</summary>
public sealed class BundleTests : IDisposable
{
    private readonly Headless _platform = new();
    private readonly string _file = Path.GetTempFileName();

    public BundleTests()
    {
        Loop.Start(_platform);
        // One file can be loaded as different types of assets.
        AssetKinds.Register(".thing", static source => source.Text == "bad" ? throw new FormatException("expected") : new TestAsset(source.Text));
        AssetKinds.Register(".thing", static source => new OtherAsset());
        File.WriteAllBytes(_file, BundleWriter.Pack([
            ("Account.txt", "\uFEFF中"u8.ToArray()), ("a.thing", "one"u8.ToArray()), ("b.thing", "bad"u8.ToArray()),
            ("p.png", new Texture(2, 3).EncodeToPng())]));
    }

    [Fact]
    public void Assets_are_found_by_name_and_type()
    {
        var bundle = Bundle.Open(_file)!;
        Assert.Equal("中", bundle.Load<TextAsset>("Account.txt")!.Text);
        var asset = bundle.Load<TestAsset>("a.thing")!;
        Assert.Equal(("a", "one"), (asset.Name, asset.Text));
        Assert.Same(asset, bundle.Load<TestAsset>("a.thing"));
        Assert.IsType<TestAsset>(bundle.Load("a.thing"));
        Assert.NotNull(bundle.Load<OtherAsset>("a.thing"));
        Assert.Null(bundle.Load<TestAsset>("Account.txt"));
        Assert.Null(bundle.Load("c.thing"));
        Assert.Single(Logged.During(() => Assert.Single(bundle.LoadAll<TestAsset>()))); // logs that b.thing is invalid

        Assert.Equal((2, new Vector2(2, 3)), (bundle.Load<Texture>("p.png")!.Width, bundle.Load<Sprite>("p.png")!.Size));

        bundle.Unload(destroyAssets: true);
        Assert.True(asset == null);
        Assert.Single(Logged.During(() => Assert.Null(bundle.Load("a.thing"))));
        Assert.Null(Bundle.Open("nowhere"));
    }

    [Fact]
    public void Bundle_opens_from_memory_unless_it_is_damaged()
    {
        var openTask = Bundle.OpenAsync("x", File.ReadAllBytes(_file));
        WaitFor(openTask);
        var loadTask = openTask.Result!.LoadAsync("a.thing", typeof(TestAsset));
        WaitFor(loadTask);
        Assert.Same(openTask.Result.Load<TestAsset>("a.thing"), loadTask.Result);

        var damagedTask = Bundle.OpenAsync("x", File.ReadAllBytes(_file)[..50]);
        Logged.During(() => WaitFor(damagedTask));
        Assert.Null(damagedTask.Result);
        var bytes = File.ReadAllBytes(_file);
        bytes[bytes.AsSpan().LastIndexOf("PK\u0001\u0002"u8)] = 0; // damages the ZIP file's list of its content
        Assert.Single(Logged.During(() => Assert.Null(Bundle.Open("x", bytes))));

        // Whichever byte is damaged, the asset is either intact or missing.
        var packed = BundleWriter.Pack([("a.txt", "one"u8.ToArray())]);
        Logged.During(() =>
        {
            for (var i = 0; i < packed.Length; i++)
            {
                packed[i] ^= 0x10; // damages the byte
                var read = Bundle.Open("x", packed)?.Load<TextAsset>("a.txt");
                Assert.True(read == null || read.Text == "one", $"byte {i}");
                packed[i] ^= 0x10; // repairs it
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
        var openTask = Bundle.OpenAsync("StreamingAssets", stored);
        WaitFor(openTask);
        var read = openTask.Result!.Load<BundleManifest>(BundleManifest.AssetName)!;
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
            _platform.RunFrame(0.01);
        }
    }

    private sealed class TestAsset(string text) : EngineObject
    {
        public string Text => text;
    }

    private sealed class OtherAsset : EngineObject;
}
