using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>The weekly and the monthly card.</summary>
public sealed class MallPanel_Cards : MallPage
{
    private const int _nextDay = 339008;

    private static readonly int[] _cards = [(int)EDailyCycleCard.WeeklyCard, (int)EDailyCycleCard.MonthlyCard];

    private TimeTextCtrl _TimeTextCtrl = null!;

    /// <summary>What the player has just asked for, to show what comes of it.</summary>
    private (int Card, int Day) _asked;

    public override void Init()
    {
        _TimeTextCtrl = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        this.Hear(SysMessageTypes.SMT_DailyCycleCard_Refresh, On_SMT_DailyCycleCard_Refresh);
    }

    protected override void Refresh(bool stay)
    {
        _TimeTextCtrl.ShowTime(SysMgr.GetInstance().GetTomorrowLeftTime(), styleTxt: Text(_nextDay) + "{0}");
        var parent = Controls.Get("GO_Parent").Transform;
        for (var i = 0; i < _cards.Length; i++)
        {
            parent.Child(i).Owner.GetOrAddComponent<DailyCycleCardItem>().InitCardItem(GetCycleCardData(_cards[i]), Ask);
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

    private void Ask(int card, int day) => _asked = (card, Math.Max(day, 1));

    /// <summary>A card has come, or today's reward of one.</summary>
    private void On_SMT_DailyCycleCard_Refresh()
    {
        var rewards = RewardsOf(_asked.Card, _asked.Day);
        _asked = default;
        if (rewards.Count > 0)
        {
            MallPanel.ShowRewardTip(rewards);
        }
        Refresh(stay: true);
    }
}
