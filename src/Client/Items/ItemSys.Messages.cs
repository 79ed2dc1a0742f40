using ItemMsg;

namespace Vantor.Sys.Item;

/// <content>
/// The part with the requests and messages about items. When the player uses or sells an item, the bag changes with
/// <see cref="MSG_NOTICE_ADD_ITEM"/> and <see cref="MSG_NOTICE_REMOVE_ITEM"/>. The answer to the request doesn't change the bag.
/// </content>
public sealed partial class ItemSys
{
    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_GET_ITEM.Parser, ON_MSG_RESP_GET_ITEM);
        Hear(MSG_NOTICE_ADD_ITEM.Parser, ON_MSG_NOTICE_ADD_ITEM);
        Hear(MSG_NOTICE_REMOVE_ITEM.Parser, ON_MSG_NOTICE_REMOVE_ITEM);
        Hear(MSG_RESP_USE_ITEM.Parser, ON_MSG_RESP_USE_ITEM);
        Hear(MSG_RESP_SHARD_TO_HERO.Parser, ON_MSG_RESP_SHARD_TO_HERO);
        Hear(MSG_NOTICE_CARD_TO_SHARD.Parser, ON_MSG_NOTICE_CARD_TO_SHARD);
        Hear(MSG_RESP_SHARD_TO_CARD_SHARD.Parser, ON_MSG_RESP_SHARD_TO_CARD_SHARD);
        Hear(MSG_RESP_SELL_ITEM.Parser, ON_MSG_RESP_SELL_ITEM);
    }

    /// <summary>Requests the contents of the bag, unless they have already arrived.</summary>
    public void RequestItemList()
    {
        if (ItemDataList == null)
        {
            Send(new MSG_REQUEST_GET_ITEM());
        }
    }

    /// <param name="SelectedItemId">The item to take from a box with a choice; 0 if there is no choice.</param>
    public void RequestUseItem(uint ItemId, uint Count, uint SelectedItemId) =>
        SendOnce<MSG_RESP_USE_ITEM>(new MSG_REQUEST_USE_ITEM { ItemId = ItemId, Count = Count, SelectedItemId = SelectedItemId });

    /// <summary>Turns a hero's fragments into the hero.</summary>
    /// <param name="fragmentId">The item for the hero's fragments.</param>
    public void RequestShardToHero(int fragmentId) => SendOnce<MSG_RESP_SHARD_TO_HERO>(new MSG_REQUEST_SHARD_TO_HERO { HeroShardId = (uint)fragmentId });

    /// <summary>Turns star shards, which fit many heroes, into fragments of one hero.</summary>
    /// <param name="starShardId">The item for the star shards.</param>
    /// <param name="fragmentId">The item for the hero's fragments.</param>
    public void RequestShardToCard(uint starShardId, uint fragmentId, uint Count) =>
        SendOnce<MSG_RESP_SHARD_TO_CARD_SHARD>(new MSG_REQUEST_SHARD_TO_CARD_SHARD { ShardId = starShardId, CardShardId = fragmentId, Count = Count });

    /// <summary>Sells items.</summary>
    public void RequestCellItem(uint ItemId, uint Count) =>
        SendOnce<MSG_RESP_SELL_ITEM>(new MSG_REQUEST_SELL_ITEM { Data = new ITEM_INFO { ItemId = ItemId, Count = Count } });

    /// <summary>Reports the player's limited-time items that haven't expired. What the server does with the report isn't known.</summary>
    public void RequestActivityItem(List<ulong> Ids) => Send(new MSG_REQUEST_ACTIVITY_ITEM { Ids = { Ids } });

    private void ON_MSG_RESP_GET_ITEM(MSG_RESP_GET_ITEM reply)
    {
        if (reply.RetCode == 0)
        {
            ItemDataList = [.. reply.Data];
            AcitivityItemList = [.. reply.SpecialItemData];
        }
        Post(SysMessageTypes.SMT_Item_ReceiveList, reply.RetCode);
    }

    private void ON_MSG_NOTICE_ADD_ITEM(MSG_NOTICE_ADD_ITEM notice)
    {
        ModifyActiveItem(notice.SpecialItemData, []);
        ModifyDataList(notice.Data, sign: 1);
        Post(SysMessageTypes.SMT_Item_RefreshItemList);
        foreach (var _ in notice.Data.Where(CheckItemRedPoint)) // one message for each item that causes a red dot
        {
            Post(SysMessageTypes.SMT_Item_NoticeBagShowRedPoint);
        }
    }

    private void ON_MSG_NOTICE_REMOVE_ITEM(MSG_NOTICE_REMOVE_ITEM notice)
    {
        ModifyActiveItem([], notice.SpecialItemData);
        ModifyDataList(notice.Data, sign: -1);
        Post(SysMessageTypes.SMT_Item_RefreshItemList, 0, notice);
    }

    /// <summary>Changes the items that the player has for a limited time. The code calls them active, activity or special items.</summary>
    private void ModifyActiveItem(IEnumerable<SPECIAL_ITEM_INFO> added, IEnumerable<SPECIAL_ITEM> removed)
    {
        foreach (var newItem in added)
        {
            if (AcitivityItemList?.Find(item => item.Id == newItem.Id) is { } held)
            {
                held.Count += newItem.Count;
                continue;
            }
            AcitivityItemList?.Add(newItem);
        }
        foreach (var removedItem in removed)
        {
            if (AcitivityItemList?.Find(item => item.Id == removedItem.Id) is not { } held)
            {
                continue;
            }
            if (removedItem.Count < held.Count)
            {
                held.Count -= removedItem.Count;
                continue;
            }
            AcitivityItemList.Remove(held);
        }
    }

    /// <summary>Changes the number of items in the bag.</summary>
    /// <param name="sign">1 to add the items, -1 to remove them.</param>
    private void ModifyDataList(IEnumerable<ITEM_INFO> changes, int sign)
    {
        if (ItemDataList == null)
        {
            return;
        }
        var isForHeroes = false;
        foreach (var change in changes)
        {
            isForHeroes |= IsHeroItem((int)change.ItemId);
            if (ItemDataList.Find(item => item.ItemId == change.ItemId) is { } held)
            {
                held.Count = (uint)Math.Max(0, held.Count + ((long)change.Count * sign));
            }
            else if (sign > 0)
            {
                ItemDataList.Add(change.Clone());
            }
        }
        ItemDataList.RemoveAll(item => item.Count == 0);
        if (isForHeroes)
        {
            Post(SysMessageTypes.SMT_Item_Activation); // the number of hero cards or fragments has changed
        }
    }

    private void ON_MSG_RESP_USE_ITEM(MSG_RESP_USE_ITEM reply)
    {
        Post(SysMessageTypes.SMT_Item_UseRet, reply.RetCode, reply);
    }

    /// <summary>Reports whether fragments have become a hero. The hero arrives with a separate notice.</summary>
    private void ON_MSG_RESP_SHARD_TO_HERO(MSG_RESP_SHARD_TO_HERO reply)
    {
        if (reply.RetCode == 0)
        {
            Post(SysMessageTypes.SMT_Item_SHARD_TO_HERO, reply.HeroId, 0);
        }
        Post(SysMessageTypes.SMT_Item_UseRet, reply.RetCode, 0);
    }

    /// <summary>Reports that hero cards have become fragments.</summary>
    private void ON_MSG_NOTICE_CARD_TO_SHARD(MSG_NOTICE_CARD_TO_SHARD notice) => Post(SysMessageTypes.SMT_Item_Decompose, 0, notice);

    private void ON_MSG_RESP_SHARD_TO_CARD_SHARD(MSG_RESP_SHARD_TO_CARD_SHARD reply) => Post(SysMessageTypes.SMT_Item_SHARD_TO_CARD, reply.RetCode);

    private void ON_MSG_RESP_SELL_ITEM(MSG_RESP_SELL_ITEM reply)
    {
        Post(SysMessageTypes.SMT_Item_SELL, reply.RetCode, reply);
    }
}
