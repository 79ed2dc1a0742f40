using ActivityMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.Hero;
using Vantor.UI.Role;

namespace Vantor.UI.Activity;

/// <summary>
/// The page of the legends event, in which the player visits one of the races (peoples) of the game. At the end of the visit, a hero offers to join for
/// gems.
/// </summary>
public sealed class DiamondLegend : ActivityBase
{
    private const int _raceCount = 5;
    private const int _visitPriceInGems = 1;
    private const int _offerAcceptedText = 405214;
    private const int _visitQuestionText = 405345;
    private const int _onTheWayText = 405346;
    private const int _rulesText = 405348;
    private const int _declineHeroQuestionText = 405380;
    private const int _alreadyHasHeroText = 677192;

    /// <summary>The cards of the races that the player can visit, in the order of the races.</summary>
    private readonly List<OneGemLegend_Item> legendItemList = [];

    /// <summary>The card of the visited race, shown until the visit ends.</summary>
    private OneGemLegend_Item _visitedCard = null!;

    /// <summary>The time until the event ends.</summary>
    private TimeTextCtrl activityTimeTextCtrl = null!;

    /// <summary>The time until the visit ends.</summary>
    private TimeTextCtrl waitTimeTextCtrl = null!;

    /// <summary>The time until the hero's offer expires.</summary>
    private TimeTextCtrl exchangeTimeTextCtrl = null!;

    /// <summary>Number of the race that is selected for the next visit, from 1.</summary>
    private int _RaceId = 1;

    /// <summary>Whether the last request declines the hero's offer, instead of accepting it.</summary>
    private bool isResetVisit;

    private static DiamondLegendSys Visits => DiamondLegendSys.GetInstance();

    private static uint Gems => PlayerSys.GetInstance().GetPlayerResource().Gemstone;

    /// <summary>The hero whom the player has met; null for none.</summary>
    private static DiamondLegendInfo? MetHero => SchemeMgr.singleton.GetActivityInfoMgr().GetDiamondLegendInfo(Visits.GetDiamondLegendData().HeroListId);

    protected override void Init()
    {
        var skin = ABResourcesFolder.GetInstance().UI.Activity.DiamondLegend.Prefab.DiamondLegend_Item_prefab;
        for (var i = 0; i < _raceCount; i++)
        {
            var item = ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_Item").Transform)!.AddComponent<OneGemLegend_Item>();
            item.InitItem(i);
            item.LegendItemClickEvent += OnLegendItemClickEvent;
            legendItemList.Add(item);
        }
        _visitedCard = Controls.Get("GO_Door").AddComponent<OneGemLegend_Item>();
        activityTimeTextCtrl = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        activityTimeTextCtrl.TimeOverEvent += ShowOrClose;
        waitTimeTextCtrl = Controls.Get("Text_WaitTime").AddComponent<TimeTextCtrl>();
        waitTimeTextCtrl.TimeOverEvent += ShowOrClose;
        exchangeTimeTextCtrl = Controls.Get("Text_ExchangeTime").AddComponent<TimeTextCtrl>();
        exchangeTimeTextCtrl.TimeOverEvent += OnExchangeTimeOverEvent;
        Controls.OnClick("Button_Help", OnButtonHelpClick);
        Controls.OnClick("Button_HeroTip", OnButtonHeroTipClick);
        Controls.OnClick("Button_Go", OnButtonGoClick);
        Controls.OnClick("Button_Exchange", OnButtonExchangeClick);
        Controls.OnClick("Button_Reset", OnButtonResetClick);
        HearWhileShown(SysMessageTypes.SMT_RefreshServerTime, ShowOrClose); // sent regularly; sets the countdowns to the server's time
        HearWhileShown(SysMessageTypes.SMT_Activity_DiamondLegend_Visit, (result, _) => ShowPageOrRefusal(result));
        HearWhileShown(SysMessageTypes.SMT_Activity_DiamondLegend_VisitResult, (result, _) => ShowMetHero(result));
        HearWhileShown(SysMessageTypes.SMT_Hero_Refresh, static (_, notice) => HeroFirstShow.IntroduceNewHeroes(notice));
        this.HearResult(SysMessageTypes.SMT_Activity_DiamondLegend_ExchangeResult, FinishExchange);
    }

    protected override void Show()
    {
        activityTimeTextCtrl.ShowTime(DiamondLegendSys.GetRemainTime(), styleTxt: Text(SharedTexts.OfferEndsIn), aType: TimeTextType.TwoTime); // for example "1d2h"
        Controls.Get("GO_Choose").SetActive(!Visits.IsUnderWay);
        Controls.Get("GO_Choosed").SetActive(Visits.IsUnderWay);
        if (Visits.IsUnderWay)
        {
            ShowVisitView();
        }
        else
        {
            ShowChooseView();
        }
        RefreshTab();
    }

    /// <summary>Shows the races, of which the player can choose one to visit.</summary>
    private void ShowChooseView()
    {
        Controls.Get<Label>("Text_VisitNum").ShowPrice(_visitPriceInGems, Gems);
        OnLegendItemClickEvent(_RaceId - 1);
    }

    /// <summary>Shows the player's visit: the remaining time or, when it has ended, the hero whom the player has met.</summary>
    private void ShowVisitView()
    {
        _RaceId = 1; // the next visit begins with the first race selected
        var visit = Visits.GetDiamondLegendData();
        // VisitWaitTime is when the visit ends, and VisitExchangeTime when the hero's offer expires.
        if (visit.VisitWaitTime > 0 && visit.VisitWaitTime <= SysMgr.Now && visit.VisitExchangeTime >= SysMgr.Now)
        {
            ShowVisitResultView();
            return;
        }
        Controls.Get("GO_Wait").SetActive(visit.VisitWaitTime > 0);
        Controls.Get("GO_Result").SetActive(false);
        if (visit.VisitWaitTime <= 0)
        {
            return; // the server hasn't sent the end time of the visit yet
        }
        _visitedCard.InitItem(visit.ChooseRace - 1);
        if (visit.VisitWaitTime > SysMgr.Now)
        {
            waitTimeTextCtrl.ShowTime(visit.VisitWaitTime - SysMgr.Now, styleTxt: Text(_onTheWayText) + "...{0}", aType: TimeTextType.TwoTime);
            return;
        }
        Visits.RequestVisitResult();
    }

    /// <summary>Shows the hero whom the player has met, until the offer expires.</summary>
    private void ShowVisitResultView()
    {
        Controls.Get("GO_Wait").SetActive(false);
        Controls.Get("GO_Result").SetActive(true);
        exchangeTimeTextCtrl.ShowTime(Visits.GetDiamondLegendData().VisitExchangeTime - SysMgr.Now);
        if (MetHero is { } hero)
        {
            Controls.Get<Image>("Image_VisitIcon").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Large(hero.HeroId);
            Controls.Get<Label>("Text_HeroName").Text = NameOf(hero);
            Controls.Get<Label>("Text_ExNum").ShowPrice(hero.ExchangeList[0].Num, Gems); // the first entry is the price in gems
        }
    }

    private static string NameOf(DiamondLegendInfo hero) => Text(SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId)?.NameId ?? 0);

    private void ShowOrClose()
    {
        if (DiamondLegendSys.CheckActivityIsOpen())
        {
            Show();
            return;
        }
        CloseActivity();
    }

    private void OnExchangeTimeOverEvent()
    {
        Visits.ClearDiamonLegendData();
        ShowOrClose();
    }

    /// <summary>Shows the hero whom the player has met. Ends the visit if the server doesn't know it, so that the player can begin another one.</summary>
    private void ShowMetHero(int Result)
    {
        const int clockTolerance = 5; // seconds; a refusal so soon after the visit can mean that the client's clock is ahead
        if (Result != 0)
        {
            ShowPageOrRefusal(Result);
            var isUnknown = Result == (int)ActivityRetCode.Msg_Error_Activity_Invalid_Status;
            if (isUnknown && Visits.GetDiamondLegendData().VisitWaitTime + clockTolerance <= SysMgr.Now)
            {
                Visits.ClearDiamonLegendData();
                Show();
            }
            return;
        }
        ShowVisitResultView();
        RefreshTab();
    }

    private void OnLegendItemClickEvent(int index)
    {
        _RaceId = index + 1;
        legendItemList.ForEach(item => item.SetSelected(item.index == index));
    }

    private void OnButtonHelpClick() => MessagePanelMgr.GetInstance().ShowTip(Text(_rulesText), Controls.Get("Button_Help"), OffectX: -0.5f, TipPivotX: 1);

    /// <summary>Shows the heroes whom the player can meet.</summary>
    private void OnButtonHeroTipClick() => UIMgr.instance.OpenPanel<LegendTipPanel>().InitContent(_RaceId);

    private void OnButtonGoClick()
    {
        if (Gems < _visitPriceInGems)
        {
            Toast(SharedTexts.NeedsGems);
            return;
        }
        MessagePanelMgr.GetInstance().Ask(Text(_visitQuestionText), ConfirmCallback);
    }

    private void ConfirmCallback() => Visits.RequestVisit(_RaceId);

    private void OnButtonExchangeClick()
    {
        if (MetHero is not { } hero)
        {
            return;
        }
        if (Gems < hero.ExchangeList[0].Num)
        {
            Toast(SharedTexts.NotEnoughResources);
            return;
        }
        var question = Text(SharedTexts.SpendQuestion, $"{hero.ExchangeList[0].Num} {Text(SharedTexts.Gems)}", NameOf(hero));
        if (HeroSys.GetInstance().GetHeroDataByHeroId(hero.HeroId) != null)
        {
            question += "\n" + Text(_alreadyHasHeroText, FragmentsOf(hero).ToString());
        }
        MessagePanelMgr.GetInstance().Ask(question, ExchangeConfirmCallback);
    }

    /// <summary>Returns how many fragments a hero's card brings if the player already has the hero.</summary>
    private static int FragmentsOf(DiamondLegendInfo hero)
    {
        var items = SchemeMgr.singleton.GetItemInfoMgr();
        return items.GetItemInfo(items.GetHeroCard(hero.HeroId)?.ItemId ?? 0)?.value4 ?? 0;
    }

    private static void ExchangeConfirmCallback() => Visits.RequestExchange(EM_DIAMOND_LEGEND_OPERATE.EOpItemExchange);

    /// <summary>Declines the hero's offer, after a question.</summary>
    private void OnButtonResetClick() => MessagePanelMgr.GetInstance().Ask(Text(_declineHeroQuestionText), ResetVisitConfirmCallback);

    private void ResetVisitConfirmCallback()
    {
        isResetVisit = true;
        Visits.RequestExchange(EM_DIAMOND_LEGEND_OPERATE.EOpCancel);
    }

    /// <summary>Updates the page after an answer of the server, or tells the player why it has refused.</summary>
    private void ShowPageOrRefusal(int Result)
    {
        if (Result != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(Result, $"A request for the legends is refused: {Result}");
            return;
        }
        Show();
    }

    private void FinishExchange(int Result)
    {
        if (Result == 0 && !isResetVisit)
        {
            Toast(_offerAcceptedText);
        }
        isResetVisit = false;
        ShowPageOrRefusal(Result);
        if (!DiamondLegendSys.CheckActivityIsOpen())
        {
            CloseActivity();
        }
    }
}
