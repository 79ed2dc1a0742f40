using Vantor.ABManager;
using Vantor.Data.Serialize;
using Vantor.Tests.Core;

namespace Vantor.Tests.Data;

/// <summary>Tests how the design tables are read from files that may be damaged or missing.</summary>
public sealed class SchemeTableTests : IDisposable
{
    private readonly BareEngine _engine = new();
    private readonly List<string> _log = [];

    public SchemeTableTests() => Log.Written += Listen;

    public void Dispose()
    {
        Log.Written -= Listen;
        _engine.Dispose();
    }

    [Fact]
    public void Damaged_table_is_not_used()
    {
        byte[] shops =
        [
            1, 0, 0, 0, // the number of shops
            5, 0, 0, 0, // the type of the shop
            1, 0, 0, 0, // at byte 8: the number of its entries
            1, 0, 0, 0, // the player's level to which the entry belongs
            10, 0, 0, 0, // the entry's field "Number"
        ];

        Assert.Equal(10, Decode(shops)!._List[5]._List[1].Number);
        Assert.Empty(_log);

        Assert.Null(Decode(shops[..^1]));
        Assert.Contains("ShopList.txt is damaged. ShopInfoList: a count of 1 at 8, with only 7 bytes", Assert.Single(_log));
    }

    [Fact]
    public void Missing_table_is_empty()
    {
        Assert.Null(SchemeTable.Find<ShopInfoList>());
        Assert.Empty(SchemeTable.Read<ShopInfoList>()._List);
        Assert.Equal(0, SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildCreateCondition.Item);
    }

    [Fact]
    public void Asset_cannot_be_read_as_another_type()
    {
        var tool = new SerializeTool();
        var asset = new AssetInfo("config.vantor_ab", "object.txt") { AssetObject = new TextAsset(ObjectFormat.Write(new AssetInfo("a", "b"))) };

        Assert.Equal("a/b", tool.DeserializeData<AssetInfo>(asset)!.path);
        Assert.Null(tool.DeserializeData<string>(asset));
        Assert.StartsWith("object.txt失败", Assert.Single(_log)); // "failed"
    }

    [Fact]
    public void Table_managers_are_recreated_after_an_update()
    {
        var before = SchemeMgr.singleton.GetShopInfoMgr();
        Assert.Same(before, SchemeMgr.singleton.GetShopInfoMgr());

        SchemeMgr.singleton.Dispose(); // called when an update has been downloaded

        Assert.NotSame(before, SchemeMgr.singleton.GetShopInfoMgr());
    }

    /// <summary>Reads a table of shops; null if it is damaged.</summary>
    private static ShopInfoList? Decode(byte[] bytes)
    {
        var asset = new AssetInfo("data_scheme.vantor_ab", "ShopList.txt") { AssetObject = new TextAsset(bytes) };
        var table = SchemeTable.Decode<ShopInfoList>(asset);
        Assert.True(asset.AssetObject == null); // Decode releases the file, even if it is damaged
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
