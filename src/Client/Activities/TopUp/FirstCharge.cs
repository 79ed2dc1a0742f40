using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>The page of the gifts for the first top-up, one per day.</summary>
public sealed class FirstCharge : ActivityBase
{
    public const int TopUpText = 330013;

    private List<FirstCharge_RewardItem> _days = [];

    /// <summary>The gift that can be claimed or is being claimed; null for none.</summary>
    private QuestRewardList? showQuestRewardList;

    private static ActivitySys Activities => ActivitySys.GetInstance();

    private static List<QuestRewardList> Gifts => SchemeMgr.singleton.GetActivityInfoMgr().GetFirstChargeReward();

    /// <summary>Creates a card for each day's gift.</summary>
    public static List<FirstCharge_RewardItem> AddDays(SceneObject parent)
    {
        var skin = ABResourcesFolder.GetInstance().UI.Activity.FirstCharge.Prefab.FirstCharge_RewardItem_prefab;
        return [.. Gifts.Select(_ => ResourcesManager.Instance.Instantiate(skin, parent.Transform)!.AddComponent<FirstCharge_RewardItem>())];
    }

    /// <summary>Fills the cards of all days.</summary>
    public static void ShowDays(List<FirstCharge_RewardItem> days)
    {
        foreach (var (day, card) in days.Index())
        {
            card.InitItem(day, Gifts[day].RewardList);
        }
    }

    protected override void Init()
    {
        _days = AddDays(Controls.Get("GO_RewardParent"));
        Controls.OnClick("Button_GoTo", OnButtonGoToClick);
        HearWhileShown(SysMessageTypes.SMT_Activity_FirstCharge, Show);
        HearWhileShown(SysMessageTypes.SMT_CrossDay, Show);
        this.HearResult(SysMessageTypes.SMT_Activity_GetFirstCharge, ShowClaimedGift);
    }

    protected override void Show()
    {
        var flag = Activities.FirstRechargeFlag; // number of the next gift, from 1, negative until its day has come; 0 before the first top-up
        var canClaim = Activities.CheckFirstRecharge();
        var label = canClaim ? SharedTexts.YourReward : SharedTexts.Claimed;
        if (flag == 0)
        {
            label = TopUpText;
        }
        Controls.Get("Button_GoTo").SetCaption(Text(label));
        Controls.Get<Image>("Button_GoTo").SetGrey(label == SharedTexts.Claimed);
        showQuestRewardList = canClaim ? Gifts.ElementAtOrDefault(flag - 1) : null;
        ShowDays(_days);
    }

    private void OnButtonGoToClick()
    {
        if (Activities.FirstRechargeFlag == 0)
        {
            if (PlayerSys.GetInstance().AskForFunction(Feature.GemPacks))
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
        if (Result == 0 && showQuestRewardList is { } gifts)
        {
            UIMgr.instance.OpenPanel<RewardInfo>().ShowItemList([.. gifts.RewardList], Text(SharedTexts.YourReward), "");
        }
        Show();
        RefreshTab();
    }
}
