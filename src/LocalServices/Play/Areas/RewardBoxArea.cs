using RewardBarMsg;

namespace Vantor.LocalServices;

/// <summary>
/// The reward boxes that the player has won in raids and in the Peak Arena. Opening a box takes a while, and only one can be opened at a time.
/// </summary>
internal sealed class RewardBoxArea : Area
{
    /// <summary>Id of the adverts that save time when a box is opened, in the table of adverts.</summary>
    private const int _advertId = 2;
    private const uint _secondsSavedByAdvert = 1800;

    /// <summary>The kinds of boxes, the lowest first. Their chances are relative.</summary>
    private static readonly (int Item, int Chance)[] _kinds = [(5801, 6), (5802, 3), (5803, 1)];

    public RewardBoxArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_REWARD_BAR_LOAD>(_ =>
        {
            UpdateBoxes();
            Send(Bar);
        });
        On<MSG_REQUEST_REWARD_BAR_REFRESH>(_ =>
        {
            UpdateBoxes();
            Send(new MSG_RESP_REWARD_BAR_REFRESH { RefreshAt = Bar.RefreshAt });
        });
        On<MSG_REQUEST_REWARD_BAR_OPEN>(request => Send(new MSG_RESP_REWARD_BAR_OPEN { RetCode = (int)Open(request.SlotId, request.Mode), RefreshAt = Bar.RefreshAt }));
        On<MSG_REQUEST_REWARD_BAR_SPEED_UP>(request => Send(new MSG_RESP_REWARD_BAR_SPEED_UP
        {
            RetCode = (int)SpeedUp(request.SlotId, request.Mode),
            RefreshAt = Bar.RefreshAt,
            Mode = request.Mode,
            Bars = Find(request.SlotId),
            AdUsedTimes = Bar.AdUsedTimes,
            AdTotalTimes = Bar.AdTotalTimes,
            AdExpiresAt = Bar.AdExpiresAt,
        }));
        On<MSG_REQUEST_REWARD_BAR_GAINS>(request => Send(TakeContent(request.SlotId)));
    }

    /// <summary>Number of free slots for boxes.</summary>
    public int FreeSlots => GlobalInfo.PlunderArenaAwardLimit - Bar.Bars.Count;

    /// <summary>
    /// The player's boxes (Bars), and the times that belong to them. RefreshAt is when the box that is being opened is ready, or 0 if none is being
    /// opened. The ExpiresAt of this box has the same value. AdExpiresAt is when the next advert can be watched.
    /// </summary>
    private MSG_RESP_REWARD_BAR_LOAD Bar => Player.RewardBar;

    private ulong Now => (ulong)Clock.Seconds;

    private AdInfo Adverts => Tables.Get<AdInfoList>()._List[_advertId];

    public override void Enter()
    {
        AdaptToTables();

        // The times may have been saved while the device's clock was ahead.
        foreach (var box in Bar.Bars.Where(static box => box.Status == BAR_STATUS.BsOpening))
        {
            Bar.RefreshAt = box.ExpiresAt = Clock.LimitToNow(box.ExpiresAt, plusSeconds: OpeningSecondsOf(box));
        }
        Bar.AdExpiresAt = Clock.LimitToNow(Bar.AdExpiresAt, plusSeconds: Adverts.cooling);
    }

    /// <summary>
    /// Sets aside boxes that are missing in the design tables, for example after an update. Boxes that are no longer missing come back if there is a free
    /// slot.
    /// </summary>
    private void AdaptToTables()
    {
        foreach (var box in Bar.Bars.Where(box => ContentOf(box) == null).ToList())
        {
            Bar.Bars.Remove(box);
            Bar.RefreshAt = box.Status == BAR_STATUS.BsOpening ? 0 : Bar.RefreshAt;
            Player.UnknownBoxes.Add(box);
        }
        foreach (var box in Player.UnknownBoxes.Where(box => ContentOf(box) != null).Take(Math.Max(FreeSlots, 0)).ToList())
        {
            Player.UnknownBoxes.Remove(box);
            box.SlotId = FindFreeSlot()!.Value;
            if (box.Status == BAR_STATUS.BsOpening && Bar.Bars.Any(static other => other.Status == BAR_STATUS.BsOpening)) // only one can be opened at a time
            {
                box.Status = BAR_STATUS.BsUnopened;
                box.ExpiresAt = 0;
            }
            Bar.Bars.Add(box);
        }
    }

    /// <summary>Adds a box for a victory. Does nothing if there is no free slot.</summary>
    /// <param name="isFromPeakArena">Whether the victory was in the Peak Arena, which never brings the lowest kind of box.</param>
    public void Add(bool isFromPeakArena = false)
    {
        if (FindFreeSlot() is { } slot)
        {
            Bar.Bars.Add(new REWARD_BAR_INFO { SlotId = slot, ItemId = (uint)PickKind(isFromPeakArena ? _kinds[1..] : _kinds), Status = BAR_STATUS.BsUnopened });
            Send(new MSG_NOTICE_ADD_REWARD_BAR { Data = { Bar.Bars } });
        }
    }

    private uint? FindFreeSlot()
    {
        for (uint slot = 0; slot < GlobalInfo.PlunderArenaAwardLimit; slot++)
        {
            if (Find(slot) == null)
            {
                return slot;
            }
        }
        return null;
    }

    private static int PickKind((int Item, int Chance)[] kinds)
    {
        var roll = Random.Shared.Next(kinds.Sum(static kind => kind.Chance));
        return kinds.First(kind => (roll -= kind.Chance) < 0).Item;
    }

    /// <summary>Returns what a box can contain; null if the box is missing in the design tables.</summary>
    private GiftInfo? ContentOf(REWARD_BAR_INFO box) =>
        Tables.Get<ItemInfoList>()._List.TryGetValue((int)box.ItemId, out var item) ? Tables.Get<GiftInfoList>()._List.GetValueOrDefault(item.value3) : null;

    private int OpeningSecondsOf(REWARD_BAR_INFO box) => Tables.Get<ItemInfoList>()._List[(int)box.ItemId].value1;

    private REWARD_BAR_INFO? Find(uint slot) => Bar.Bars.FirstOrDefault(box => box.SlotId == slot);

    /// <summary>Finishes the box that is being opened if its time is over. On a new day, resets the number of watched adverts.</summary>
    private void UpdateBoxes()
    {
        Bar.SlotNum = GlobalInfo.PlunderArenaAwardLimit;
        Bar.AdIsOpen = true;
        Bar.AdTotalTimes = (uint)Adverts.timesPerDay;
        Bar.AdCostTime = _secondsSavedByAdvert;
        if (Clock.IsOver((long)Bar.AdRefreshAt))
        {
            Bar.AdUsedTimes = 0;
            Bar.AdRefreshAt = (ulong)Clock.Tomorrow;
        }
        if (Bar.Bars.FirstOrDefault(static box => box.Status == BAR_STATUS.BsOpening) is { } box && box.ExpiresAt <= Now)
        {
            Finish(box);
        }
    }

    private void Finish(REWARD_BAR_INFO box)
    {
        if (box.Status == BAR_STATUS.BsOpening)
        {
            Bar.RefreshAt = 0;
        }
        box.Status = BAR_STATUS.BsOpened;
        box.ExpiresAt = 0;
        SendBox(box);
    }

    private void SendBox(REWARD_BAR_INFO box) => Send(new MSG_NOTICE_UPDATE_REWARD_BAR { Data = { box } });

    /// <summary>Begins to open a box, or opens it at once for gems.</summary>
    private RewardBarRetCode Open(uint slot, OPEN_MODE mode)
    {
        UpdateBoxes();
        if (Find(slot) is not { Status: BAR_STATUS.BsUnopened } box)
        {
            return RewardBarRetCode.Msg_Error_RewardBar_InvaildStatus;
        }
        var seconds = (ulong)OpeningSecondsOf(box);
        if (mode == OPEN_MODE.OmPay)
        {
            return Buy(box, seconds);
        }
        if (Bar.RefreshAt != 0)
        {
            return RewardBarRetCode.Msg_Error_RewardBar_QueueFull;
        }
        Bar.RefreshAt = box.ExpiresAt = Now + seconds;
        box.Status = BAR_STATUS.BsOpening;
        SendBox(box);
        return RewardBarRetCode.Msg_Error_RewardBar_None;
    }

    /// <summary>Shortens the opening of a box with an advert, or ends it at once for gems.</summary>
    private RewardBarRetCode SpeedUp(uint slot, OPEN_MODE mode)
    {
        UpdateBoxes();
        if (Find(slot) is not { Status: BAR_STATUS.BsOpening } box)
        {
            return RewardBarRetCode.Msg_Error_RewardBar_InvaildStatus;
        }
        if (mode == OPEN_MODE.OmPay)
        {
            return Buy(box, box.ExpiresAt - Now);
        }
        if (Bar.AdUsedTimes >= Bar.AdTotalTimes)
        {
            return RewardBarRetCode.Msg_Error_RewardBar_TimesLimit;
        }
        if (Bar.AdExpiresAt > Now)
        {
            return RewardBarRetCode.Msg_Error_RewardBar_InCooldown;
        }
        Bar.AdUsedTimes++;
        Bar.AdExpiresAt = Now + (ulong)Adverts.cooling;
        Bar.RefreshAt = box.ExpiresAt -= _secondsSavedByAdvert;
        SendBox(box);
        UpdateBoxes();
        return RewardBarRetCode.Msg_Error_RewardBar_None;
    }

    /// <summary>Opens a box at once, for gems.</summary>
    /// <param name="seconds">Time that the player saves. The price depends on it.</param>
    private RewardBarRetCode Buy(REWARD_BAR_INFO box, ulong seconds)
    {
        if (!Purse.Pay(ResourceType.RT_Gem, Prices.OpenBox((long)seconds)))
        {
            return RewardBarRetCode.Msg_Error_RewardBar_ResNotEnough;
        }
        Finish(box);
        return RewardBarRetCode.Msg_Error_RewardBar_None;
    }

    private MSG_RESP_REWARD_BAR_GAINS TakeContent(uint slot)
    {
        UpdateBoxes();
        if (Find(slot) is not { Status: BAR_STATUS.BsOpened } box)
        {
            return new() { RetCode = (int)RewardBarRetCode.Msg_Error_RewardBar_InvaildStatus };
        }
        Bar.Bars.Remove(box);
        Send(new MSG_NOTICE_REMOVE_REWARD_BAR { Data = { slot } });
        var contents = ItemArea.OpenBox(Tables, ContentOf(box)!, Player)
            .Select(gain => ItemArea.ConvertToResource(Tables, Island, gain)).ToList();
        Purse.Gain(contents);
        var reply = new MSG_RESP_REWARD_BAR_GAINS();
        Purse.AddToMessage(contents, reply.ItemData, reply.ResourceData);
        return reply;
    }
}
