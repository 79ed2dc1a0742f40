using Vantor.ABManager;
using Vantor.Game.GameResources.Data;
using Vantor.Tests.Core;

namespace Vantor.Tests.Render;

/// <summary>Tests the assets that appear in battles when a unit's behaviour runs, such as effects. Each asset belongs to a node of a behaviour.</summary>
public sealed class NodeTests : IDisposable
{
    private readonly BareEngine _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Every_node_in_the_table_has_a_valid_asset()
    {
        BareEngine.LoadAssets();
        var nodes = SchemeTable.Read<NodeRes>("data_game.vantor_ab").NodeAssetList;
        Assert.NotEmpty(nodes);
        foreach (var (id, asset) in nodes)
        {
            var loaded = AssetBundleLoader.GetInstance().SyncLoadAsset(asset);
            Assert.True(loaded is SceneObject or Material, $"node {id}: {asset.path}");
            if (loaded is SceneObject template)
            {
                SceneObject.Instantiate(template);
            }
        }
        _game.Pass(0.1);
        // Every building gets a copy of this node's object. The object's animator lifts the building while the player moves it.
        const int buildingNode = 28;
        var building = SceneObject.Instantiate((SceneObject)AssetBundleLoader.GetInstance().SyncLoadAsset(nodes[buildingNode])!);
        Assert.NotNull(building.Transform.Find("GD/BuildingGD")!.GetComponent<Animator>());
    }
}
