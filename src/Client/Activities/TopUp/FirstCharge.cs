using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>The page of the gifts for the first top-up, one per day.</summary>
public sealed class FirstCharge : ActivityBase
{
    public const int TopUpText = 330013;

    private List<FirstCharge_RewardItem> _cards = [];

    /// <summary>The gift that can be claimed or is being claimed; null for none.</summary>
    private QuestRewardList? showQuestRewardList;

    private static ActivitySys Activities => ActivitySys.GetInstance();

    private static List<QuestRewardList> Gifts => SchemeMgr.singleton.GetActivityInfoMgr().GetFirstChargeReward();

    /// <summary>Creates a card for each day's gift.</summary>
    public static List<FirstCharge_RewardItem> AddCards(SceneObject parent)
    {
        var skin = ABResourcesFolder.GetInstance().UI.Activity.FirstCharge.Prefab.FirstCharge_RewardItem_prefab;
        return [.. Gifts.Select(_ => ResourcesManager.Instance.Instantiate(skin, parent.Transform)!.AddComponent<FirstCharge_RewardItem>())];
    }

    /// <summary>Fills the cards of all days.</summary>
    public static void FillCards(List<FirstCharge_RewardItem> cards)
    {
        foreach (var (day, card) in cards.Index())
        {
            card.InitItem(day, Gifts[day].RewardList);
        }
    }

    protected override void Init()
    {
        _cards = AddCards(Controls.Get("GO_RewardParent"));
        Controls.OnClick("Button_GoTo", OnButtonGoToClick);
        HearWhileShown(SysMessageTypes.SMT_Activity_FirstCharge, Show);
        HearWhileShown(SysMessageTypes.SMT_CrossDay, Show);
        this.HearResult(SysMessageTypes.SMT_Activity_GetFirstCharge, ShowClaimedGift);
    }

    protected override void Show()
    {
        var nextGiftNumber = Activities.FirstRechargeFlag;
        var canClaim = Activities.CheckFirstRecharge();
        var captionText = canClaim ? SharedTexts.YourReward : SharedTexts.Claimed;
        if (nextGiftNumber == 0) // the player hasn't topped up yet
        {
            captionText = TopUpText;
        }
        Controls.Get("Button_GoTo").SetCaption(Text(captionText));
        Controls.Get<Image>("Button_GoTo").SetGrey(captionText == SharedTexts.Claimed);
        showQuestRewardList = canClaim ? Gifts.ElementAtOrDefault(nextGiftNumber - 1) : null;
        FillCards(_cards);
    }

    private void OnButtonGoToClick()
    {
        if (Activities.FirstRechargeFlag == 0)
        {
            if (PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.GemPacks))
            {
                SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Activity_ClosePanel, 0, null);
                Post(SysMessageTypes.SMT_OpenFunction, (int)Feature.GemPacks);
            }
        }
        else if (Activities.CheckFirstRecharge())
        {
            Activities.RequestGetFirestRechargeReward();
        }
        else
        {
            Toast(SharedTexts.Claimed);
        }
    }

    private void ShowClaimedGift(int Result)
    {
        if (Result == 0 && showQuestRewardList is { } gift)
        {
            UIMgr.instance.OpenPanel<RewardInfo>().ShowItemList([.. gift.RewardList], Text(SharedTexts.YourReward), "");
        }
        Show();
        RefreshTab();
    }
}
