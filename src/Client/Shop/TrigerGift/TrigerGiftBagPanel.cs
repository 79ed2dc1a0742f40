using Vantor.Sys.Activity;
using Vantor.Sys.Mall;
using Vantor.UI.Account;

namespace Vantor.UI.Activity.TrigerGiftBag;

/// <summary>The dialog with a special offer: its contents, and how long it is available.</summary>
public sealed class TrigerGiftBagPanel : UIBase_Input
{
    private const int _offerEndsInText = 405211;

    private const int _none = -1;

    private TimeTextCtrl timeTextCtrl = null!;
    private int giftId;

    /// <summary>Raised before the dialog closes, when the player has clicked its close button or the offer has expired.</summary>
    public event Action? TrigerGiftPanelCloseEvent;

    /// <summary>Opens a special offer as soon as the player has closed other panels.</summary>
    /// <param name="id">Id of the offer; -1 for none. The method sets the variable to -1, so that the offer opens only once.</param>
    public static void OfferGift(ref int id)
    {
        if (SceneController.CurView == E_ViewStatus.eNONE)
        {
            return; // the game is being reloaded, perhaps for another player
        }
        if (id != _none)
        {
            ActivitySys.GetInstance().Offers.Enqueue(id);
        }
        id = _none;
        OfferNext();
    }

    /// <summary>Opens the next waiting offer that hasn't expired, unless the player is busy.</summary>
    public static void OfferNext()
    {
        var offers = ActivitySys.GetInstance().Offers;
        while (offers.Count > 0 && !IsPlayerBusy()) // an open offer keeps the player busy, so only one opens
        {
            var id = offers.Dequeue();
            if (ActivitySys.GetInstance().GetTrigerGift(id) != null)
            {
                UIMgr.instance.OpenPanel<TrigerGiftBagPanel>().InitTrigerGiftBagData(id, seconds: 0);
            }
        }
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.TrigerGift.Prefab.TrigerGiftBagPanel_prefab;

    public override void OnCreate()
    {
        Controls.OnClick("Button_Close", ReturnToMainScreen);
        Controls.OnClick("Btn_Buy", Buy);
        timeTextCtrl = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        timeTextCtrl.TimeOverEvent += ReturnToMainScreen;
    }

    /// <param name="seconds">Seconds until the offer expires; 0 to compute them from the time when the offer began.</param>
    public void InitTrigerGiftBagData(int id, double seconds)
    {
        giftId = id;
        var info = SchemeMgr.singleton.GetActivityInfoMgr().GetTrigerGiftInfo(id)!;
        var contents = GetMallOffer(id)!;
        var runningOffer = ActivitySys.GetInstance().GetTrigerGiftData().FindLast(offer => offer.GiftId == id);
        if (seconds <= 0 && runningOffer != null)
        {
            seconds = ActivitySys.GetTrigerGiftTime(runningOffer);
        }
        timeTextCtrl.ShowTime(seconds, aType: TimeTextType.FullTime_Days);
        Controls.Get<Label>("Text_TimeTip").Text = Text(_offerEndsInText);
        Controls.Get<Label>("Text_Desc").Text = Text(info.DescId);
        // OffValue isn't a discount, but how much more the offer is worth than gems for the same price.
        Controls.Get<Label>("Text_Discount").Text = $"{Text(SharedTexts.OfferValue)} +{info.OffValue}%";
        RewardCells.ShowAll(Controls.Get("GO_Reward"), [.. contents.AwardItem, .. contents.AwardRes]);
    }

    /// <summary>Returns the contents of a special offer, and its product in the store; null if the tables no longer have the offer.</summary>
    internal static Mall_TrigerGiftBagInfo? GetMallOffer(int id) => SchemeMgr.singleton.GetActivityInfoMgr().GetTrigerGiftInfo(id) is { } info
        ? SchemeMgr.singleton.GetMallInfoMgr().GetMall_TrigerGiftBagInfo(info.Id)
        : null;

    private static bool IsPlayerBusy()
    {
        var panels = UIMgr.instance;
        return panels.HasPanel(UILayer.Info) || panels.HasPanel(UILayer.Input) || panels.IsGuideRunning() || panels.PanelOpened<AccountUpgradeTip>()
            || SceneController.IsBattleLive || SceneController.CurView is E_ViewStatus.GUILD_BUILDING or E_ViewStatus.LAYOUT_MANAGER;
    }

    /// <summary>Closes the dialog, and shows the main screen if no other panel is open.</summary>
    private void ReturnToMainScreen()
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
        MallSys.GetInstance().Purchase(GetMallOffer(giftId)!.pc_id, Text(info.DescId)); // pc_id is the code of the product in the app store
    }
}
