using ActivityMsg;
using RaceGiftMsg;
using Vantor.Controller.Sound;
using Vantor.Sys.HeroCard;
using Vantor.Sys.Item;
using Vantor.UI.Account;
using Vantor.UI.Activity;
using Vantor.UI.Activity.TrigerGiftBag;
using Vantor.UI.Build;
using Vantor.UI.Main;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.HeroCard;

/// <summary>The screen for drawing heroes. In names, pumping stands for drawing cards.</summary>
public sealed partial class HeroCardPumpingPanel : UIBase_Panel
{
    private const int _music = 9000;
    private const int _ticketItemId = 105;

    private const int _levelTooLowText = 42;
    private const int _limitReachedText = 71;
    private const int _tenExceedLimitText = 72;
    private const int _noTicketsText = 335010;
    private const int _freeAgainInText = 335011;
    private const int _allRacesText = 688000;
    private const int _oneRaceMoreOftenText = 688001;

    /// <summary>Index of the selected tab: the race whose heroes come more often, 0 for none; -1 before a tab is selected.</summary>
    private int SelectedRace = -1;

    /// <summary>Whether the player can draw. False until the server has answered the last draw.</summary>
    private bool CanPump = true;

    /// <summary>The time (<see cref="Time.Now"/>) at which the last draw was requested.</summary>
    private double _drawRequestTime;

    /// <summary>Whether the event centre opens when this screen closes. True after the player's first free draw.</summary>
    private bool _ShowActivity;

    /// <summary>Id of the special offer that a draw has triggered; -1 for none.</summary>
    private int trigerGiftId = -1;

    private TimeTextCtrl _nextFree = null!;

    private static RaceGiftInfoMgr Table => SchemeMgr.singleton.GetRaceGiftInfoMgr();

    /// <summary>The kind of draw on the selected tab, with its prices.</summary>
    private RaceGiftInfo DrawKind => Table.GetRaceGiftInfoByIndexId(SelectedRace)!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.HeroCard.Prefab.HeroCardPumpingPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Draw"));
        Controls.OnClick("Btn_Close", Btn_CloseClick);
        Controls.OnClick("Button_Info", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(Feature.CardDraw));
        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>().Show(Balance.Item(_ticketItemId), Gems);
        Controls.OnClick("Btn_Pumping_Free", OnFreeClick);
        InitPriceButton(Controls.Get<UpgradeButton>("Btn_Pumping1"), () => Pumping(isFree: false, ResultType.One));
        InitPriceButton(Controls.Get<UpgradeButton>("Btn_Pumping2"), () => Pumping(isFree: false, ResultType.Ten));
        Reward.OnDrawRewardButtonClick += OnRewardClick;
        _nextFree = Controls.Get("Text_FreeDraw").GetOrAddComponent<TimeTextCtrl>();
        _nextFree.TimeOverEvent += ShowButton;
        InitReveal();
        InitRaces();
        this.Hear<MSG_RESP_DRAW_HERO>(SysMessageTypes.SMT_HeroCard_Draw, On_SMT_HeroCard_Draw);
        this.Hear<uint>(SysMessageTypes.SMT_HeroCard_Reward, ShowClaimedReward);
        this.Hear<ST_GIFT_DATA>(SysMessageTypes.SMT_Activity_ReceiveGiftData, KeepOffer);
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, ShowButton);
        this.Hear(SysMessageTypes.SMT_PlayerResourceUpdate, ShowButton);
        this.Hear(SysMessageTypes.SMT_RefreshServerTime, ShowButton); // corrects the time until the next free draw if the device has slept
        this.Hear(SysMessageTypes.SMT_Guide_ClosePanel, PausePrices); // when any panel has closed, such as the drawn cards or a new hero
        PausePrices();
        UpdateReward();
        SoundController.singleton.PlayBackground(_music);
    }

    /// <summary>Hides the altar at once. It can't fade out with the controls, and would cover the island.</summary>
    public override float OnCloseAnimation()
    {
        Controls.Get("GO_Summon").SetActive(false);
        return base.OnCloseAnimation();
    }

    public override void OnClosed()
    {
        SoundController.singleton.PlayLastBackgroud(_music);
        base.OnClosed();
        if (_ShowActivity && GlobalInfo.AutoTips == 1) // a constant that can switch this off
        {
            Post(SysMessageTypes.SMT_OpenFunction, (int)Feature.EventCentre, (int)UiActivityType.Checkin7Days);
        }
    }

    /// <summary>Updates the prices, and the reward that the player gets after a certain number of draws.</summary>
    public void Refresh()
    {
        ShowButton();
        UpdateReward();
    }

    private static bool IsLocked(RaceGiftInfo kind) => PlayerSys.GetInstance().GetPlayerData().Level < kind.GiftUnlockLevel;

    private void InitRaces()
    {
        var tabs = RaceTabs.Init(Controls.Get("GO_Race"), "Button_Race_");
        tabs.ItemClickEvent += OnRaceTabClick;
        for (var race = 0; race < tabs.GetTabCount(); race++)
        {
            var (tab, kind) = (tabs.GetTabObj(race)!, Table.GetRaceGiftInfoByIndexId(race));
            tab.SetActive(kind != null); // the table can have fewer races than the skin
            tab.Transform.Find("Image_Lock")!.Owner.SetActive(kind != null && IsLocked(kind));
        }
        tabs.SetSelectedTab(0);
    }

    /// <summary>
    /// Selects the draws of a race. Returns false if the player's level is too low for them. The first tab can always be selected, because the screen
    /// needs one.
    /// </summary>
    private bool OnRaceTabClick(SceneObject tab, int race)
    {
        if (race == SelectedRace)
        {
            return true;
        }
        if (race > 0 && IsLocked(Table.GetRaceGiftInfoByIndexId(race)!))
        {
            Toast(_levelTooLowText);
            return false;
        }
        var isFirst = SelectedRace < 0; // the altar already shows the heroes of the first tab
        SelectedRace = race;
        if (!isFirst)
        {
            ShowRaceHeroes();
        }
        Controls.Get<Image>("Image_Land").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Build/BuildingInfo/Sprite/Bg/", $"InfoBg{race}.png");
        Controls.Get<Label>("Text_Race").Text = race == 0 ? Text(_allRacesText) : Text(_oneRaceMoreOftenText, GetRaceText(race));
        ShowButton();
        return true;
    }

    /// <summary>Sets what a click on a price button does.</summary>
    private void InitPriceButton(UpgradeButton button, Action draw)
    {
        button.OnUpgradeButtonClickEvent += () =>
        {
            if (button.GetCondtion())
            {
                draw();
            }
            else
            {
                Toast(DrawKind.GiftCostValue == 0 ? _noTicketsText : SharedTexts.NeedsGems); // 0 if only tickets can pay
            }
        };
    }

    /// <summary>
    /// Makes the prices grey for a moment. Otherwise, players would pay for a draw with the second click of a double click, or while they click through
    /// the cards.
    /// </summary>
    private void PausePrices()
    {
        Controls.Get<UpgradeButton>("Btn_Pumping1").Pause();
        Controls.Get<UpgradeButton>("Btn_Pumping2").Pause();
    }

    /// <summary>Shows what the next draws cost. The free draw is only available on the first tab.</summary>
    private void ShowButton()
    {
        var isFree = SelectedRace == 0 && !HeroCardSys.GetInstance().IsFreeGet(); // IsFreeGet: today's free draw is used up
        Controls.Get("Btn_Pumping_Free").SetActive(isFree);
        Controls.Get("Btn_Pumping1").SetActive(!isFree);
        Controls.Get("Text_FreeDraw").SetActive(!isFree);
        _nextFree.ShowTime(SysMgr.GetInstance().GetTomorrowLeftTime(), styleTxt: Text(_freeAgainInText), aType: TimeTextType.Hour_Min);
        SetUpdateButton(Controls.Get<UpgradeButton>("Btn_Pumping1"), ResultType.One);
        SetUpdateButton(Controls.Get<UpgradeButton>("Btn_Pumping2"), ResultType.Ten);
    }

    /// <summary>Shows the price of a draw on its button: tickets or, if the player has too few, gems.</summary>
    private void SetUpdateButton(UpgradeButton button, ResultType size)
    {
        var tickets = DrawKind.CostItemCount * (int)size;
        if (ItemSys.GetInstance().GetItemCount(DrawKind.CostItemId) < tickets && DrawKind.GiftCostValue != 0)
        {
            button.SetCondtion(IndexId: 0, UpdateButton_ItemType.Resource, (int)ResourceType.RT_Gem, size == ResultType.Ten ? DrawKind.TenGetCostValue : DrawKind.GiftCostValue);
        }
        else
        {
            button.SetCondtion(IndexId: 0, UpdateButton_ItemType.Item, DrawKind.CostItemId, tickets);
        }
        // The button has lines for three costs, 0 to 2. A draw has only the first one.
        button.SetConditonVisible(1, false);
        button.SetConditonVisible(2, false);
        button.SetButtonEnable(true);
        button.SetMaterial(false); // not grey
    }

    /// <summary>Closes the screen, then shows the special offer that a draw has triggered.</summary>
    private void Btn_CloseClick()
    {
        Close();
        if (trigerGiftId > 0 && !UIMgr.instance.PanelOpened<HeroCardPumpingPanel>()) // the screen refuses to close while cards are still hidden
        {
            Post(SysMessageTypes.SMT_UI_ShowMainUI);
            TrigerGiftBagPanel.OfferGift(ref trigerGiftId);
        }
    }

    private void OnFreeClick()
    {
        if (!HeroCardSys.GetInstance().IsWholeGet()) // the first free draw of this player
        {
            HeroCardSys.GetInstance().SetIsWholeGet();
            _ShowActivity = true;
        }
        Pumping(isFree: true, ResultType.One);
    }

    /// <summary>Remembers a special offer that a draw has triggered.</summary>
    private void KeepOffer(ST_GIFT_DATA offer)
    {
        if (offer.GiftType == ACTIVITY_TYPE.AtTrigerGift
            && (TrigerType?)SchemeMgr.singleton.GetActivityInfoMgr().GetTrigerGiftInfo(offer.GiftId)?.TrigerGiftType == TrigerType.ExtractHero)
        {
            trigerGiftId = offer.GiftId;
        }
    }

    /// <summary>Requests a draw, unless it would exceed today's limit.</summary>
    private void Pumping(bool isFree, ResultType size)
    {
        if (!CanPump)
        {
            return;
        }
        var drawn = HeroCardSys.GetInstance().GetDrawCount();
        if (drawn + (int)size > Table.GetDayNum())
        {
            Toast(size == ResultType.Ten ? Text(_tenExceedLimitText, drawn.ToString()) : Text(_limitReachedText));
            return;
        }
        (CanPump, _drawRequestTime) = (false, Time.Now);
        BeginDrawAnimation();
        HeroCardSys.GetInstance().RequestDraw(isFree ? 0 : (uint)DrawKind.GiftId, isTenDraw: size == ResultType.Ten);
    }

    private void On_SMT_HeroCard_Draw(int result, MSG_RESP_DRAW_HERO reply)
    {
        CanPump = true;
        if (result is 0 or HeroCardSys.FreeDraw) // a successful draw, paid or free
        {
            RevealCards(reply.Data);
        }
        else
        {
            CancelDrawAnimation();
            ShowButton();
            MessagePanelMgr.GetInstance().ShowRefusal(result, $"On_SMT_HeroCard_Draw Code:{result}");
        }
    }
}
