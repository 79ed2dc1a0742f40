using ActivityMsg;
using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>The weekly and the monthly card.</summary>
public sealed class MallPanel_Cards : MallPage
{
    private const int _nextDay = 339008;

    private static readonly int[] _cards = [(int)EDailyCycleCard.WeeklyCard, (int)EDailyCycleCard.MonthlyCard];

    private TimeTextCtrl _TimeTextCtrl = null!;

    private readonly Dictionary<int, DailyCycleCardData> _shown = [];

    /// <summary>The card that the player has touched last, to show what comes of it.</summary>
    private int dailyCycleCardId;

    public override void Init()
    {
        _TimeTextCtrl = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        this.Hear<MSG_RESP_ACTIVITY_GET_CARD_REWARD?>(SysMessageTypes.SMT_DailyCycleCard_Refresh, On_SMT_DailyCycleCard_Refresh);
    }

    protected override void Refresh(bool stay)
    {
        _TimeTextCtrl.ShowTime(SysMgr.GetInstance().GetTomorrowLeftTime(), styleTxt: Text(_nextDay) + "{0}");
        var parent = Controls.Get("GO_Parent").Transform;
        for (var i = 0; i < _cards.Length; i++)
        {
            _shown[_cards[i]] = GetCycleCardData(_cards[i]);
            parent.Child(i).Owner.GetOrAddComponent<DailyCycleCardItem>().InitCardItem(_shown[_cards[i]], card => dailyCycleCardId = card);
        }
        Mall.RefreshFlags();
    }

    private static DailyCycleCardData GetCycleCardData(int mallId)
    {
        var cards = DailyCycleCardSys.GetInstance();
        var day = -1;
        var hasReward = false;
        if (cards.GetDailyCycleCardData()?.CardDatas.FirstOrDefault(card => card.MallId == mallId) is { } card)
        {
            hasReward = cards.CheckReward(card, out day);
            day = day < 0 ? DailyCycleCardSys.DaysOf(mallId).Count : day;
        }
        return new(mallId, day, hasReward, cards.IsFirstBuy(mallId), RewardsOf(mallId, Math.Max(day, 1)));
    }

    private static List<QuestReward> RewardsOf(int mallId, int day) => SchemeMgr.singleton.GetActivityInfoMgr().GetDailyCycleCardInfo(mallId, day)?.RewardList ?? [];

    /// <summary>Today's reward of a card has come, or the card that was asked for. A refused one is still missing when another comes.</summary>
    private void On_SMT_DailyCycleCard_Refresh(MSG_RESP_ACTIVITY_GET_CARD_REWARD? aData)
    {
        var card = aData is { } claim ? claim.MallId : dailyCycleCardId;
        if (_shown.GetValueOrDefault(card) is { } before && (aData != null || (before.CurDay == -1 && GetCycleCardData(card).CurDay != -1)))
        {
            MallPanel.ShowRewardTip(before.RewardList);
        }
        Refresh(stay: true);
    }
}
