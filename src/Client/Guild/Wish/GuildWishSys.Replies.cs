using GuildWishMsg;

namespace Vantor.Sys.Guild;

/// <content>The part that handles the server's messages. If the server refuses a request, the stored wishes, likes and gifts stay as they are.</content>
public sealed partial class GuildWishSys
{
    /// <summary>The player's data, created when needed: the player's likes and gifts may arrive before the number of wishes.</summary>
    private SelfWishData Self => _SelfWishData ??= new SelfWishData();

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_GWISH_LOAD.Parser, reply =>
        {
            if (reply.RetCode == 0)
            {
                Self.HintFlag = reply.HintFlags;
                Self.ResetAt = reply.ResetAt;
                Self.UsedNum = reply.UsedNum;
                Self.TotalNum = reply.TotalNum;
            }
            LoadDay = SysMgr.Today;
            Post(SysMessageTypes.SMT_GuildWish_SelfStatus, reply.RetCode);
        });
        Hear(MSG_RESP_GWISH_LIST_LOAD.Parser, reply =>
        {
            _GuildWishList = reply.RetCode == 0 ? reply.Slots : _GuildWishList;
            Post(SysMessageTypes.SMT_GuildWish_ListLoad);
        });
        Hear(MSG_RESP_GWISH_PUBLISH.Parser, reply =>
        {
            HasUnansweredWish = false;
            if (reply.RetCode == 0)
            {
                Self.UsedNum = reply.UsedNum;
            }
            Post(SysMessageTypes.SMT_GuildWish_Publish_Result, reply.RetCode);
        });
        Hear(MSG_RESP_GWISH_GIFT_RECORDS.Parser, reply =>
        {
            _RecordsList = reply.RetCode == 0 ? reply.Records : _RecordsList;
            Post(SysMessageTypes.SMT_GuildWish_Gift_Records);
        });
        HearLikesAndGifts();
        HearChangeMessages();
    }

    private void AddSelfLikeData(uint id) => Self.SelfLikeMap.TryAdd(id, SysMgr.GetInstance().ServerTime_Second);

    private void AddSelfGiftData(uint id) => Self.SelfGiftMap.TryAdd(id, SysMgr.GetInstance().ServerTime_Second);

    private bool WishSlotDataIsExist(uint id) => _GuildWishList?.Any(wish => wish.Id == id) == true;

    private void HearLikesAndGifts()
    {
        Hear(MSG_RESP_GWISH_LIKE.Parser, reply =>
        {
            // The server answers the likes in the order in which they were sent.
            var isForAll = isOneKeyLike.TryDequeue(out var isOneKey) && isOneKey;
            if (reply.RetCode == 0)
            {
                var liked = isForAll ? (_GuildWishList ?? []).Select(static wish => wish.Id) : [reply.Id];
                foreach (var id in liked.Where(id => !Self.SelfPublishMap.ContainsKey(id)))
                {
                    AddSelfLikeData(id);
                }
            }
            Post(SysMessageTypes.SMT_GuildWish_Like_Result, reply.RetCode);
            Post(SysMessageTypes.SMT_GuildWish_Notice_ListChange);
        });
        Hear(MSG_RESP_GWISH_GIFT.Parser, reply =>
        {
            if (reply.RetCode == 0)
            {
                AddSelfGiftData(reply.Id);
            }
            else
            {
                Toast(SharedTexts.WishHasChanged);
            }
            Post(SysMessageTypes.SMT_GuildWish_Gift_Result, reply.RetCode, reply.Id);
            Post(SysMessageTypes.SMT_GuildWish_Notice_ListChange);
        });
    }

    private void HearChangeMessages()
    {
        Hear(MSG_NOTICE_WISH_STATUS.Parser, notice =>
        {
            Self.SelfPublishMap = notice.PublishId;
            Self.SelfLikeMap = notice.LikeId;
            Self.SelfGiftMap = notice.GiftId;
            Post(SysMessageTypes.SMT_GuildWish_Notice_WishStatus);
        });
        Hear(MSG_NOTICE_ADD_WISH_RECORDS.Parser, notice =>
        {
            if (!WishSlotDataIsExist(notice.AddSlots.Id))
            {
                _GuildWishList?.Add(notice.AddSlots);
            }
            Post(SysMessageTypes.SMT_GuildWish_Notice_ListChange);
        });
        Hear(MSG_NOTICE_UPDATE_WISH_RECORDS.Parser, notice =>
        {
            foreach (var wish in (_GuildWishList ?? []).Where(wish => wish.Id == notice.Id))
            {
                wish.CompletedLike = notice.CompletedLike;
                wish.CompletedNums = notice.CompletedNums;
            }
            Post(SysMessageTypes.SMT_GuildWish_Notice_ListChange);
        });
        Hear(MSG_NOTICE_DEL_WISH_RECORDS.Parser, notice =>
        {
            foreach (var wish in (_GuildWishList ?? []).Where(wish => notice.Id.Contains(wish.Id)).ToList())
            {
                _GuildWishList!.Remove(wish);
            }
            Post(SysMessageTypes.SMT_GuildWish_Notice_ListChange);
        });
    }
}
