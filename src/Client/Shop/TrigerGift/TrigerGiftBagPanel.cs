using Vantor.Sys.Activity;
using Vantor.Sys.Mall;
using Vantor.UI.Account;

namespace Vantor.UI.Activity.TrigerGiftBag;

/// <summary>The offer of a triggered gift: what is in it, and how long it stands.</summary>
public sealed class TrigerGiftBagPanel : UIBase_Input
{
    private const int _offerEnds = 405211;
    private const int _value = 405218;

    private const int _none = -1;

    private TimeTextCtrl timeTextCtrl = null!;
    private int giftId;

    /// <summary>The button that closes the offer was pressed, or its time is up: it is about to close.</summary>
    public event Action? TrigerGiftPanelCloseEvent;

    /// <summary>Offers a gift that has waited for this moment, after whatever the player is reading or answering.</summary>
    /// <param name="gift">-1 for none, and after it.</param>
    public static void Offer(ref int gift)
    {
        if (SceneController.CurView == E_ViewStatus.eNONE)
        {
            return; // the game loads anew, perhaps for somebody else
        }
        if (gift != _none)
        {
            ActivitySys.GetInstance().Offers.Enqueue(gift);
        }
        gift = _none;
        OfferNext();
    }

    /// <summary>The next one that waits, unless its time has run out.</summary>
    public static void OfferNext()
    {
        var offers = ActivitySys.GetInstance().Offers;
        while (offers.Count > 0 && !IsPlayerBusy())
        {
            var id = offers.Dequeue();
            if (ActivitySys.GetInstance().GetTrigerGift(id) != null)
            {
                UIMgr.instance.OpenPanel<TrigerGiftBagPanel>().InitTrigerGiftBagData(id, 0);
            }
        }
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.TrigerGift.Prefab.TrigerGiftBagPanel_prefab;

    public override void OnCreate()
    {
        Controls.OnClick("Button_Close", Leave);
        Controls.OnClick("Btn_Buy", Buy);
        timeTextCtrl = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        timeTextCtrl.TimeOverEvent += Leave;
    }

    /// <param name="seconds">How long it still stands; 0 for as long as its record says.</param>
    public void InitTrigerGiftBagData(int id, double seconds)
    {
        giftId = id;
        var info = SchemeMgr.singleton.GetActivityInfoMgr().GetTrigerGiftInfo(id)!;
        var bag = BagOf(id)!;
        var gift = ActivitySys.GetInstance().GetTrigerGiftData().FindLast(gift => gift.GiftId == id);
        timeTextCtrl.ShowTime(seconds > 0 ? seconds : gift == null ? 0 : ActivitySys.GetTrigerGiftTime(gift), aType: TimeTextType.FullTime_Days);
        Controls.Get<Label>("Text_TimeTip").Text = Text(_offerEnds);
        Controls.Get<Label>("Text_Desc").Text = Text(info.DescId);
        Controls.Get<Label>("Text_Discount").Text = $"{Text(_value)} +{info.OffValue}%";
        RewardCells.Show(Controls.Get("GO_Reward"), [.. bag.AwardItem, .. bag.AwardRes]);
    }

    /// <summary>What is in a gift. Null for one that isn't sold any more.</summary>
    internal static Mall_TrigerGiftBagInfo? BagOf(int gift) => SchemeMgr.singleton.GetActivityInfoMgr().GetTrigerGiftInfo(gift) is { } info
        ? SchemeMgr.singleton.GetMallInfoMgr().GetMall_TrigerGiftBagInfo(info.Id)
        : null;

    private static bool IsPlayerBusy()
    {
        var panels = UIMgr.instance;
        return panels.HasPanel(UILayer.Info) || panels.HasPanel(UILayer.Input) || panels.IsGuideRunning() || panels.PanelOpened<AccountUpgradeTip>()
            || SceneController.IsFightLive || SceneController.CurView is E_ViewStatus.GUILD_BUILDING or E_ViewStatus.LAYOUT_MANAGER;
    }

    /// <summary>Back to the main screen. Not where a battle has closed all panels.</summary>
    private void Leave()
    {
        TrigerGiftPanelCloseEvent?.Invoke();
        Close();
        if (!UIMgr.instance.HasPanel())
        {
            Post(SysMessageTypes.SMT_UI_ShowMainUI);
        }
    }

    private void Buy()
    {
        var info = SchemeMgr.singleton.GetActivityInfoMgr().GetTrigerGiftInfo(giftId)!;
        MallSys.GetInstance().Purchase(BagOf(giftId)!.pc_id, Text(info.DescId));
    }
}
