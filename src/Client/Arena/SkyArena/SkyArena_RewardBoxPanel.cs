using System.Collections;
using Assets.Scripts.Sys.Arena;
using RewardBarMsg;
using Vantor.Sys.Building;
using Vantor.UI.AcquisitionMode;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>The panel of a reward box that isn't open yet: its contents, the remaining time, and the ways to shorten it.</summary>
public sealed class SkyArena_RewardBoxPanel : UIBase_Input
{
    private const int _secondsAMinute = 60;

    /// <summary>Number of kinds of cards in the table of gifts. <see cref="SkyArena_CardItem.Init"/> lists them.</summary>
    private const int _cardKinds = 6;

    private readonly Vantor_MobileAds _adverts = AdsManager.GetInstance().GetVantor_MobileAds();
    private REWARD_BAR_INFO aRewardBarData = new();

    /// <summary>Whether an advert has just been started, which blocks the button for a second.</summary>
    private bool _isPlayAd;

    private static RewardBarSys Boxes => RewardBarSys.GetInstance();

    /// <summary>Seconds until the player can watch the next advert.</summary>
    private static long AdWait => SysMgr.GetInstance().SecondsUntil(Boxes.adLeftTimes < 1 ? Boxes.adRefreshTime : Boxes.adExpiresTime);

    private int OpenCost => SkyArena_RewardBoxItem.GetCost(SkyArena_RewardBoxItem.GetTimeLeft(aRewardBarData));

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.SkyArena_RewardBoxPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("Button_Unlock", OnButtonUnlockClick);
        Controls.OnClick("Button_Open", OnButtonOpenClick);
        Controls.OnClick("Button_AD", OnButtonADClick);
        for (var kind = 0; kind < _cardKinds; kind++)
        {
            Controls.Get($"GO_Card{kind}").AddComponent<SkyArena_CardItem>().Init(kind);
        }
        this.Hear(SysMessageTypes.SMT_RewardBar_Load, RefreshAD);
        this.HearResult(SysMessageTypes.SMT_RewardBar_Refresh, On_SMT_RewardBar_Refresh);
        this.Hear(SysMessageTypes.SMT_RewardBar_Opened, On_SMT_RewardBar_Opened);
        this.HearResult(SysMessageTypes.SMT_RewardBar_SpeedUp, On_SMT_RewardBar_SpeedUp);
        _adverts.InitRewardedAd(AD_ID_Manger.Rewarded_arena);
        _adverts.OnAdCloseEvent += OnAdClose;
    }

    public override void OnClosed()
    {
        _adverts.OnAdCloseEvent -= OnAdClose;
        base.OnClosed();
    }

    public void Init(REWARD_BAR_INFO box)
    {
        aRewardBarData = box;
        GiftInfo? gift = null;
        if (SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo((int)box.ItemId) is { } item) // a newer server can have other boxes
        {
            gift = SchemeMgr.singleton.GetGiftInfoMgr().GetGiftInfo(item.value3); // for a box, value3 is the id of its contents
            Controls.Get<Label>("Text_Panel_Title").Text = Text(item.NameId);
            Controls.Get<Label>("Text_Name").Text = SkyArena_RewardBoxItem.TierOf(item.value3);
            Controls.Get<Image>("Image_Box").Sprite = UIResourcesMgr.GetInstance().GetItemIcon(item.Icon);
        }
        WriteAmount("R1", ResourceBuildingSys.GetInstance().GetAmount(gift, ResourceType.RT_Gold), "{0}");
        WriteAmount("R3", ResourceBuildingSys.GetInstance().GetAmount(gift, ResourceType.RT_Crystal), "{0}");
        for (var kind = 0; kind < _cardKinds; kind++)
        {
            WriteAmount($"Card{kind}", gift?.Content.Where(card => card.CardType == kind).Sum(static card => card.TotalNum), "X{0}");
        }
        ShowStatus();
    }

    /// <summary>Updates the remaining time and the price. Called every second while the box is being opened.</summary>
    public void RefreshTimeCost()
    {
        var seconds = SkyArena_RewardBoxItem.GetTimeLeft(aRewardBarData);
        var secondsToOpen = SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo((int)aRewardBarData.ItemId)?.value1 ?? 1;
        Controls.Get<Label>("Text_Time").Text = UITools.GetInstance().FormateTime8(seconds);
        Controls.Get<Image>("Image_Ring").FillAmount = 1 - (seconds / Math.Max(1f, secondsToOpen));
        Controls.Get<Label>("Text_Cost").ShowPrice(OpenCost, PlayerSys.GetInstance().GetResource_Gemstone());
        RefreshAD();
    }

    private void RefreshAD()
    {
        const int minutesSavedText = 407005;
        const int nextVideoInText = 407006;
        var wait = AdWait;
        Controls.Get("GO_AD").SetActive(aRewardBarData.Status == BAR_STATUS.BsOpening && Boxes.isAdOpen);
        Controls.Get<Label>("Text_AD").Text = Text(minutesSavedText, (Boxes.adCostTime / _secondsAMinute).ToString());
        Controls.Get<Image>("Button_AD").SetGrey(wait > 0);
        var time = UITools.GetInstance().FormateTime8(wait);
        var waitText = Boxes.adLeftTimes < 1 ? Text(SharedTexts.RefreshesIn, time) : Text(nextVideoInText) + time;
        Controls.Get<Label>("Text_ADTimes").Text = wait <= 0 ? Text(SharedTexts.LeftToday, Boxes.adLeftTimes.ToString()) : waitText;
    }

    /// <summary>Shows an amount of something in the box, or hides its element if the amount is 0 or null.</summary>
    private void WriteAmount(string element, long? amount, string format)
    {
        Controls.Get("GO_" + element).SetActive(amount > 0);
        Controls.Get<Label>("Text_" + element).Text = string.Format(format, UITools.GetInstance().ShowNumber((uint)(amount ?? 0)));
    }

    private void On_SMT_RewardBar_Refresh(int result)
    {
        var isAnswerToRequest = result > 0;
        if (isAnswerToRequest)
        {
            UpdateBox(closesWhileOpening: true);
        }
    }

    /// <summary>Shows the new state of the box. If the box is open now, requests its contents and closes the panel.</summary>
    /// <param name="closesWhileOpening">Whether to close the panel also if the box is being opened, which takes some time.</param>
    private void UpdateBox(bool closesWhileOpening)
    {
        if (Boxes.GetRewardBarInfoBySlotId(aRewardBarData.SlotId) is not { } box || box.ItemId != aRewardBarData.ItemId)
        {
            return;
        }
        aRewardBarData = box;
        if (box.Status == BAR_STATUS.BsOpened)
        {
            Boxes.GainsRewardBar(box.SlotId, box.ItemId);
            Close();
        }
        else if (box.Status == BAR_STATUS.BsOpening && closesWhileOpening)
        {
            Close();
        }
        else
        {
            ShowStatus();
        }
    }

    private void On_SMT_RewardBar_Opened() => UpdateBox(closesWhileOpening: true);

    private void ShowStatus()
    {
        var isOpening = aRewardBarData.Status == BAR_STATUS.BsOpening;
        Controls.Get("Image_Ring").SetActive(isOpening);
        Controls.Get("Button_Unlock").SetActive(!isOpening && !Boxes.hasOpeningBox);
        Controls.Get("Text_Tips").SetActive(!isOpening && Boxes.hasOpeningBox);
        RefreshTimeCost();
    }

    private void On_SMT_RewardBar_SpeedUp(int mode)
    {
        const int opensSoonerText = 407008;
        var isAdvert = (OPEN_MODE)mode == OPEN_MODE.OmFree;
        if (isAdvert)
        {
            Toast(opensSoonerText);
        }
        UpdateBox(closesWhileOpening: !isAdvert);
    }

    private void OnButtonUnlockClick()
    {
        if (aRewardBarData.Status != BAR_STATUS.BsUnopened)
        {
            Toast(SharedTexts.BoxIsOpening);
            return;
        }
        Boxes.OpenRewardBar(aRewardBarData.SlotId, OPEN_MODE.OmFree); // free, but takes some time
    }

    private void OnButtonOpenClick()
    {
        var gems = (int)PlayerSys.GetInstance().GetResource_Gemstone();
        if (gems < OpenCost)
        {
            UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([new() { GameItemId = -(int)ResourceType.RT_Gem, Count = OpenCost, Num = gems }], SelectedId: 0);
            Close();
        }
        else if (aRewardBarData.Status == BAR_STATUS.BsOpening)
        {
            Boxes.SpeedUpRewardBar(aRewardBarData.SlotId, OPEN_MODE.OmPay);
        }
        else
        {
            Boxes.OpenRewardBar(aRewardBarData.SlotId, OPEN_MODE.OmPay);
        }
    }

    private void OnButtonADClick()
    {
        if (aRewardBarData.Status != BAR_STATUS.BsOpening || _isPlayAd)
        {
            return;
        }
        if (Boxes.adLeftTimes < 1)
        {
            Log.Info("没有次数了"); // "No adverts are left."
            return;
        }
        if (AdWait > 0)
        {
            Log.Info("冷却中"); // "Not ready yet."
            return;
        }
        Log.Info("播放广告"); // "Shows an advert."
        if (!_adverts.ShowRewardedAd())
        {
            Toast(SharedTexts.NoVideo);
            return;
        }
        _adverts.InitRewardedAd(AD_ID_Manger.Rewarded_arena); // loads the next advert
        StartRoutine(BlockAdButton());
    }

    private IEnumerator BlockAdButton()
    {
        _isPlayAd = true;
        yield return Wait.Seconds(1);
        _isPlayAd = false;
    }

    private void OnAdClose(bool isWatched)
    {
        Log.Info($"OnAdClose  rest:{isWatched}");
        if (isWatched)
        {
            Boxes.SpeedUpRewardBar(aRewardBarData.SlotId, OPEN_MODE.OmFree); // free, for the advert
        }
    }
}
