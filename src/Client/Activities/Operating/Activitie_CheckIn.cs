using OperatingActivitiesMsg;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>The page of a check-in event, with a reward for each day. The player can make up for a missed day with gems.</summary>
public sealed class Activitie_CheckIn : ActivitieContent_Base
{
    private readonly List<Activitie_CheckIn_Item> ItemList = [];

    protected override string Banner => "Festival"; // the picture at the top

    protected override int Rules => 405317; // id of the text that explains the event

    protected override string Dates => Times; // when the event starts and ends

    protected override IEnumerable<QuestReward> RewardsOf(int index) => ActivitieData.CheckIn.Days.ElementAtOrDefault(index) is { } day ? RewardCells.ToRewards(day.Item, day.Res) : [];

    protected override void Show()
    {
        base.Show();
        for (var day = 0; day < ActivitieData.CheckIn.Days.Count; day++)
        {
            if (day == ItemList.Count)
            {
                var skin = ABResourcesFolder.GetInstance().UI.Activity.OperatingActivities.Type1.Prefab.Activitie_CheckIn_Item_prefab;
                var cell = ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_List").Transform)!;
                cell.Name = $"Activitie_CheckIn_Item{day + 1}";
                ItemList.Add(cell.AddComponent<Activitie_CheckIn_Item>());
                ItemList[day].ClickEvent += OnClick;
            }
            ItemList[day].Show(day, [.. RewardsOf(day)], Events.GetCheckinActivieRewardData(ActivitieData.Id, day)?.Status ?? OAD_STATUS.OadUnavailable);
        }
    }

    private void OnClick(int day, bool isMissed)
    {
        if (isMissed)
        {
            UIMgr.instance.OpenPanel<ReSignConfirmPanel>().Show(ActivitieData.CheckIn, day, RewardsOf(day).First());
            return;
        }
        Events.RequestCheckin(ActivitieData.Id, day, OA_CHECK_IN_OPERATION.OacioSignIn);
    }
}
