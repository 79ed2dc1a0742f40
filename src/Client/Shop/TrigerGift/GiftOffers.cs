using ActivityMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;
using Vantor.UI.Activity.TrigerGiftBag;

namespace Vantor.UI.Main;

/// <summary>
/// Gifts that stand for a short time, each with an icon. One for a level or for what the player lacks is offered at once, one for a
/// stage, a quest or a box when he leaves the screen where he has earned it. Nothing is offered while a guide runs.
/// </summary>
public sealed class GiftOffers : MainCorner
{
    private SceneObject GO_TrigerGift = null!;

    /// <summary>There are more icons, or fewer.</summary>
    public event Action? Changed;

    protected override void Created()
    {
        InitTrigerGift();
        RegisterSysMsg_TrigerGift();
    }

    protected override void Destroyed() => SysTimer.GetInstance().RemoveOneSecondTimer(UpdateTrigerGifts);

    private void InitTrigerGift()
    {
        GO_TrigerGift = Controls.Get("GO_TrigerGift");
        RefreshTrigerGiftIcon();
        SysTimer.GetInstance().AddOneSecondTimer(UpdateTrigerGifts);
    }

    private void RegisterSysMsg_TrigerGift()
    {
        this.Hear<ST_GIFT_DATA>(SysMessageTypes.SMT_Activity_ReceiveGiftData, On_SMT_Activity_ReceiveGiftData);
        this.Hear<MSG_RESP_ACTIVITY_BUY_GIFT>(SysMessageTypes.SMT_Activity_Buy, On_SMT_Activity_Buy);
        this.Hear(SysMessageTypes.SMT_Activity_Buy_Triger, RefreshTrigerGiftIcon);
        this.Hear(SysMessageTypes.SMT_UI_RewardClosed, static () => TrigerGiftBagPanel.Offer(ref QuestSys.GetInstance().taskTrigerGiftId));
    }

    private void RefreshTrigerGiftIcon()
    {
        var icons = GO_TrigerGift.DestroyAllChildNow().Transform;
        var gifts = ActivitySys.GetInstance().GetTrigerGiftData();
        foreach (var gift in gifts)
        {
            var icon = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.Main.MainUI.Prefab.Btn_TrigerGift_prefab, icons, false)!;
            var item = icon.AddComponent<TrigerGift_Item>();
            item.InitItem(gift);
            item.TimeOverEvent += TimeOverEvent;
        }
        GO_TrigerGift.SetActive(gifts.Count > 0);
        Changed?.Invoke();
    }

    /// <summary>The others take its place at once.</summary>
    private void TimeOverEvent(TrigerGift_Item icon)
    {
        icon.Owner.SetActive(false);
        GO_TrigerGift.SetActive(ActivitySys.GetInstance().GetTrigerGiftData().Count > 0);
        Changed?.Invoke();
    }

    /// <summary>An offer may have ended while its icon was folded away, and another may wait for its turn.</summary>
    private void UpdateTrigerGifts(float elapsed)
    {
        TrigerGiftBagPanel.OfferNext();
        if (ActivitySys.GetInstance().GetTrigerGiftData().Count < GO_TrigerGift.Transform.ChildCount)
        {
            RefreshTrigerGiftIcon();
        }
    }

    private void On_SMT_Activity_ReceiveGiftData(ST_GIFT_DATA gift)
    {
        if (UIMgr.instance.IsGuideRunning() || gift.GiftType != ACTIVITY_TYPE.AtTrigerGift)
        {
            return;
        }
        RefreshTrigerGiftIcon();
        switch ((TrigerType?)SchemeMgr.singleton.GetActivityInfoMgr().GetTrigerGiftInfo(gift.GiftId)?.TrigerGiftType)
        {
            case TrigerType.KingExp:
                KingExpeditionSys.GetInstance().trigerGiftId = gift.GiftId;
                break;
            case TrigerType.TaskTriger:
                QuestSys.GetInstance().taskTrigerGiftId = gift.GiftId;
                break;
            case TrigerType.WeeklyBox:
                QuestSys.GetInstance().weeklyTrigerGiftId = gift.GiftId;
                break;
            case TrigerType.LvUpgrade or TrigerType.CoreLvUpgrade or TrigerType.ItemNotEnough or TrigerType.CurrencyNotEnough:
                var id = gift.GiftId;
                TrigerGiftBagPanel.Offer(ref id);
                break;
        }
    }

    /// <summary>A gift that was bought is gone, and the player sees what it brought.</summary>
    private void On_SMT_Activity_Buy(MSG_RESP_ACTIVITY_BUY_GIFT bought)
    {
        if (bought.GiftType != ACTIVITY_TYPE.AtTrigerGift)
        {
            return;
        }
        RefreshTrigerGiftIcon();
        UIMgr.instance.ClosePanelImmediately<TrigerGiftBagPanel>();
        ShowRewardTip(bought.GiftId);
    }

    private static void ShowRewardTip(int giftId)
    {
        if (TrigerGiftBagPanel.BagOf(giftId) is { } bag)
        {
            RewardInfo.ShowGained([.. bag.AwardItem, .. bag.AwardRes]);
        }
    }
}
