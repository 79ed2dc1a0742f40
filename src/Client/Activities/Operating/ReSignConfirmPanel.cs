using GmInterface;
using OperatingActivitiesMsg;
using Vantor.Sys.Activity.OperatingActivities;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>The panel for making up for a missed day of a check-in, with the day's reward and the price.</summary>
public sealed class ReSignConfirmPanel : UIBase_Input
{
    private const int _makeUpQuestionText = 685010;

    private UpgradeButton _Btn_ReSign = null!;
    private ACTIVITIES_CHECKIN _Activitie_CheckIn = new();
    private int _DayId;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.OperatingActivities.Base.ReSignConfirmPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        _Btn_ReSign = Controls.Get<UpgradeButton>("Btn_ReSign");
        _Btn_ReSign.OnUpgradeButtonClickEvent += ReSign;
    }

    /// <param name="day">Index of the day, from 0.</param>
    public void Show(ACTIVITIES_CHECKIN activity, int day, QuestReward reward)
    {
        (_Activitie_CheckIn, _DayId) = (activity, day);
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(reward.ItemId, out var name, out var description);
        Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>().InitItem(index: 0, reward.ItemId, reward.Num);
        Controls.Get<Label>("Text_Title").Text = Text(_makeUpQuestionText, (day + 1).ToString());
        Controls.Get<Label>("Text_Name").Text = name;
        Controls.Get<Label>("Text_Desc").Text = description;
        Controls.Get<Label>("Text_Num").Text = Text(SharedTexts.Count) + UITools.GetInstance().ShowNumber((uint)reward.Num);
        _Btn_ReSign.SetCondtion(0, UpdateButton_ItemType.Resource, (int)ResourceType.RT_Gem, (int)activity.ReplenishSign);
        _Btn_ReSign.SetCondtion(1, UpdateButton_ItemType.None, 0, 0); // hides the lines for a second and a third price
        _Btn_ReSign.SetCondtion(2, UpdateButton_ItemType.None, 0, 0);
    }

    /// <summary>Requests the reward of the missed day. The server checks whether the player has enough gems.</summary>
    private void ReSign()
    {
        OperatingActivitiesSys.GetInstance().RequestCheckin(_Activitie_CheckIn.Id, _DayId, OA_CHECK_IN_OPERATION.OacioReplenishSign);
        Close();
    }
}
