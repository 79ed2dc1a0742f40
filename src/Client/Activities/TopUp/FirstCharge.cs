using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>The first top-up brings a gift on each of some days.</summary>
public sealed class FirstCharge : ActivityBase
{
    private const int _topUp = 330013;

    private List<FirstCharge_RewardItem> _days = [];

    /// <summary>The day whose gift has been asked for, from 1.</summary>
    private int _asked;

    private static ActivitySys Activities => ActivitySys.GetInstance();

    private static List<QuestRewardList> Gifts => SchemeMgr.singleton.GetActivityInfoMgr().GetFirstChargeReward();

    protected override void Init()
    {
        var skin = ABResourcesFolder.GetInstance().UI.Activity.FirstCharge.Prefab.FirstCharge_RewardItem_prefab;
        var place = Controls.Get("GO_RewardParent").Transform;
        _days = [.. Gifts.Select(_ => ResourcesManager.Instance.Instantiate(skin, place, false)!.AddComponent<FirstCharge_RewardItem>())];
        Controls.OnClick("Button_GoTo", OnButtonGoToClick);
        HearWhileShown(SysMessageTypes.SMT_Activity_FirstCharge, Show);
        HearWhileShown(SysMessageTypes.SMT_CrossDay, Show);
        this.HearResult(SysMessageTypes.SMT_Activity_GetFirstCharge, On_SMT_Activity_GetFirstCharge);
    }

    protected override void Show()
    {
        var flag = Activities.FirstRechargeFlag;
        var label = flag == 0 ? _topUp : Activities.CheckFirstRecharge() ? SharedTexts.YourReward : SharedTexts.Claimed;
        Controls.Get("Button_GoTo").SetCaption(Text(label));
        Controls.Get<Image>("Button_GoTo").SetGrey(label == SharedTexts.Claimed);
        for (var day = 0; day < _days.Count; day++)
        {
            _days[day].InitItem(day, Gifts[day].RewardList);
        }
    }

    private void OnButtonGoToClick()
    {
        if (Activities.FirstRechargeFlag == 0)
        {
            SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Activity_ClosePanel, 0, null);
            Post(SysMessageTypes.SMT_OpenFunction, (int)FunctionOpenType.钻石购买);
        }
        else if (Activities.CheckFirstRecharge())
        {
            _asked = Activities.FirstRechargeFlag;
            Activities.RequestGetFirestRechargeReward();
        }
        else
        {
            Toast(SharedTexts.Claimed);
        }
    }

    private void On_SMT_Activity_GetFirstCharge(int Result)
    {
        if (Result == 0 && Gifts.ElementAtOrDefault(_asked - 1) is { } gifts)
        {
            UIMgr.instance.OpenPanel<RewardInfo>().ShowItemList([.. gifts.RewardList], Text(SharedTexts.YourReward), "");
        }
        Show();
        RefreshTab();
    }
}
