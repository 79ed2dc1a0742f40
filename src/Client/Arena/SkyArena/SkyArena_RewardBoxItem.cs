using Assets.Scripts.Sys.Arena;
using RewardBarMsg;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>A slot for a reward box on the screen of the Sky Arena. The player wins the boxes in raids and in the Peak Arena.</summary>
public sealed class SkyArena_RewardBoxItem : SkinPart
{
    private REWARD_BAR_INFO? rewardBarData;

    /// <summary>The glow of a box that is ready to be emptied.</summary>
    private BoxGlow? _glow;

    /// <summary>The panel of this box; null while the panel is closed.</summary>
    private SkyArena_RewardBoxPanel? openPanel;

    /// <summary>Whether the server has been asked to update the boxes, because the time of this one is up.</summary>
    private bool _hasRequestedUpdate;

    private static RewardBarSys Boxes => RewardBarSys.GetInstance();

    /// <summary>Returns the seconds until a box is open. If the box isn't being opened, returns how long opening takes.</summary>
    public static long GetTimeLeft(REWARD_BAR_INFO box)
    {
        var totalSeconds = SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo((int)box.ItemId)?.value1; // null for a box that the tables don't have
        return box.ExpiresAt == 0 ? totalSeconds ?? 0 : Math.Min(SysMgr.GetInstance().SecondsUntil(box.ExpiresAt), totalSeconds ?? long.MaxValue);
    }

    /// <summary>Returns the price for opening a box at once, in gems.</summary>
    /// <param name="seconds">Seconds that the box still needs to open by itself.</param>
    public static int GetCost(long seconds) => Prices.OpenBox(seconds);

    /// <summary>Returns the tier of a box as a text, such as "Tier 3"; empty if the tables set none. So far, no box has a tier.</summary>
    /// <param name="giftId">Id of the box in the table of gifts.</param>
    public static string TierOf(int giftId) =>
        SchemeMgr.singleton.GetGiftInfoMgr().GetGiftInfo(giftId) is { ArenaLv: > 0 } gift ? Text(SharedTexts.Tier, gift.ArenaLv.ToString()) : "";

    /// <param name="box">The box; null for an empty slot.</param>
    public void InitItem(REWARD_BAR_INFO? box)
    {
        rewardBarData = box;
        _hasRequestedUpdate = false;
        var status = StatusOf(box);
        Controls.Get("GO_Empty").SetActive(box == null);
        Controls.Get("GO_Box").SetActive(box != null);
        Controls.Get("GO_Open").SetActive(status == BAR_STATUS.BsOpened);
        Controls.Get("GO_Lock").SetActive(status == BAR_STATUS.BsUnopened);
        Controls.Get("Text_BoxName").SetActive(status == BAR_STATUS.BsUnopened);
        Controls.Get("GO_ImmediatelyOpen").SetActive(status == BAR_STATUS.BsOpening);
        _glow ??= new(Controls.Get("Image_Box"));
        _glow.Show(status == BAR_STATUS.BsOpened);
        if (box != null && SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo((int)box.ItemId) is { } item)
        {
            Controls.Get<Image>("Image_Box").Sprite = UIResourcesMgr.GetInstance().GetItemIcon(item.Icon);
            Controls.Get<Image>("Image_Bg").Sprite = UIResourcesMgr.GetInstance().GetItemQuality(item.Quality);
            Controls.Get<Label>("Text_OpenTime").Text = UITools.GetInstance().FormateTime8(GetTimeLeft(box));
            Controls.Get<Label>("Text_BoxName").Text = TierOf(item.Id); // the gift with the box's own id, which can differ from its contents
            Controls.Get("Button_UnLock").SetActive(!Boxes.hasOpeningBox);
            Controls.Get("Text_Unlock").SetActive(Boxes.hasOpeningBox);
            ShowTime();
        }
    }

    /// <summary>Returns the status of a slot. An item that isn't a box counts as opened, so the player can take it at once.</summary>
    private static BAR_STATUS StatusOf(REWARD_BAR_INFO? box)
    {
        if (box == null)
        {
            return BAR_STATUS.BsNone;
        }
        var item = SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo((int)box.ItemId);
        var isBox = item == null || item.SuperType == (byte)EM_SuperType.E_PlunderArenaAward;
        return isBox ? box.Status : BAR_STATUS.BsOpened;
    }

    protected override void Created()
    {
        Controls.OnClick("Button_Self", OnClick);
        SysTimer.GetInstance().AddOneSecondTimer(OnSecond);
    }

    protected override void Destroyed() => SysTimer.GetInstance().RemoveOneSecondTimer(OnSecond);

    private void OnSecond(float elapsed)
    {
        if (rewardBarData is not { } box || StatusOf(box) != BAR_STATUS.BsOpening)
        {
            return;
        }
        ShowTime();
        if (GetTimeLeft(box) <= 0 && !_hasRequestedUpdate)
        {
            _hasRequestedUpdate = true;
            Boxes.RefreshRewardBar();
        }
    }

    private void ShowTime()
    {
        var secondsLeft = GetTimeLeft(rewardBarData!);
        // An advert shortens the wait by adCostTime seconds.
        var isAdEnough = Boxes.isAdOpen && Boxes.adLeftTimes > 0 && secondsLeft <= Boxes.adCostTime;
        Controls.Get<Label>("Text_Time").Text = UITools.GetInstance().FormateTime8(secondsLeft);
        Controls.Get<Label>("Text_Cost").ShowPrice(GetCost(secondsLeft), PlayerSys.GetInstance().GetResource_Gemstone());
        Controls.Get("GO_Cost").SetActive(!isAdEnough);
        Controls.Get("Image_Video").SetActive(isAdEnough);
        if (openPanel != null)
        {
            openPanel.RefreshTimeCost();
        }
    }

    private void OnClick()
    {
        switch (StatusOf(rewardBarData))
        {
            case BAR_STATUS.BsOpened:
                Boxes.GainsRewardBar(rewardBarData!.SlotId, rewardBarData.ItemId);
                break;
            case BAR_STATUS.BsOpening or BAR_STATUS.BsUnopened:
                openPanel = UIMgr.instance.OpenPanel<SkyArena_RewardBoxPanel>();
                openPanel.Init(rewardBarData!);
                openPanel.CloseEvent += _ => openPanel = null;
                break;
        }
    }
}
