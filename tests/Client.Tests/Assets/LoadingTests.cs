using System.Reflection;
using Vantor.ABManager;
using Vantor.ABManager.auto;
using Vantor.DevTools.Behaviours;
using Vantor.Tests.Core;

namespace Vantor.Tests.Assets;

/// <summary>Tests that every asset can be loaded, and how bundles are loaded and unloaded.</summary>
public sealed class LoadingTests
{
    [Fact]
    public void Every_asset_of_the_catalogue_can_be_loaded()
    {
        using var engine = new BareEngine();
        BareEngine.LoadAssets();
        var count = 0;
        Visit(ABResourcesFolder.GetInstance());
        Assert.True(count >= 901); // the number of assets when this test was written

        var panel = ABResourcesFolder.GetInstance().UI.Guild.GuildInvite.Prefab.InviteJoinPanel_prefab;
        Assert.Equal("ui_guild_guildinvite_prefab.vantor_ab/InviteJoinPanel.prefab", panel.path);
        Assert.Same(panel, ABResourcesFolder.GetInstance().UI.Guild.GuildInvite.Prefab.InviteJoinPanel_prefab);

        // Loads all assets of a folder and the folders in it.
        void Visit(object folder)
        {
            foreach (var field in folder.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            {
                if (field.GetValue(folder) is not AssetInfo asset)
                {
                    if (field.Name is not ("parts" or "look")) // parts of skins, and samples for designers: the game never loads them
                    {
                        Visit(field.GetValue(folder)!);
                    }
                    continue;
                }
                count++;
                Assert.True(AssetBundleLoader.GetInstance().SyncLoadAsset(asset) != null, asset.path);
            }
        }
    }

    /// <summary>Developer tools write files, and downloaded content must not do that.</summary>
    [Fact]
    public void Content_cannot_add_developer_tools()
    {
        var tools = typeof(BevPanel).Assembly.GetTypes().Where(static type => type.Namespace?.StartsWith("Vantor.DevTools", StringComparison.Ordinal) == true);
        Assert.DoesNotContain(tools, static type => type.IsDefined(typeof(ForContentAttribute)));
        Assert.Contains("BevPanel", Assert.ThrowsAny<FormatException>(static () => new ModelReader(static _ => null).Parse("", "<Model><Add component='BevPanel' /></Model>")).Message);
        Assert.Null(new PrefabReader().FindComponent(nameof(BevPanel)));
    }

    [Fact]
    public void Bundles_are_loaded_with_their_dependencies()
    {
        using var game = new Installation();
        // Each bundle has a name, a text, and a list of the bundles that it needs. The first three need each other in a circle.
        BundleSet.Write(game.ShippedBundles, version: 1, ("a.vantor_ab", "a", ["b.vantor_ab"]), ("b.vantor_ab", "b", ["c.vantor_ab"]), ("c.vantor_ab", "c", ["a.vantor_ab"]), ("d.vantor_ab", "d", []));
        game.Start();
        var asset = new AssetInfo("a.vantor_ab", "text.txt");
        var first = Installation.Loader.AsyncLoadAsset(asset);
        var second = Installation.Loader.AsyncLoadAsset(new AssetInfo("a.vantor_ab", "text.txt"));

        // While two requests are loading over several frames, a third one loads at once.
        first.MoveNext();
        second.MoveNext();
        Assert.Equal("a", game.Read("a"));
        Assert.Equal("a.vantor_ab b.vantor_ab c.vantor_ab", LoadedBundles());
        RoutineRunner.Run(first);
        RoutineRunner.Run(second);
        Assert.Equal("a", ((TextAsset)asset.AssetObject!).Text);

        Installation.Loader.UnloadAssetBundle("a.vantor_ab", unloadAllLoadedObjects: false); // keeps its assets
        Assert.Same(asset.AssetObject, Installation.Loader.SyncLoadAsset(asset));
        Assert.Equal("b.vantor_ab c.vantor_ab", LoadedBundles());

        RoutineRunner.Run(Installation.Loader.AsyncLoadBundle("a.vantor_ab"));
        RoutineRunner.Run(Installation.Loader.AsyncLoadAsset(asset));
        Installation.Loader.UnloadAssetBundle("a.vantor_ab", unloadAllLoadedObjects: true); // destroys its assets
        Assert.True(asset.AssetObject == null);
        Assert.NotNull(Installation.Loader.SyncLoadAsset(asset));
        Installation.Loader.UnloadAll(unloadAllLoadedObjects: true);
        Assert.Equal("", LoadedBundles());
    }

    [Fact]
    public void Asset_loads_despite_missing_dependencies()
    {
        using var game = new Installation();
        // "b" will be deleted, and "x" has never existed.
        BundleSet.Write(game.ShippedBundles, version: 1, ("a.vantor_ab", "a", ["b.vantor_ab"]), ("b.vantor_ab", "b", []), ("c.vantor_ab", "c", ["b.vantor_ab", "x.vantor_ab"]));
        File.Delete(Path.Combine(game.ShippedBundles, "b.vantor_ab"));
        game.Start();
        var asset = new AssetInfo("a.vantor_ab", "text.txt");
        RoutineRunner.Run(Installation.Loader.AsyncLoadAsset(asset));
        Assert.Equal("a", ((TextAsset)asset.AssetObject!).Text);
        Assert.Equal("a c - -", game.Read("a", "c", "b", "x")); // "-" stands for a bundle that can't be loaded
    }

    /// <summary>Returns the names of all loaded bundles.</summary>
    private static string LoadedBundles() =>
        string.Join(' ', AssetBundleObjInfoManager.GetInstance().ForeachAssetBundle.Where(bundle => bundle.AssetBundleObj != null).Select(bundle => bundle.BundleInfo.bundleName));
}
