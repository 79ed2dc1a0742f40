using ActivityMsg;
using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>The page with the weekly and the monthly card.</summary>
public sealed class MallPanel_Cards : MallPage
{
    /// <summary>Ids of the cards in the mall.</summary>
    private static readonly int[] _mallIds = [(int)EDailyCycleCard.WeeklyCard, (int)EDailyCycleCard.MonthlyCard];

    private readonly List<DailyCycleCardItem> _items = [];
    private TimeTextCtrl _TimeTextCtrl = null!;

    /// <summary>The data of the cards as currently shown.</summary>
    private List<DailyCycleCardData> dailyCycleCardDataList = [];

    /// <summary>Mall id of the card that the player tried to buy last, to show its first reward after the purchase.</summary>
    private int dailyCycleCardId;

    /// <summary>The day whose reward the player claimed last; 1 is the card's first day.</summary>
    private int curCardDay;

    private static DailyCycleCardSys Cards => DailyCycleCardSys.GetInstance();

    public override void Init()
    {
        _TimeTextCtrl = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _TimeTextCtrl.TimeOverEvent += DailyCycleCardOnTimeOverEvent;
        for (var i = 0; i < _mallIds.Length; i++)
        {
            var item = Controls.Get("GO_Parent").Transform.Child(i).Owner.AddComponent<DailyCycleCardItem>();
            item.GetCardRewardEvent += OnGetCardRewardEvent;
            item.DailyCycleCardItemClickEvent += OnDailyCycleCardItemClickEvent;
            _items.Add(item);
        }
        this.Hear<MSG_RESP_ACTIVITY_GET_CARD_REWARD?>(SysMessageTypes.SMT_DailyCycleCard_Refresh, ShowReward);
    }

    public void ShowDailyCycleCardView()
    {
        _TimeTextCtrl.ShowTime(SysMgr.GetInstance().GetTomorrowLeftTime(), styleTxt: Text(SharedTexts.RefreshesInPrefix) + "{0}");
        CreateDailyCycleCardItem();
    }

    private void CreateDailyCycleCardItem()
    {
        dailyCycleCardDataList = [.. _mallIds.Select(GetCycleCardData)];
        for (var i = 0; i < _items.Count; i++)
        {
            _items[i].InitCardItem(dailyCycleCardDataList[i]);
        }
    }

    /// <summary>Returns what the page shows about a card.</summary>
    private static DailyCycleCardData GetCycleCardData(int mallId)
    {
        var day = -1;
        var hasReward = false;
        if (Cards.GetDailyCycleCardData()?.CardDatas.FirstOrDefault(card => card.MallId == mallId) is { } card)
        {
            hasReward = Cards.CheckReward(card, out day);
            if (day < 0)
            {
                // The client's clock is wrong, so that the purchase seems to be in the future. The card is then shown on its last day.
                day = DailyCycleCardSys.DaysOf(mallId).Count; // -1 would mean that the player has no card
            }
        }
        return new(mallId, day, hasReward, Cards.IsFirstBuy(mallId), RewardsOf(mallId, Math.Max(day, 1)));
    }

    private static List<QuestReward> RewardsOf(int mallId, int day) => SchemeMgr.singleton.GetActivityInfoMgr().GetDailyCycleCardInfo(mallId, day)?.RewardList ?? [];

    private void OnGetCardRewardEvent(int curDay) => curCardDay = curDay;

    /// <summary>Buys a card. The first weekly card is free.</summary>
    /// <param name="productId">Code of the card in the app store.</param>
    /// <param name="curDay">The day of the card, from 1; -1 if the player doesn't have it.</param>
    private void OnDailyCycleCardItemClickEvent(int productId, int mallId, int curDay)
    {
        dailyCycleCardId = mallId;
        if (mallId == DailyCycleCardSys.WeekMallId && Cards.IsFirstBuy(mallId))
        {
            Cards.RequestBuyDailyCycleCard(Cards.GetRealMallId(mallId, curDay)); // the player's first card can have another id in the mall
            return;
        }
        MallSys.GetInstance().Purchase(productId, Text(mallId == DailyCycleCardSys.WeekMallId ? SharedTexts.WeeklyCardName : SharedTexts.MonthlyCardName));
    }

    /// <summary>Shows the claimed reward, or the first reward of a new card.</summary>
    /// <param name="aData">The answer to a claim; null if a card has been added or changed.</param>
    private void ShowReward(MSG_RESP_ACTIVITY_GET_CARD_REWARD? aData)
    {
        var isNewCard = dailyCycleCardDataList.Exists(card => card.MallId == dailyCycleCardId && card.CurDay == -1) && GetCycleCardData(dailyCycleCardId).CurDay != -1;
        var rewards = isNewCard ? RewardsOf(dailyCycleCardId, 1) : [];
        if (aData != null)
        {
            rewards = RewardsOf(aData.MallId, curCardDay);
        }
        if (rewards.Count > 0)
        {
            MallPanel.ShowRewardTip(rewards);
        }
        ShowDailyCycleCardView();
    }

    /// <summary>Called when a new day has begun, also while another page is open. Opens this page, to show the day's rewards.</summary>
    private void DailyCycleCardOnTimeOverEvent() => Mall.SelectMallTab(MallPanel.Cards, SubTabId: 0);
}
