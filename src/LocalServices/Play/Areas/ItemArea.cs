using AccountMsg;
using HeroMsg;
using ItemMsg;
using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.LocalServices;

/// <summary>The bag, and what comes of using its items.</summary>
internal sealed class ItemArea : Area
{
    private const int _secondsADay = 86_400;

    public ItemArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_GET_ITEM>(_ => Enter());
        On<MSG_REQUEST_USE_ITEM>(request => Send(Use((int)request.ItemId, (int)request.Count, (int)request.SelectedItemId)));
        On<MSG_REQUEST_SHARD_TO_HERO>(request => Send(JoinShards((int)request.HeroShardId)));
    }

    public override void Enter() => Send(Player.Items);

    private MSG_RESP_USE_ITEM Use(int itemId, int count, int selected)
    {
        if (itemId <= 0 || count <= 0 || Purse.Amount(itemId) < count)
        {
            return new() { RetCode = (int)Refusal.TooExpensive, UseItemId = (uint)itemId };
        }
        if (!Tables.Get<ItemInfoList>()._List.TryGetValue(itemId, out var item) || YieldOf(item, count, selected) is not { } gains)
        {
            return new() { RetCode = (int)Refusal.Unknown, UseItemId = (uint)itemId };
        }
        Purse.Pay(new QuestReward { ItemId = itemId, Num = count });
        if ((EM_SuperType)item.SuperType == EM_SuperType.E_BuildQueue)
        {
            OpenQueue(item.value1 * count);
        }
        Purse.Gain(gains);
        return new()
        {
            UseItemId = (uint)itemId,
            SuperType = item.SuperType,
            ItemData = { gains.Where(gain => gain.ItemId > 0).Select(gain => new ITEM_INFO { ItemId = (uint)gain.ItemId, Count = (uint)gain.Num }) },
            ResourceData = { gains.Where(gain => gain.ItemId < 0).Select(gain => new RESOURCE_INFO { ResourceType = -gain.ItemId, Count = gain.Num }) },
        };
    }

    /// <summary>What the player gets for an item, or null if it can't be used like this.</summary>
    private List<QuestReward>? YieldOf(ItemInfo item, int count, int selected)
    {
        switch ((EM_SuperType)item.SuperType)
        {
            case EM_SuperType.E_Res or EM_SuperType.E_SellItem:
                return [new() { ItemId = -item.value1, Num = item.value2 * count }];
            case EM_SuperType.E_HangItem:
                return [new() { ItemId = -item.value5, Num = (int)(Home.ProductionOf(item.value5) * item.value1 * count) }];
            case EM_SuperType.E_Box:
                return [.. Enumerable.Range(0, count).SelectMany(_ => Draw(item.value1)).GroupBy(gain => gain.ItemId).Select(Sum)];
            case EM_SuperType.E_GiftPack when item.GiftPackList.Find(choice => choice.ItemId == selected) is { } choice:
                return [new() { ItemId = choice.ItemId, Num = choice.Num * count }];
            case EM_SuperType.E_Card:
                return [.. Enumerable.Range(0, count).SelectMany(_ => Welcome(item.value1, item.value4))];
            case EM_SuperType.E_BuildQueue:
                return [];
            default:
                return null;
        }
    }

    private static QuestReward Sum(IGrouping<int, QuestReward> gains) => new() { ItemId = gains.Key, Num = gains.Sum(gain => gain.Num) };

    /// <summary>One thing from each entry of a drop.</summary>
    private IEnumerable<QuestReward> Draw(int drop)
    {
        var entries = Tables.Get<DropInfoDic>()._List;
        foreach (var entry in Tables.Get<DropListInfo>()._List.GetValueOrDefault(drop)?._List ?? [])
        {
            var things = entries[entry]._List;
            var thing = things[Random.Shared.Next(things.Count)];
            yield return new() { ItemId = thing.ItemId, Num = Random.Shared.Next(thing.Min, thing.Max + 1) };
        }
    }

    /// <summary>A hero who is there already leaves fragments instead.</summary>
    private IEnumerable<QuestReward> Welcome(int heroId, int fragments)
    {
        if (Roster.Has(heroId))
        {
            yield return new() { ItemId = heroId, Num = fragments };
            yield break;
        }
        Roster.Add(heroId);
    }

    private MSG_RESP_SHARD_TO_HERO JoinShards(int shard)
    {
        if (!Tables.Get<ItemInfoList>()._List.TryGetValue(shard, out var item) || (EM_SuperType)item.SuperType != EM_SuperType.E_CardShard
            || Roster.Has(item.value1))
        {
            return new() { RetCode = (int)Refusal.Unknown };
        }
        if (!Purse.Pay(new QuestReward { ItemId = shard, Num = item.value4 }))
        {
            return new() { RetCode = (int)Refusal.TooExpensive };
        }
        Roster.Add(item.value1);
        return new() { HeroId = item.value1 };
    }

    /// <summary>A second construction at once, for some days more.</summary>
    private void OpenQueue(int days)
    {
        var role = Player.Role;
        role.BuildQueueExperTime = Math.Max(role.BuildQueueExperTime, Clock.Seconds) + (days * _secondsADay);
        Send(new MSG_NOTICE_UPDATE_BUILD_QUEUE_EXPER_TIME { BuildQueueExperTime = role.BuildQueueExperTime });
    }
}
