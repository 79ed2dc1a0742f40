using ActivityMsg;
using Vantor.Data.Materials;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>The page of the monthly check-in: a reward for each day, and further gifts for certain total numbers of check-ins.</summary>
public sealed class CheckinDays : CheckinBoard
{
    private const int _daysToThisGiftText = 405243;

    /// <summary>The cell with the next gift for a total number of check-ins.</summary>
    private GoodsItem _exReward = null!;

    /// <summary>The next gift for a total number of check-ins; null for none.</summary>
    private ACCUMULATE_FIELD? _curAccumulateReward;

    protected override ACTIVITY_TYPE Type => ACTIVITY_TYPE.AtCircularCheckin;

    private static AccumulateSignAwardInfo? FindGift(uint giftId) => SchemeMgr.singleton.GetAccumulateSignAwardInfoMgr().GetAccumulateSignAwardInfo((int)giftId);

    protected override CheckinItem CreateCard(bool isLast) => Make<CheckinDaysItem>(ABResourcesFolder.GetInstance().UI.Activity.Checkin.Prefab.CheckinDaysItem_prefab, Controls.Get("CheckinItems"));

    protected override void Init()
    {
        base.Init();
        _exReward = Controls.Get("ExItem").GetOrAddComponent<GoodsItem>();
        _exReward.ExplainOnClick();
        Controls.OnClick("Btn_ExItem", ClaimGift);
        Controls.Get<Image>("Loading").Material = MaterialMgr.GetInstance().GetUILoadingMaterial();
        HearWhileShown(SysMessageTypes.SMT_Activity_NoticeAccumulateRewards, ShowNextGift);
        this.HearResult(SysMessageTypes.SMT_Activity_GetAccumulateRewards, ShowClaimedGift);
    }

    protected override void Show()
    {
        base.Show();
        ShowNextGift();
    }

    protected override void Fill(ACTIVITY_INFO activity)
    {
        Empty();
        base.Fill(activity);
        Controls.Get("Loading").SetActive(false);
        ShowNextGift();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (_exReward != null) // null if the page has never been shown
        {
            SetGlow(false);
        }
    }

    /// <summary>Starts or stops the glow of a gift that can be claimed.</summary>
    private void SetGlow(bool isOn) => _exReward.PlayeSelectedEffect(isOn, MarskType: false); // false selects the golden glow

    private void ShowNextGift()
    {
        var notice = ActivitySys.GetInstance().accumulateRewards;
        // A gift is unavailable until the player has checked in often enough.
        _curAccumulateReward = notice?.Fields.Values.FirstOrDefault(static gift => gift.State is REWARDS_STATUS.RsAvailable or REWARDS_STATUS.RsUnavailable);
        Controls.Get("GO_Ex").SetActive(_curAccumulateReward != null);
        if (notice != null && _curAccumulateReward != null && FindGift(_curAccumulateReward.Id) is { } gift)
        {
            var isAvailable = _curAccumulateReward.State == REWARDS_STATUS.RsAvailable;
            _exReward.InitItem(index: 0, gift.Reward.id, gift.Reward.num);
            _exReward.ShowPictureOnly();
            SetGlow(isAvailable);
            SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(gift.Reward.id, out var name, out _);
            Controls.Get<Label>("Text_ExName").Text = name;
            var missingCheckIns = Math.Max(0, gift.Count - (int)notice.Count);
            Controls.Get<Label>("Text _Title").Text = Text(_daysToThisGiftText, missingCheckIns.ToString());
            Controls.Get("Btn_ExItem").SetActive(isAvailable);
            _exReward.ClickAction = isAvailable ? ClaimGift : null;
        }
        RefreshTab();
    }

    private void ClaimGift() => ActivitySys.GetInstance().RequestGetAccumulateReward(_curAccumulateReward!.Id);

    private void ShowClaimedGift(int giftId)
    {
        if (FindGift((uint)giftId) is { } gift)
        {
            RewardInfo.ShowGained([new QuestReward { ItemId = gift.Reward.id, Num = gift.Reward.num }]);
        }
        RefreshTab();
    }
}
