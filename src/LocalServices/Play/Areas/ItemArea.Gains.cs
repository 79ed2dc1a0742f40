namespace Vantor.LocalServices;

/// <content>Decides what the player gets for using items.</content>
internal sealed partial class ItemArea
{
    /// <summary>In the table of reward boxes, the CardType for fragments of heroes. All other types stand for cards of buildings.</summary>
    private const int _heroFragments = 1;

    /// <summary>
    /// Returns what the player gets for using an item; null if that isn't possible. Other effects, such as a new hero, happen here at once.
    /// </summary>
    /// <param name="giftPackChoice">Id of the item that the player has chosen from a gift pack. Ignored for everything else.</param>
    private List<QuestReward>? ApplyItem(ItemInfo item, int count, int giftPackChoice)
    {
        // What value1 to value5 mean depends on the type of item. content/data/Numbers.md lists all meanings.
        switch ((EM_SuperType)item.SuperType)
        {
            case EM_SuperType.E_Res: // value1 is the resource, value2 the amount
                return [Purse.Resource((ResourceType)item.value1, item.value2 * count)];
            case EM_SuperType.E_HangItem: // harvest items
                return [ConvertToResource(Tables, Island, new() { ItemId = item.Id, Num = count })];
            case EM_SuperType.E_Box or EM_SuperType.E_PlunderArenaAward_Shop when item.value1 > 0: // value1 is the drop list
                return Repeat(count, () => RollDropList(Tables, item.value1));
            case EM_SuperType.E_GiftPack when item.GiftPackList.Find(choice => choice.ItemId == giftPackChoice) is { } choice:
                return [new() { ItemId = choice.ItemId, Num = choice.Num * count }];
            case EM_SuperType.E_PlunderArenaAward_Shop when Tables.Get<GiftInfoList>()._List.GetValueOrDefault(item.Id) is { } box:
                return Repeat(count, () => OpenBox(Tables, box, Player).Select(gain => ConvertToResource(Tables, Island, gain)));
            case EM_SuperType.E_HeroSoulStone when item.value2 > 0 && count % item.value2 == 0: // value1 is the quality of the random hero card, value2 its price in echo stones
                return Repeat(count / item.value2, () => [new() { ItemId = Pick(Cards(Tables, EM_SuperType.E_Card).Where(card => card.Quality == item.value1)).Id, Num = 1 }]);
            case EM_SuperType.E_Card:
                return Repeat(count, () => Roster.UseHeroCard(item));
            case EM_SuperType.E_Treasure when count == 1 && Session.Treasures.UseFromBag(item.Id):
                return [];
            case EM_SuperType.E_BuildQueue: // value1 is a number of days
                AddBuilder(item.value1 * count);
                return [];
            default:
                return null;
        }
    }

    /// <summary>
    /// Converts harvest items into a resource. Returns all other gains unchanged. A harvest item brings what the island now produces in a certain time:
    /// value1 is this time in seconds, value5 the resource.
    /// </summary>
    public static QuestReward ConvertToResource(DesignTables tables, IslandRules island, QuestReward gain) =>
        tables.Get<ItemInfoList>()._List.GetValueOrDefault(gain.ItemId) is { SuperType: (byte)EM_SuperType.E_HangItem } item
            ? Purse.Resource((ResourceType)item.value5, (int)Math.Min(island.ProductionOf(item.value5) * item.value1 * gain.Num / ServerClock.SecondsAnHour, int.MaxValue)) : gain;

    /// <summary>Draws several times, and returns the sum by item.</summary>
    private static List<QuestReward> Repeat(int times, Func<IEnumerable<QuestReward>> draw) =>
    [
        .. from gain in Enumerable.Range(0, times).SelectMany(_ => draw())
           group gain by gain.ItemId into gains
           select new QuestReward { ItemId = gains.Key, Num = gains.Sum(gain => gain.Num) },
    ];

    private static T Pick<T>(IEnumerable<T> items)
    {
        var all = items.ToArray();
        return all[Random.Shared.Next(all.Length)];
    }

    private static QuestReward RollDrop(DropInfo drop) => new() { ItemId = drop.ItemId, Num = Random.Shared.Next(drop.Min, drop.Max + 1) };

    /// <summary>Draws one item from each entry of a drop list.</summary>
    public static IEnumerable<QuestReward> RollDropList(DesignTables tables, int listId) =>
        (tables.Get<DropListInfo>()._List.GetValueOrDefault(listId)?._List ?? []).Select(entry => RollDrop(Pick(tables.Get<DropInfoDic>()._List[entry]._List)));

    /// <summary>Chooses the content of a reward box. Which heroes are possible depends on the player's arena tier.</summary>
    public static IEnumerable<QuestReward> OpenBox(DesignTables tables, GiftInfo box, PlayerState player) =>
        box.ResContent.Select(RollDrop).Concat(
            from content in box.Content
            let cards = content.CardType == _heroFragments
                ? Cards(tables, EM_SuperType.E_CardShard).Where(card => !(tables.Get<HeroInfoList>()._List.GetValueOrDefault(card.Id)?.ArenaLv > player.ArenaTierForBoxes))
                : BuildingCards(tables, content.TotalNum, player)
            from _ in Enumerable.Range(0, content.Kind) // Kind is the number of draws. The same card can be drawn more than once
            select new QuestReward { ItemId = Pick(cards).Id, Num = Math.Max(1, content.TotalNum / content.Kind) });

    /// <summary>Returns the building cards that a reward box can hold. Leaves out cards of which the player has enough, unless there are no others.</summary>
    /// <param name="count">Number of cards in the box. Buildings that need fewer cards for all their levels are left out.</param>
    private static List<ItemInfo> BuildingCards(DesignTables tables, int count, PlayerState player)
    {
        var cards = Cards(tables, EM_SuperType.E_BuildCard).Where(card => CountNeeded(card, level: -1) >= count).ToList(); // -1: as if the building were locked
        var useful = cards.FindAll(card => CountNeeded(card, player.UnlockedBuildings.Data.TryGetValue(card.value1, out var level) ? level : -1) > CountHeld(card));
        return useful.Count > 0 ? useful : cards;

        int CountNeeded(ItemInfo card, int level) => // value1 is the kind of building
            tables.Get<BuildingInfoList>()._List.GetValueOrDefault(card.value1)?.BuildingLevelInfoList.Skip(level + 1).Sum(static next => next.UpItem.Sum(static price => price.Num)) ?? 0;

        long CountHeld(ItemInfo card) => player.Items.Data.FirstOrDefault(item => item.ItemId == card.Id)?.Count ?? 0;
    }

    private static IEnumerable<ItemInfo> Cards(DesignTables tables, EM_SuperType kind) => tables.Get<ItemInfoList>()._List.Values.Where(item => (EM_SuperType)item.SuperType == kind);
}
