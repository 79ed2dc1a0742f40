using RewardBarMsg;

namespace Assets.Scripts.Sys.Arena;

/// <summary>The system of the boxes won in raids and in the Peak Arena. Opening a box takes a while. Only one box can be opened at a time.</summary>
/// <remarks>The Chinese words in the log lines mean the same as the message name that follows them.</remarks>
public sealed class RewardBarSys : Sys_Singleton<RewardBarSys>, ISubSys
{
    /// <summary>Protects the screen from absurd numbers. Servers send fewer.</summary>
    private const int _maxSlots = 10;

    /// <summary>The last answer with the slots, times and adverts. Later answers update some of its values.</summary>
    private MSG_RESP_REWARD_BAR_LOAD _rewardData = new();

    /// <summary>The player's boxes; null until the server has sent the whole list.</summary>
    private List<REWARD_BAR_INFO>? _rewardBarInfoList;

    /// <summary>Item ids of the boxes that the player wants to empty, until the server has answered.</summary>
    private readonly Queue<uint> _requestedItemIds = new();

    /// <summary>The item id of the box that was emptied last.</summary>
    private uint _curGetItemId;

    /// <summary>Number of slots for boxes, at most <see cref="_maxSlots"/>.</summary>
    public int slotNum => (int)Math.Min(_rewardData.SlotNum, _maxSlots);

    /// <summary>When the box that is being opened will be open, in seconds of the server clock; 0 if there is none.</summary>
    public ulong rewardRefreshTime => _rewardData.RefreshAt;

    /// <summary>Whether a box is being opened, which takes a while.</summary>
    public bool hasOpeningBox => rewardRefreshTime != 0;

    /// <summary>Whether the player can begin to open a box, or can empty an open one.</summary>
    public bool hasReward => _rewardBarInfoList != null
        && ((_rewardBarInfoList.Count > 0 && !hasOpeningBox) || _rewardBarInfoList.Exists(static box => box.Status == BAR_STATUS.BsOpened));

    /// <summary>Whether adverts can shorten the time for opening a box.</summary>
    public bool isAdOpen => PlateformInterface.GetInstance().GetPlateformInterface().GetIsOpenAds() && _rewardData.AdIsOpen;

    /// <summary>Number of adverts that the player has watched today.</summary>
    public int adUsedTimes => (int)_rewardData.AdUsedTimes;

    /// <summary>Maximum number of adverts per day.</summary>
    public int adTotalTimes => (int)_rewardData.AdTotalTimes;

    /// <summary>Number of adverts that the player can still watch today.</summary>
    public int adLeftTimes => adTotalTimes - adUsedTimes;

    /// <summary>The seconds that one advert saves.</summary>
    public uint adCostTime => _rewardData.AdCostTime;

    /// <summary>When the next advert can be watched, in seconds of the server clock.</summary>
    public ulong adExpiresTime => _rewardData.AdExpiresAt;

    /// <summary>When <see cref="adUsedTimes"/> becomes 0 again, in seconds of the server clock.</summary>
    public ulong adRefreshTime => _rewardData.AdRefreshAt;

    /// <summary>Returns the player's boxes; empty until the server has sent them.</summary>
    public IReadOnlyCollection<REWARD_BAR_INFO> GetRewardBarInfoList() => _rewardBarInfoList ?? [];

    /// <summary>Returns the box in a slot; null if the slot is empty.</summary>
    public REWARD_BAR_INFO? GetRewardBarInfoBySlotId(uint slotId) => _rewardBarInfoList?.Find(box => box.SlotId == slotId);

    /// <summary>Requests the player's boxes from the server.</summary>
    public void LoadRewardBar()
    {
        Loger.LogWarning("请求加载奖励栏 MSG_REQUEST_REWARD_BAR_LOAD ");
        Send(new MSG_REQUEST_REWARD_BAR_LOAD());
    }

    /// <summary>Asks the server whether the box that is being opened is ready. The server doesn't open it unasked.</summary>
    public void RefreshRewardBar()
    {
        Loger.LogWarning("奖励栏刷新 MSG_REQUEST_REWARD_BAR_REFRESH ");
        Send(new MSG_REQUEST_REWARD_BAR_REFRESH());
    }

    /// <param name="mode">OmFree begins to open the box, OmPay opens it at once for gems.</param>
    public void OpenRewardBar(uint slotId, OPEN_MODE mode)
    {
        Loger.LogWarning("奖励栏打开 MSG_REQUEST_REWARD_BAR_OPEN slotId:{0}, mode:{1}", slotId, mode);
        SendOnce<MSG_RESP_REWARD_BAR_OPEN>(new MSG_REQUEST_REWARD_BAR_OPEN { SlotId = slotId, Mode = mode });
    }

    /// <param name="mode">OmFree shortens the time because the player has watched an advert, OmPay opens the box at once for gems.</param>
    public void SpeedUpRewardBar(uint slotId, OPEN_MODE mode)
    {
        Loger.LogWarning("奖励栏加速 MSG_REQUEST_REWARD_BAR_SPEED_UP slotId:{0}, openMode:{1}", slotId, mode);
        SendOnce<MSG_RESP_REWARD_BAR_SPEED_UP>(new MSG_REQUEST_REWARD_BAR_SPEED_UP { SlotId = slotId, Mode = mode });
    }

    /// <summary>Requests the contents of an open box. The box then disappears.</summary>
    public void GainsRewardBar(uint slotId, uint itemId)
    {
        Loger.LogWarning("获得奖励栏 MSG_REQUEST_REWARD_BAR_GAINS slotId:{0}", slotId);
        if (SendOnce<MSG_RESP_REWARD_BAR_GAINS>(new MSG_REQUEST_REWARD_BAR_GAINS { SlotId = slotId }))
        {
            _requestedItemIds.Enqueue(itemId);
        }
    }

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_REWARD_BAR_LOAD.Parser, ON_MSG_RESP_REWARD_BAR_LOAD);
        Hear(MSG_RESP_REWARD_BAR_REFRESH.Parser, ON_MSG_RESP_REWARD_BAR_REFRESH);
        Hear(MSG_RESP_REWARD_BAR_OPEN.Parser, ON_MSG_RESP_REWARD_BAR_OPEN);
        Hear(MSG_RESP_REWARD_BAR_SPEED_UP.Parser, ON_MSG_RESP_REWARD_BAR_SPEED_UP);
        Hear(MSG_RESP_REWARD_BAR_GAINS.Parser, ON_MSG_RESP_REWARD_BAR_GAINS);
        Hear(MSG_NOTICE_ADD_REWARD_BAR.Parser, notice =>
        {
            Loger.LogWarning("增加奖励栏通知 ON_MSG_NOTICE_ADD_REWARD_BAR count:{0}", notice.Data.Count);
            _rewardBarInfoList = [.. notice.Data]; // the notice has all boxes, not just the new one
            Post(SysMessageTypes.SMT_RewardBar_Refresh);
        });
        Hear(MSG_NOTICE_UPDATE_REWARD_BAR.Parser, notice =>
        {
            Loger.LogWarning("更新奖励栏通知 MSG_NOTICE_UPDATE_REWARD_BAR count:{0}", notice.Data.Count);
            Remove([.. notice.Data.Select(static box => box.SlotId)]);
            _rewardBarInfoList?.AddRange(notice.Data);
            Post(SysMessageTypes.SMT_RewardBar_Refresh);
        });
        Hear(MSG_NOTICE_REMOVE_REWARD_BAR.Parser, ON_MSG_NOTICE_REMOVE_REWARD_BAR);
    }

    /// <summary>Clears the boxes. The other values stay until the main screen is created again, which requests them.</summary>
    public void Clear()
    {
        _rewardBarInfoList = null;
        _requestedItemIds.Clear();
    }

    private static void ShowFailure(int code) => MessagePanelMgr.GetInstance().ShowRefusal(code, $"Error Code = {code}");

    private void ON_MSG_RESP_REWARD_BAR_LOAD(MSG_RESP_REWARD_BAR_LOAD reply)
    {
        Loger.LogWarning("奖励栏加载_返回 MSG_RESP_REWARD_BAR_LOAD retCode:{0} ", reply.RetCode);
        if (reply.RetCode == 0)
        {
            _rewardData = reply;
            _rewardBarInfoList = [.. reply.Bars];
        }
        Post(SysMessageTypes.SMT_RewardBar_Load);
    }

    private void ON_MSG_RESP_REWARD_BAR_REFRESH(MSG_RESP_REWARD_BAR_REFRESH reply)
    {
        const int answerResult = 1; // SkyArena_RewardBoxPanel only reacts to results above 0
        Loger.LogWarning("奖励栏刷新_返回 MSG_RESP_REWARD_BAR_REFRESH retCode:{0} ", reply.RetCode);
        if (reply.RetCode == 0)
        {
            _rewardData.RefreshAt = reply.RefreshAt;
            Post(SysMessageTypes.SMT_RewardBar_Refresh, answerResult);
        }
    }

    private void ON_MSG_RESP_REWARD_BAR_OPEN(MSG_RESP_REWARD_BAR_OPEN reply)
    {
        const int anotherIsOpeningText = 306058;
        Loger.LogWarning("奖励栏打开_返回 MSG_RESP_REWARD_BAR_OPEN retCode:{0} ", reply.RetCode);
        switch ((RewardBarRetCode)reply.RetCode)
        {
            case RewardBarRetCode.Msg_Error_RewardBar_None: // success
                _rewardData.RefreshAt = reply.RefreshAt;
                Post(SysMessageTypes.SMT_RewardBar_Opened);
                break;
            case RewardBarRetCode.Msg_Error_RewardBar_InvaildStatus:
                Toast(SharedTexts.BoxIsOpening);
                break;
            case RewardBarRetCode.Msg_Error_RewardBar_QueueFull:
                Toast(anotherIsOpeningText);
                break;
            default:
                ShowFailure(reply.RetCode);
                break;
        }
    }

    private void ON_MSG_RESP_REWARD_BAR_SPEED_UP(MSG_RESP_REWARD_BAR_SPEED_UP reply)
    {
        Loger.LogWarning("奖励栏加速_返回 MSG_RESP_REWARD_BAR_SPEED_UP retCode:{0} ", reply.RetCode);
        if (reply.RetCode != 0)
        {
            ShowFailure(reply.RetCode);
            return;
        }
        (_rewardData.RefreshAt, _rewardData.AdUsedTimes, _rewardData.AdTotalTimes, _rewardData.AdExpiresAt) =
            (reply.RefreshAt, reply.AdUsedTimes, reply.AdTotalTimes, reply.AdExpiresAt);
        Post(SysMessageTypes.SMT_RewardBar_SpeedUp, (int)reply.Mode);
    }

    private void ON_MSG_RESP_REWARD_BAR_GAINS(MSG_RESP_REWARD_BAR_GAINS reply)
    {
        Loger.LogWarning("奖励栏获得_返回 MSG_RESP_REWARD_BAR_GAINS retCode:{0}", reply.RetCode);
        _curGetItemId = _requestedItemIds.TryDequeue(out var itemId) ? itemId : _curGetItemId;
        if (reply.RetCode != 0)
        {
            ShowFailure(reply.RetCode);
            return;
        }
        Post(SysMessageTypes.SMT_RewardBar_Gains, (int)_curGetItemId, reply);
    }

    private void ON_MSG_NOTICE_REMOVE_REWARD_BAR(MSG_NOTICE_REMOVE_REWARD_BAR notice)
    {
        Loger.LogWarning("删除奖励栏通知 MSG_NOTICE_REMOVE_REWARD_BAR");
        Remove(notice.Data);
        Post(SysMessageTypes.SMT_RewardBar_Refresh);
    }

    private void Remove(ICollection<uint> slots) => _rewardBarInfoList?.RemoveAll(box => slots.Contains(box.SlotId));
}
