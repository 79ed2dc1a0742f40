using AccountMsg;

namespace Vantor.Sys.Mall;

/// <summary>The system of the level gifts, which reward the player for reaching levels. A gift's id is its bit in the flags of claimed gifts.</summary>
public sealed class LordLvGiftSys : Sys_Singleton<LordLvGiftSys>, ISubSys
{
    /// <summary>For each gift id, which rewards were requested: free, premium or both. The server's reply only contains the id.</summary>
    private readonly Dictionary<int, int> _getRewardOpt = [];

    /// <summary>The state of the level gifts; null until the server has sent it.</summary>
    public ST_LORD_LV_GIFT? lordLvGiftInfo { get; set; }

    /// <summary>Whether the player can claim a gift.</summary>
    public bool showRedPoint
    {
        get
        {
            var gifts = SchemeMgr.singleton.GetLordLvGiftInfoMgr();
            if (lordLvGiftInfo == null || !PlayerSys.GetInstance().CheckFunctionOpened(Feature.LevelGifts)
                || gifts.GetActiveLordLvGiftInfoByLv((int)PlayerSys.GetInstance().GetPlayerData().Level) is not { } lastReachedGift)
            {
                return false;
            }
            var reachedGifts = (1UL << (lastReachedGift.Id + 1)) - 2; // the bits from 1 to this gift's id
            return lordLvGiftInfo.FreeRewardFlag != reachedGifts || (lordLvGiftInfo.IsPay && lordLvGiftInfo.PayRewardFlag != reachedGifts);
        }
    }

    /// <summary>Requests all available rewards of a gift.</summary>
    /// <param name="opt">The available rewards: <see cref="BattlePassSys.Free"/>, <see cref="BattlePassSys.Premium"/> or their sum.</param>
    public void RequestLordLvGiftGetReward(int giftId, int opt)
    {
        _getRewardOpt[giftId] = opt;
        SendOnce<MSG_RESP_LORD_GIFT_GET_REWARD>(new MSG_REQUEST_LORD_GIFT_GET_REWARD { ListId = giftId });
    }

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_LORD_LV_GIFT_INFO.Parser, ON_MSG_DBSERVER_LORD_LV_GIFT_INFO);
        Hear(MSG_RESP_LORD_GIFT_GET_REWARD.Parser, ON_MSG_RESP_LORD_GIFT_GET_REWARD);
    }

    public void Clear()
    {
        _getRewardOpt.Clear();
        lordLvGiftInfo = null;
    }

    private void ON_MSG_DBSERVER_LORD_LV_GIFT_INFO(MSG_DBSERVER_LORD_LV_GIFT_INFO push)
    {
        lordLvGiftInfo = push.LordLvGiftData;
        Post(SysMessageTypes.SMT_LordLvGift_Refresh);
    }

    private void ON_MSG_RESP_LORD_GIFT_GET_REWARD(MSG_RESP_LORD_GIFT_GET_REWARD reply)
    {
        Log.Info($"Level gift {reply.ListId}: {reply.RetCode}");
        var isRequested = _getRewardOpt.Remove(reply.ListId, out var rewards);
        if (reply.RetCode != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(reply.RetCode, $"Level gift {reply.ListId} is refused: {reply.RetCode}");
            return;
        }
        if (!isRequested || lordLvGiftInfo == null)
        {
            return;
        }
        var gift = 1UL << reply.ListId;
        lordLvGiftInfo.FreeRewardFlag |= (rewards & BattlePassSys.Free) != 0 ? gift : 0;
        lordLvGiftInfo.PayRewardFlag |= (rewards & BattlePassSys.Premium) != 0 ? gift : 0;
        Post(SysMessageTypes.SMT_LordLvGift_GetReward, rewards, reply);
    }
}
