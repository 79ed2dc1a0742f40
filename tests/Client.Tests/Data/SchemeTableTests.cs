using Vantor.ABManager;
using Vantor.Data.Serialize;
using Vantor.Tests.Core;

namespace Vantor.Tests.Data;

public sealed class SchemeTableTests : IDisposable
{
    private readonly Bare _engine = new();
    private readonly List<string> _log = [];

    public SchemeTableTests() => Log.Written += Listen;

    public void Dispose()
    {
        Log.Written -= Listen;
        _engine.Dispose();
    }

    [Fact]
    public void A_table_is_used_whole_or_not_at_all()
    {
        byte[] shops = [1, 0, 0, 0, 5, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 10, 0, 0, 0];

        Assert.Equal(10, Decode(shops)!._List[5]._List[1].Number);
        Assert.Empty(_log);

        Assert.Null(Decode(shops[..^1]));
        Assert.Contains("ShopList.txt is damaged. ShopInfoList: a count of 1 at 8, with only 7 bytes", Assert.Single(_log));
    }

    [Fact]
    public void A_table_that_is_not_there_is_empty()
    {
        Assert.Null(SchemeTable.Find<ShopInfoList>());
        Assert.Empty(SchemeTable.Read<ShopInfoList>()._List);
        Assert.Equal(0, SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildCreateCondition.Item);
    }

    [Fact]
    public void An_object_comes_out_of_an_asset_only_as_what_it_is()
    {
        var tool = new SerializeTool();
        var asset = new AssetInfo("config.vantor_ab", "object.txt") { AssetObject = new TextAsset(ObjectFormat.Write(new AssetInfo("a", "b"))) };

        Assert.Equal("a/b", tool.DeserializeData<AssetInfo>(asset)!.path);
        Assert.Null(tool.DeserializeData<string>(asset));
        Assert.StartsWith("object.txt失败", Assert.Single(_log));
    }

    [Fact]
    public void An_update_makes_all_managers_anew()
    {
        var before = SchemeMgr.singleton.GetShopInfoMgr();
        Assert.Same(before, SchemeMgr.singleton.GetShopInfoMgr());

        SchemeMgr.singleton.Dispose();

        Assert.NotSame(before, SchemeMgr.singleton.GetShopInfoMgr());
    }

    private static ShopInfoList? Decode(byte[] bytes)
    {
        var asset = new AssetInfo("data_scheme.vantor_ab", "ShopList.txt") { AssetObject = new TextAsset(bytes) };
        var table = SchemeTable.Decode<ShopInfoList>(asset);
        Assert.True(asset.AssetObject == null);
        return table;
    }

    private void Listen(LogLevel level, string message)
    {
        if (level == LogLevel.Error)
        {
            _log.Add(message);
        }
    }
}
