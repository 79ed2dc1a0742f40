using BuildingMsg;
using HeroMsg;
using ItemMsg;
using RaceGiftMsg;
using RewardBarMsg;
using Vantor.Data.Scheme.Info;
using Vantor.LocalServices;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>Tests items, heroes and developer commands on the local game server.</summary>
public sealed class ItemTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Pouches_and_boxes_give_their_contents()
    {
        _player.Give(ResourceType.RT_AccountExp, 1_000_000); // the box requires a level
        var (pouch, gold) = (Give(EM_SuperType.E_Res, 3), _player.Resources[(int)ResourceType.RT_Gold]);
        var owned = _player.Items[(uint)pouch.Id];
        Assert.Equal(pouch.value2 * 2, Use(pouch, 2).ResourceData.Single().Count);
        Assert.Equal((gold + (pouch.value2 * 2), owned - 2), (_player.Resources[(int)ResourceType.RT_Gold], _player.Items[(uint)pouch.Id]));
        Assert.Equal((int)ItemRetCode.Msg_Error_No_Item, Use(pouch, (uint)owned - 1).RetCode); // one more than the player has left

        var before = _player.Items.ToDictionary();
        var box = Give(EM_SuperType.E_Box, 4);
        var found = Use(box, 4).ItemData;
        Assert.NotEmpty(found);
        Assert.All(found, item => Assert.Equal(before.GetValueOrDefault(item.ItemId) + item.Count, _player.Items[item.ItemId]));

        var choiceBox = Give(EM_SuperType.E_GiftPack, 1);
        Assert.Equal((int)ItemRetCode.Msg_Error_Item_Not_Use, Use(choiceBox, 1).RetCode); // the player hasn't chosen an item
        Assert.Equal((uint)choiceBox.GiftPackList[1].ItemId, Use(choiceBox, 1, choiceBox.GiftPackList[1].ItemId).ItemData.Single().ItemId);
    }

    /// <summary>Tests the items that the player uses in the bag.</summary>
    [Fact]
    public void All_usable_items_have_an_effect()
    {
        const byte buildingCard = 5; // this type of item isn't shown in the bag
        EM_SuperType[] usedElsewhere =
        [
            EM_SuperType.E_None, EM_SuperType.E_CardShard, EM_SuperType.E_Shard, EM_SuperType.E_Treasure, EM_SuperType.E_Speedup, EM_SuperType.E_CardObjects,
            EM_SuperType.E_ShowdownExtra, EM_SuperType.E_HeroRunes, EM_SuperType.E_Equip, EM_SuperType.E_EquipCurrency,
        ];
        _player.Give(ResourceType.RT_AccountExp, 1_000_000); // one box requires a level
        var usableItems = _player.Tables.Get<ItemInfoList>()._List.Values
            .Where(item => item is { ShowFlag: 1, TypeId: not buildingCard } && !usedElsewhere.Contains((EM_SuperType)item.SuperType)).ToArray();
        Assert.NotEmpty(usableItems);
        foreach (var item in usableItems)
        {
            // Some comparisons have the item's id on both sides, so that a failure shows which item it was.
            var count = (uint)((EM_SuperType)item.SuperType == EM_SuperType.E_HeroSoulStone ? item.value2 : 1); // value2 is the number of echo stones for a hero card
            _player.Give(item.Id, (int)count);
            if ((EM_SuperType)item.SuperType == EM_SuperType.E_SellItem)
            {
                var balance = _player.Resources[item.value1];
                Assert.Equal((item.Id, 0), (item.Id, _player.Ask(new MSG_REQUEST_SELL_ITEM { Data = new() { ItemId = (uint)item.Id, Count = 1 } }, MSG_RESP_SELL_ITEM.Parser).RetCode));
                Assert.Equal(balance + item.value2, _player.Resources[item.value1]);
                continue;
            }
            var used = Use(item, count, item.GiftPackList.FirstOrDefault()?.ItemId ?? 0);
            Assert.Equal((item.Id, 0), (item.Id, used.RetCode));
            Assert.True(used.ItemData.Count + used.ResourceData.Count > 0 || (EM_SuperType)item.SuperType is EM_SuperType.E_Card or EM_SuperType.E_BuildQueue);
        }
    }

    [Theory]
    [InlineData(5041, 2)] // gold, from the gold mine
    [InlineData(5046, 4)] // crystal, from the crystal well
    public void Harvest_item_gives_what_the_island_produces_in_an_hour(int item, int producer)
    {
        var harvest = _player.Tables.Get<ItemInfoList>()._List[item];
        _player.Give(item, 3);
        var hourlyProduction = _player.Tables.Get<BuildingInfoList>()._List[producer].BuildingLevelInfoList[0].ProductivityHour;
        Assert.Equal(hourlyProduction * 3, Use(harvest, 3).ResourceData.Single().Count);
    }

    [Fact]
    public void Raid_box_opens_sooner_for_five_adverts_a_day()
    {
        const int goldenBox = 5803; // takes eight hours
        const int secondsBetweenAdverts = 600;
        const int secondsSaved = 1800;
        _player.Server.ChangePlayer(7, static player => player.RewardBar.Bars.Add(
            Enumerable.Range(0, 2).Select(static slot => new REWARD_BAR_INFO { SlotId = (uint)slot, ItemId = goldenBox, Status = BAR_STATUS.BsUnopened })));
        var readyAt = Open(slot: 0);
        for (var advert = 1u; advert <= 5; advert++)
        {
            Assert.Equal((0, readyAt - (advert * secondsSaved)), WatchAdvert(slot: 0));
            _player.Clock.Pass(secondsBetweenAdverts);
        }
        Assert.Equal((int)RewardBarRetCode.Msg_Error_RewardBar_TimesLimit, WatchAdvert(slot: 0).Result);

        _player.Clock.Pass(86_400);
        readyAt = Open(slot: 1);
        Assert.Equal((0, readyAt - secondsSaved), WatchAdvert(slot: 1));

        ulong Open(uint slot) => _player.Ask(new MSG_REQUEST_REWARD_BAR_OPEN { SlotId = slot, Mode = OPEN_MODE.OmFree }, MSG_RESP_REWARD_BAR_OPEN.Parser).RefreshAt;

        (int Result, ulong ReadyAt) WatchAdvert(uint slot)
        {
            var answer = _player.Ask(new MSG_REQUEST_REWARD_BAR_SPEED_UP { SlotId = slot, Mode = OPEN_MODE.OmFree }, MSG_RESP_REWARD_BAR_SPEED_UP.Parser);
            return (answer.RetCode, answer.RefreshAt);
        }
    }

    [Fact]
    public void Arena_points_are_protected_by_three_adverts_a_day()
    {
        const int secondsBetweenAdverts = 1800;
        _player.Give(ResourceType.RT_AccountExp, 1_000_000);
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(_ => WatchAdvert()));
        _player.Clock.Pass(86_400);
        Assert.True(WatchAdvert());

        bool WatchAdvert()
        {
            _player.Clock.Pass(secondsBetweenAdverts);
            return _player.Ask(new AccountMsg.MSG_REQUEST_AD_WELFARE { AdType = AccountMsg.EM_AD_TYPE.EArenaPointProtect }, AccountMsg.MSG_RESP_AD_WELFARE.Parser).RetCode == 0;
        }
    }

    [Fact]
    public void Star_shards_do_not_become_fragments_of_heroes_with_a_higher_quality()
    {
        var shard = Give(EM_SuperType.E_Shard, 5); // value1 is the highest quality of the heroes for whom the shard can be used
        var fragments = _player.Tables.Get<ItemInfoList>()._List.Values.Where(item => item.SuperType == (int)EM_SuperType.E_CardShard).ToLookup(item => (int)item.Quality);

        Assert.Equal(0, ConvertShards(fragments[shard.value1].First()));
        Assert.NotEqual(0, ConvertShards(fragments[shard.value1 + 1].First()));
        Assert.Equal(3, _player.Items[(uint)shard.Id]);

        int ConvertShards(ItemInfo fragment) => _player.Ask(
            new MSG_REQUEST_SHARD_TO_CARD_SHARD { ShardId = (uint)shard.Id, CardShardId = (uint)fragment.Id, Count = 2 }, MSG_RESP_SHARD_TO_CARD_SHARD.Parser).RetCode;
    }

    [Fact]
    public void Hero_card_gives_the_hero_or_fragments()
    {
        const int lastInitialHero = 2002; // new players have the heroes 2001 and 2002; value1 is the hero of a card
        var heroes = _player.Hear(MSG_NOTICE_ADD_HERO.Parser);
        var card = Give(EM_SuperType.E_Card, 2, static item => item.value1 > lastInitialHero);

        Assert.Empty(Use(card, 1).ItemData);
        Assert.Equal(card.value1, heroes.Single().Data.Single().HeroId);
        // A second card becomes fragments of the hero. value4 is their number, and their item id is the hero's id.
        Assert.Equal(((uint)card.value1, (uint)card.value4), Use(card, 1).ItemData.Select(item => (item.ItemId, item.Count)).Single());

        var fragment = Give(EM_SuperType.E_CardShard, 100, item => item.value1 != card.value1 && item.value1 > lastInitialHero);
        Assert.Equal(fragment.value1, _player.Ask(new MSG_REQUEST_SHARD_TO_HERO { HeroShardId = (uint)fragment.Id }, MSG_RESP_SHARD_TO_HERO.Parser).HeroId);
        Assert.Equal(100 - fragment.value4, _player.Items[(uint)fragment.Id]); // value4: the fragments that the hero costs
    }

    [Fact]
    public void Two_hundred_cards_can_be_drawn_each_day_for_tickets_or_gems()
    {
        const int ticket = 105;
        _player.Give(ResourceType.RT_AccountExp, 1_000_000);
        _player.Give(ResourceType.RT_Gem, 10_000);
        _player.Give(ticket, 200);
        var gems = _player.Resources[(int)ResourceType.RT_Gem];
        var kind = _player.Tables.Get<RaceGiftListInfo>()._List.First(static kind => kind.CostItemId == ticket);
        var cards = _player.Tables.Get<ItemInfoList>().HeroCardList;
        cards.Keys.Skip(1).ToList().ForEach(hero => cards.Remove(hero)); // leaves a single hero, whom few draws bring by chance
        Assert.Equal(20, Enumerable.Range(0, 21).Count(_ => DrawTen() == 0));
        Assert.Equal(gems, _player.Resources[(int)ResourceType.RT_Gem]);

        _player.Clock.Pass(86_400);
        Assert.Equal(0, DrawTen());
        Assert.Equal(gems - kind.TenGetCostValue, _player.Resources[(int)ResourceType.RT_Gem]);

        int DrawTen()
        {
            var answer = _player.Ask(new MSG_REQUEST_DRAW_HERO { GiftId = (uint)kind.GiftId, IsTenDraw = true }, MSG_RESP_DRAW_HERO.Parser);
            Assert.True(answer.RetCode != 0 || answer.Data.Any(item => item.ItemId == cards.Values.Single().ItemId), "ten draws have brought no hero");
            return answer.RetCode;
        }
    }

    [Fact]
    public void Draws_for_a_race_bring_its_heroes_more_often()
    {
        const int race = 1;
        var heroes = _player.Tables.Get<HeroInfoList>()._List.Values.ToList();
        Assert.True(CountDraws(race) > 2 * CountDraws(chosenRace: 0));

        // Returns how many of a thousand draws, evenly distributed, bring a hero of the race.
        int CountDraws(int chosenRace) => Enumerable.Range(0, 1000).Count(draw => DrawChances.Shared.ChooseHero(draw / 1000.0, heroes, chosenRace)?.Race == race);
    }

    [Theory]
    [InlineData(60, 0)]
    [InlineData(61, 100)]
    public void Resetting_a_hero_costs_gems_above_level_60(int level, int price)
    {
        const int hero = 2001;
        _player.Give(ResourceType.RT_Gem, 100);
        var gems = _player.Resources[(int)ResourceType.RT_Gem];
        _player.Server.ChangePlayer(7, player => player.Heroes.Data.Single(static other => other.HeroId == hero).Level = level);
        Assert.Equal(1, _player.Ask(new MSG_REQUEST_LEVEL_RESET { HeroId = hero }, MSG_RESP_LEVEL_RESET.Parser).Level);
        Assert.Equal(gems - price, _player.Resources[(int)ResourceType.RT_Gem]);
    }

    [Fact]
    public void Builders_contract_allows_two_upgrades_at_once()
    {
        // Indexes of buildings on the island.
        const int mine = 2;
        const int well = 3;
        Assert.Equal(0, Upgrade(mine));
        Assert.Equal(6, Upgrade(well)); // the only builder is busy

        Use(Give(EM_SuperType.E_BuildQueue, 1), 1);

        Assert.Equal(0, Upgrade(well));
    }

    [Theory]
    [InlineData("give -1 50", 0)]
    [InlineData("give 5001 2", 0)]
    [InlineData("hero 2005", 0)]
    [InlineData("hero 2001", 8)] // the player already has this hero
    [InlineData("give 3 1", 7)] // no item has the id 3
    [InlineData("give gold", 4)] // wrong arguments
    [InlineData("fly", 3)] // there is no such command
    [InlineData("", 1)] // no command at all
    public void Developer_commands_return_the_right_code(string command, int result) =>
        Assert.Equal(result, _player.Ask(new GmMsg.MSG_REQUEST_GM_CMD { Cmd = command }, GmMsg.MSG_RESP_GM_CMD.Parser).RetCode);

    private int Upgrade(int indexId) => _player.Ask(new MSG_REQUEST_CREATEBUILD { IndexId = indexId }, MSG_RESP_CREATEBUILD.Parser).RetCode;

    private ItemInfo Give(EM_SuperType kind, int count, Func<ItemInfo, bool>? matches = null)
    {
        var item = _player.Tables.Get<ItemInfoList>()._List.Values.First(item => item.SuperType == (int)kind && matches?.Invoke(item) != false);
        _player.Give(item.Id, count);
        return item;
    }

    private MSG_RESP_USE_ITEM Use(ItemInfo item, uint count, int selected = 0) =>
        _player.Ask(new MSG_REQUEST_USE_ITEM { ItemId = (uint)item.Id, Count = count, SelectedItemId = (uint)selected }, MSG_RESP_USE_ITEM.Parser);
}
