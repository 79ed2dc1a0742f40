using Vantor.ABManager;
using Vantor.Game.GameResources.Data;
using Vantor.Tests.Core;

namespace Vantor.Tests.Render;

/// <summary>Tests the assets in the table NodeRes: effects and other objects of the 3D world.</summary>
public sealed class NodeTests : IDisposable
{
    private readonly BareEngine _engine = new();

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Every_asset_in_the_table_is_valid()
    {
        BareEngine.LoadAssets();
        var assets = SchemeTable.Read<NodeRes>("data_game.vantor_ab").NodeAssetList;
        Assert.NotEmpty(assets);
        foreach (var (id, asset) in assets)
        {
            var loaded = AssetBundleLoader.GetInstance().SyncLoadAsset(asset);
            Assert.True(loaded is SceneObject or Material, $"asset {id}: {asset.path}");
            if (loaded is SceneObject template)
            {
                SceneObject.Instantiate(template);
            }
        }
        _engine.RunFrame(0.1);
        // This object holds a building's model. Its animator lifts the model while the player moves the building.
        const int holderId = 28;
        var holder = SceneObject.Instantiate((SceneObject)AssetBundleLoader.GetInstance().SyncLoadAsset(assets[holderId])!);
        Assert.NotNull(holder.Transform.Find("GD/BuildingGD")!.GetComponent<Animator>());
    }
}
