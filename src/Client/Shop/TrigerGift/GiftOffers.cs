using ActivityMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;
using Vantor.UI.Activity.TrigerGiftBag;

namespace Vantor.UI.Main;

/// <summary>The icons of special offers on the main screen. A new offer also opens by itself, except during the tutorial.</summary>
public sealed class GiftOffers : MainCorner
{
    private SceneObject GO_TrigerGift = null!;

    /// <summary>Raised when the number of icons has changed.</summary>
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
        this.Hear<ST_GIFT_DATA>(SysMessageTypes.SMT_Activity_ReceiveGiftData, AddOffer);
        this.Hear<MSG_RESP_ACTIVITY_BUY_GIFT>(SysMessageTypes.SMT_Activity_Buy, ShowBoughtOffer);
        this.Hear(SysMessageTypes.SMT_Activity_Buy_Triger, RefreshTrigerGiftIcon);
        this.Hear(SysMessageTypes.SMT_UI_RewardClosed, static () => TrigerGiftBagPanel.OfferGift(ref QuestSys.GetInstance().taskTrigerGiftId));
    }

    private void RefreshTrigerGiftIcon()
    {
        var icons = GO_TrigerGift.DestroyAllChildNow().Transform;
        var offers = ActivitySys.GetInstance().GetTrigerGiftData();
        foreach (var offer in offers)
        {
            var icon = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.Main.MainUI.Prefab.Btn_TrigerGift_prefab, icons)!;
            var item = icon.AddComponent<TrigerGift_Item>();
            item.InitItem(offer);
            item.TimeOverEvent += TimeOverEvent;
        }
        GO_TrigerGift.SetActive(offers.Count > 0);
        Changed?.Invoke();
    }

    /// <summary>Hides the icon of an expired offer, so that the others move up at once.</summary>
    private void TimeOverEvent(TrigerGift_Item icon)
    {
        icon.Owner.SetActive(false);
        GO_TrigerGift.SetActive(ActivitySys.GetInstance().GetTrigerGiftData().Count > 0);
        Changed?.Invoke();
    }

    /// <summary>Opens the next waiting offer, and removes the icons of expired offers.</summary>
    private void UpdateTrigerGifts(float elapsed)
    {
        TrigerGiftBagPanel.OfferNext();
        if (ActivitySys.GetInstance().GetTrigerGiftData().Count < GO_TrigerGift.Transform.ChildCount)
        {
            RefreshTrigerGiftIcon();
        }
    }

    /// <summary>
    /// Shows the icon of a new offer. Then opens the offer, or stores its id so that it can be opened later. Does nothing during the tutorial: the icon
    /// then appears when the icons are next updated.
    /// </summary>
    private void AddOffer(ST_GIFT_DATA offer)
    {
        if (UIMgr.instance.IsGuideRunning() || offer.GiftType != ACTIVITY_TYPE.AtTrigerGift)
        {
            return;
        }
        RefreshTrigerGiftIcon();
        switch ((TrigerType?)SchemeMgr.singleton.GetActivityInfoMgr().GetTrigerGiftInfo(offer.GiftId)?.TrigerGiftType)
        {
            case TrigerType.KingExp:
                KingExpeditionSys.GetInstance().trigerGiftId = offer.GiftId;
                break;
            case TrigerType.TaskTriger:
                QuestSys.GetInstance().taskTrigerGiftId = offer.GiftId;
                break;
            case TrigerType.WeeklyBox:
                QuestSys.GetInstance().weeklyTrigerGiftId = offer.GiftId;
                break;
            case TrigerType.LvUpgrade or TrigerType.CoreLvUpgrade or TrigerType.ItemNotEnough or TrigerType.CurrencyNotEnough:
                var id = offer.GiftId; // OfferGift sets this variable to -1
                TrigerGiftBagPanel.OfferGift(ref id);
                break;
        }
    }

    /// <summary>Removes the icon of a bought offer, and shows what the player has received.</summary>
    private void ShowBoughtOffer(MSG_RESP_ACTIVITY_BUY_GIFT bought)
    {
        if (bought.GiftType != ACTIVITY_TYPE.AtTrigerGift)
        {
            return;
        }
        RefreshTrigerGiftIcon();
        UIMgr.instance.ClosePanelImmediately<TrigerGiftBagPanel>();
        ShowRewardTip(bought.GiftId);
    }

    private static void ShowRewardTip(int offerId)
    {
        if (TrigerGiftBagPanel.GetMallOffer(offerId) is { } offer)
        {
            RewardInfo.ShowGained([.. offer.AwardItem, .. offer.AwardRes]);
        }
    }
}
