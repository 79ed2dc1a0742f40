using ItemMsg;

namespace Vantor.LocalServices;

/// <summary>The bag: using, selling and exchanging items.</summary>
internal sealed partial class ItemArea : Area
{
    public ItemArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_GET_ITEM>(_ => Send(Player.Items));
        On<MSG_REQUEST_USE_ITEM>(request => Send(UseItem(request.ItemId, request.Count, (int)request.SelectedItemId)));
        On<MSG_REQUEST_SELL_ITEM>(request => Send(SellItem(request.Data ?? new())));
        // In these two requests, HeroShardId and CardShardId are fragments of one hero. ShardId is a star shard, which fits many heroes.
        On<MSG_REQUEST_SHARD_TO_HERO>(request => Send(JoinFragments((int)request.HeroShardId)));
        On<MSG_REQUEST_SHARD_TO_CARD_SHARD>(request => Send(new MSG_RESP_SHARD_TO_CARD_SHARD { RetCode = (int)ConvertStarShards(request) }));
    }

    public override void Enter() => Send(Player.Items);

    private ItemInfo? Find(uint itemId) => Tables.Get<ItemInfoList>()._List.GetValueOrDefault((int)itemId);

    /// <summary>Returns an error if the number is invalid, or the player has fewer of the item; otherwise null.</summary>
    private ItemRetCode? GetRefusal(uint itemId, uint count) => count switch
    {
        0 or > GlobalInfo.ItemMax => ItemRetCode.Msg_Error_Count_Not_Enough,
        _ when Find(itemId) == null || Purse.Amount((int)itemId) < count => ItemRetCode.Msg_Error_No_Item,
        _ => null,
    };

    private MSG_RESP_USE_ITEM UseItem(uint itemId, uint count, int giftPackChoice)
    {
        if (GetRefusal(itemId, count) is { } refusal)
        {
            return new() { RetCode = (int)refusal, UseItemId = itemId };
        }
        var item = Find(itemId)!;
        if ((EM_SuperType)item.SuperType == EM_SuperType.E_Box && Player.Role.Level < item.value4) // value4 is the level that the box requires
        {
            return new() { RetCode = (int)ItemRetCode.Msg_Error_Arg_Error, UseItemId = itemId };
        }
        if (ApplyItem(item, (int)count, giftPackChoice) is not { } gains)
        {
            return new() { RetCode = (int)ItemRetCode.Msg_Error_Item_Not_Use, UseItemId = itemId };
        }
        Purse.Pay(new QuestReward { ItemId = item.Id, Num = (int)count });
        Purse.Gain(gains);
        var reply = new MSG_RESP_USE_ITEM { UseItemId = itemId, SuperType = item.SuperType };
        Purse.AddToMessage(gains, reply.ItemData, reply.ResourceData);
        return reply;
    }

    private MSG_RESP_SELL_ITEM SellItem(ITEM_INFO sold)
    {
        if (GetRefusal(sold.ItemId, sold.Count) is { } refusal)
        {
            return new() { RetCode = (int)refusal };
        }
        var item = Find(sold.ItemId)!;
        if ((EM_SuperType)item.SuperType != EM_SuperType.E_SellItem)
        {
            return new() { RetCode = (int)ItemRetCode.Msg_Error_Item_Not_Use };
        }
        Purse.Pay(new QuestReward { ItemId = item.Id, Num = (int)sold.Count });
        Purse.Gain((ResourceType)item.value1, item.value2 * (int)sold.Count); // value1 is the resource that the player gets, value2 the price of one item
        return new() { Data = new() { ResourceType = item.value1, Count = item.value2 }, Item = sold }; // Data is the price of one item
    }

    /// <summary>Turns a hero's fragments into the hero. The item's value1 is the hero, value4 the number of fragments needed.</summary>
    private MSG_RESP_SHARD_TO_HERO JoinFragments(int fragment)
    {
        if (Find((uint)fragment) is not { } item || (EM_SuperType)item.SuperType != EM_SuperType.E_CardShard)
        {
            return new() { RetCode = (int)ItemRetCode.Msg_Error_Item_Not_Use };
        }
        if (Roster.Has(item.value1))
        {
            return new() { RetCode = (int)ItemRetCode.Msg_Error_Hero_Already_Exist };
        }
        if (!Purse.Pay(new QuestReward { ItemId = fragment, Num = item.value4 }))
        {
            return new() { RetCode = (int)ItemRetCode.Msg_Error_No_Item };
        }
        Roster.Add(item.value1);
        return new() { HeroId = item.value1 };
    }

    /// <summary>Turns star shards, which fit many heroes, into fragments of one hero.</summary>
    private ItemRetCode ConvertStarShards(MSG_REQUEST_SHARD_TO_CARD_SHARD request)
    {
        if (GetRefusal(request.ShardId, request.Count) is { } refusal)
        {
            return refusal;
        }
        var starShard = Find(request.ShardId)!;
        if ((EM_SuperType)starShard.SuperType != EM_SuperType.E_Shard || Find(request.CardShardId) is not { } fragment
            || (EM_SuperType)fragment.SuperType != EM_SuperType.E_CardShard || starShard.value1 - fragment.Quality is not (0 or 1)) // value1 is the quality
        {
            return ItemRetCode.Msg_Error_Arg_Error;
        }
        Purse.Pay(new QuestReward { ItemId = starShard.Id, Num = (int)request.Count });
        Purse.Gain(new QuestReward { ItemId = fragment.Id, Num = (int)request.Count });
        return ItemRetCode.Msg_Error_Item_None; // no error
    }

    /// <summary>Hires a builder for some days, so that the player can work on one more building at the same time.</summary>
    private void AddBuilder(int days)
    {
        var role = Player.Role;
        var builderLeavesAt = Player.Extend(PlayerState.Builder, role.BuildQueueExperTime, days * ServerClock.SecondsADay, Clock.Seconds);
        role.BuildQueueExperTime = builderLeavesAt;
        Send(new MSG_NOTICE_UPDATE_BUILD_QUEUE_EXPER_TIME { BuildQueueExperTime = builderLeavesAt });
    }
}
