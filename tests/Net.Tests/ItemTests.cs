using BuildingMsg;
using HeroMsg;
using ItemMsg;
using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>Items used on the local game server, one of each kind that does something.</summary>
public sealed class ItemTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Pouches_and_chests_bring_what_is_in_them()
    {
        var (pouch, gold) = (Give(EM_SuperType.E_Res, 3), _player.Resources[1]);
        Assert.Equal(pouch.value2 * 2, Use(pouch, 2).ResourceData.Single().Count);
        Assert.Equal((gold + (pouch.value2 * 2), 1), (_player.Resources[1], _player.Items[(uint)pouch.Id]));
        Assert.Equal(5, Use(pouch, 2).RetCode);

        var before = _player.Items.ToDictionary();
        var chest = Give(EM_SuperType.E_Box, 4);
        var found = Use(chest, 4).ItemData;
        Assert.NotEmpty(found);
        Assert.All(found, item => Assert.Equal(before.GetValueOrDefault(item.ItemId) + item.Count, _player.Items[item.ItemId]));

        var choice = Give(EM_SuperType.E_GiftPack, 1);
        Assert.Equal(1, Use(choice, 1).RetCode);
        Assert.Equal((uint)choice.GiftPackList[1].ItemId, Use(choice, 1, choice.GiftPackList[1].ItemId).ItemData.Single().ItemId);
    }

    [Fact]
    public void A_heros_card_brings_the_hero_or_fragments_of_him()
    {
        var heroes = _player.Hear(MSG_NOTICE_ADD_HERO.Parser);
        var card = Give(EM_SuperType.E_Card, 2, item => item.value1 > 2002);

        Assert.Empty(Use(card, 1).ItemData);
        Assert.Equal(card.value1, heroes.Single().Data.Single().HeroId);
        Assert.Equal(((uint)card.value1, (uint)card.value4), Use(card, 1).ItemData.Select(item => (item.ItemId, item.Count)).Single());

        var shard = Give(EM_SuperType.E_CardShard, 100, item => item.value1 != card.value1 && item.value1 > 2002);
        Assert.Equal(shard.value1, _player.Ask(new MSG_REQUEST_SHARD_TO_HERO { HeroShardId = (uint)shard.Id }, MSG_RESP_SHARD_TO_HERO.Parser).HeroId);
        Assert.Equal(100 - shard.value4, _player.Items[(uint)shard.Id]);
    }

    [Fact]
    public void A_builders_contract_lets_two_buildings_rise_at_once()
    {
        Assert.Equal(0, Raise(2));
        Assert.Equal(6, Raise(3));

        Use(Give(EM_SuperType.E_BuildQueue, 1), 1);

        Assert.Equal(0, Raise(3));
    }

    [Theory]
    [InlineData("give -1 50", 0)]
    [InlineData("give 5001 2", 0)]
    [InlineData("hero 2005", 0)]
    [InlineData("hero 2001", 8)] // has him
    [InlineData("give 3 1", 7)]
    [InlineData("give gold", 4)]
    [InlineData("fly", 3)]
    [InlineData("", 1)]
    public void Developers_have_commands(string command, int result) =>
        Assert.Equal(result, _player.Ask(new GmMsg.MSG_REQUEST_GM_CMD { Cmd = command }, GmMsg.MSG_RESP_GM_CMD.Parser).RetCode);

    private int Raise(int building) => _player.Ask(new MSG_REQUEST_CREATEBUILD { IndexId = building }, MSG_RESP_CREATEBUILD.Parser).RetCode;

    private ItemInfo Give(EM_SuperType kind, int count, Func<ItemInfo, bool>? isWanted = null)
    {
        var item = _player.Tables.Get<ItemInfoList>()._List.Values.First(item => item.SuperType == (int)kind && isWanted?.Invoke(item) != false);
        _player.Give(item.Id, count);
        return item;
    }

    private MSG_RESP_USE_ITEM Use(ItemInfo item, uint count, int selected = 0) =>
        _player.Ask(new MSG_REQUEST_USE_ITEM { ItemId = (uint)item.Id, Count = count, SelectedItemId = (uint)selected }, MSG_RESP_USE_ITEM.Parser);
}
