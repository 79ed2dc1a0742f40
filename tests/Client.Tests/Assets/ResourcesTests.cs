using Vantor.ABManager;
using Vantor.ABManager.Pool;
using Vantor.Sys.Guide;
using Vantor.Tests.Core;

namespace Vantor.Tests.Assets;

/// <summary>Tests how assets are loaded and instantiated, and how pools reuse objects.</summary>
public sealed class ResourcesTests : IDisposable
{
    private readonly BareEngine _engine = new();

    /// <summary>The asset that the tests load.</summary>
    private readonly AssetInfo _card = new("ui_summon.vantor_ab", "Card.prefab");

    public ResourcesTests() => BareEngine.LoadAssets();

    private static ResourcesManager Resources => ResourcesManager.Instance;

    [Fact]
    public void Asynchronous_loads_call_back_in_order()
    {
        var answers = new List<string>();
        // The first three requests are for the same asset, although the second has its own AssetInfo.
        Resources.LoadAsync(_card, asset => answers.Add($"first {asset!.Name}"));
        Resources.LoadAsync(new("ui_summon.vantor_ab", "Card.prefab"), _ => throw new InvalidOperationException("a caller's mistake"));
        Resources.LoadAsync(_card, asset => answers.Add($"third {asset!.Name}"));
        Resources.LoadAsync(new("ui_summon.vantor_ab", "nothing"), asset => answers.Add(asset == null ? "nothing" : "?"));
        Assert.Empty(answers);
        Until(() => answers.Contains("nothing"));
        Assert.Equal("first Card", answers[0]);

        Resources.LoadAsync(_card, _ => answers.Add("at once"));
        Assert.Equal("at once", answers[^1]);

        // After ClearTask, earlier requests aren't answered any more, but new ones are.
        Resources.LoadAsync(new("ui_chat_prefab.vantor_ab", "ChatPanel.prefab"), _ => answers.Add("dropped"));
        _engine.RunFrame(0.03);
        Resources.ClearTask();
        Resources.LoadAsync(new("ui_team_prefab.vantor_ab", "TeamInviteItem.prefab"), _ => answers.Add("served"));
        Resources.LoadAsync(new("ui_team_prefab.vantor_ab", "TeamInviteItem.prefab"), _ => answers.Add("served, too"));
        Until(() => answers.Contains("served") && answers.Contains("served, too"));
        Assert.DoesNotContain("dropped", answers);
    }

    [Fact]
    public void Slow_instantiation_creates_a_few_objects_per_frame()
    {
        Resources.Load(_card);
        var created = 0;
        for (var i = 0; i < 20; i++)
        {
            Resources.InstantiateAsyncSlowly(_card, (copy, increment) => created += copy!.Name == "Card(Clone)" ? (int)increment! : 0, call_back_param: 1);
        }
        _engine.RunFrame(0.03);
        Assert.Equal(11, created); // the limit is ten, not counting the first
        _engine.RunFrame(0.03);
        Assert.Equal(20, created);
    }

    [Fact]
    public void Pool_respects_its_limit_and_forgets_destroyed_objects()
    {
        var item = ((SceneObject)Resources.Load(_card)!).AddComponent<GoPoolItem>();
        (item.m_max_spawn_number_high, item.m_max_spawn_number_medium, item.m_max_spawn_number_low) = (2, 2, 2); // at most two copies, at any graphics quality
        var parent = new SceneObject("parent");
        parent.Transform.LocalScale = new Vector3(2);
        var first = Resources.Instantiate(_card, parent.Transform)!;
        var second = Resources.Instantiate(_card)!;
        Assert.Null(Resources.Instantiate(_card));

        Resources.Destroy(second);
        Resources.Destroy(second);
        Assert.False(second.ActiveInHierarchy);
        Assert.Same(second, Resources.Instantiate(_card));
        Assert.Null(Resources.Instantiate(_card));

        // An object that is destroyed with its parent makes room for another one.
        Resources.Destroy(first);
        Assert.Same(first, Resources.Instantiate(_card, parent.Transform));
        Assert.Equal(new Vector3(2), first.Transform.WorldScale);
        EngineObject.Destroy(parent);
        _engine.RunFrame(0.03);
        Assert.NotNull(Resources.Instantiate(_card));
        Assert.Null(Resources.Instantiate(_card));
    }

    [Fact]
    public void Pool_reuses_items_and_removes_surplus_gradually()
    {
        var created = 0;
        var (idle, destroyed) = (new List<int>(), new List<int>());
        var pool = new ObjectPool<int, int>();
        // The pool first creates its own original, 10, and then the copies 11, 12 and so on.
        pool.Init(10, start => start + created++, idle.Add, item => idle.Remove(item), destroyed.Add, initCnt: 3, maxCnt: 4, autoRmvCntWhenOverflow: 2);
        Assert.Equal((10, 3), (pool.original, pool.totalCount));
        Assert.Equal([11, 12, 13, 14], Enumerable.Range(0, 4).Select(_ => pool.GetItem()));
        Assert.Throws<InvalidOperationException>(() => pool.Recycle(10));
        pool.Recycle(12);
        Assert.Throws<InvalidOperationException>(() => pool.Recycle(12));
        Assert.Equal(12, pool.GetItem());

        foreach (var item in (int[])[14, 13, 12, 11])
        {
            pool.Recycle(item);
        }
        PassFrames();
        Assert.Empty(destroyed);
        pool.ChangePoolMaxCnt(3);
        PassFrames();
        Assert.Equal([14, 13], destroyed); // always two at a time, even if one would be enough; the longest idle ones first
        Assert.Equal([10, 12, 11], idle.Except(destroyed)); // the original never leaves the pool

        void PassFrames()
        {
            for (var frame = 0; frame < 10; frame++)
            {
                _engine.RunFrame(0.03);
                pool.Update();
            }
        }
    }

    [Fact]
    public void Pools_are_emptied_after_a_minute_during_the_opening_story()
    {
        ((SceneObject)Resources.Load(_card)!).AddComponent<GoPoolItem>(); // makes its copies return to a pool
        Resources.Destroy(Resources.Instantiate(_card));
        var pool = GoPoolMgr.GetInstance().GetPool(_card.path);
        Pass(130); // outside the opening story, the pool keeps its object
        Assert.Equal(1, pool.avaliableCount);
        GuideSys.FirstShow = true; // the opening story
        Pass(61);
        GuideSys.FirstShow = false;
        Assert.Equal(0, pool.avaliableCount);
    }

    [Fact]
    public void Unused_bundles_are_unloaded_after_a_while()
    {
        using var game = new Installation();
        // Each bundle has a name, a text, and the bundles that it depends on.
        BundleSet.Write(game.ShippedBundles, version: 1, ("a.vantor_ab", "a", ["game_shader.vantor_ab"]), ("game_shader.vantor_ab", "s", []), ("ui_x.vantor_ab", "x", ["game_shader.vantor_ab"]));
        game.Start();
        game.Read("a", "ui_x");
        var bundles = new AssetBundleMgr();
        bundles.UpdateLastLoadTime(new AssetInfo("a.vantor_ab", "text.txt"));
        var platform = (Headless)Loop.Platform;
        platform.RunFrame(29); // a bundle is unloaded 30 seconds after its last use
        bundles.UnloadUnusedBundle();
        Assert.NotNull(Find("a"));
        bundles.UpdateLastLoadTime(new AssetInfo("ui_x.vantor_ab", "text.txt")); // interface bundles stay loaded, with all that they depend on
        platform.RunFrame(2);
        bundles.UnloadUnusedBundle();
        Assert.Null(Find("a"));
        platform.RunFrame(100);
        bundles.UnloadUnusedBundle();
        Assert.NotNull(Find("ui_x"));
        Assert.NotNull(Find("game_shader"));

        static Bundle? Find(string name) => AssetBundleObjInfoManager.GetInstance().GetAssetBundleObjInfo(name + ".vantor_ab")!.AssetBundleObj;
    }

    public void Dispose() => _engine.Dispose();

    /// <summary>Lets time pass in frames of a quarter of a second.</summary>
    private void Pass(double seconds)
    {
        for (; seconds > 0; seconds -= 0.25)
        {
            _engine.RunFrame(0.25);
        }
    }

    private void Until(Func<bool> condition) => TestWait.Until(() =>
    {
        _engine.RunFrame(0.001);
        return condition();
    });
}
