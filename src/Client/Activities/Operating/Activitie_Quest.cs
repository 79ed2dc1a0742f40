using GmInterface;
using OperatingActivitiesMsg;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>Steps of the points that daily quests bring, with a reward each.</summary>
public sealed class Activitie_Quest : ActivitieContent_Base
{
    private readonly List<Activitie_Quest_Item> ItemList = [];

    private List<ACTIVITIES_QUESTS_SLOTS> _DailyQuestList = [];

    protected override int Rules => 405319;

    protected override IEnumerable<QuestReward> RewardsOf(int index)
    {
        var step = ActivitieData.Quests.Slots[(uint)index];
        return RewardCells.Of(step.RewardsItem, step.RewardsRes);
    }

    protected override void Init()
    {
        base.Init();
        var skin = ABResourcesFolder.GetInstance().UI.Activity.OperatingActivities.Type1.Prefab.Activitie_Quest_Item_prefab;
        _DailyQuestList = [.. ActivitieData.Quests.Slots.Values.Where(static step => step.Type == QUESTS_TYPE.QtDaily).OrderBy(static step => step.SlotId)];
        foreach (var step in _DailyQuestList)
        {
            var item = ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_List").Transform, false)!.AddComponent<Activitie_Quest_Item>();
            item.ClaimEvent += () => Events.RequestQuest(ActivitieData.Id, step.SlotId);
            ItemList.Add(item);
        }
        Controls.OnClick("Button_GO", OnButton_GOClick);
        HearWhileShown(SysMessageTypes.SMT_PlayerResourceUpdate, Show);
    }

    protected override void Show()
    {
        base.Show();
        var full = _DailyQuestList.LastOrDefault()?.CompletionNum ?? 1;
        var points = Math.Min(PlayerSys.GetInstance().GetPlayerResource()[ResourceType.RT_DailyRank], full);
        Controls.Get<Label>("Text_Value").Text = $"{points}/{full}";
        Controls.Get<Image>("Image_Pro").FillAmount = points / (float)full;
        for (var i = 0; i < ItemList.Count; i++)
        {
            var step = _DailyQuestList[i];
            var status = Events.GetQuestActivieRewardData(ActivitieData.Id, step.SlotId)?.Status ?? OA_QUESTS_STATUS.OaqsProgress;
            ItemList[i].Show(step.CompletionNum, RewardsOf((int)step.SlotId), status);
        }
    }

    private void OnButton_GOClick()
    {
        if (PlayerSys.GetInstance().AskForFunction(FunctionOpenType.日常任务))
        {
            CloseActivity();
            Post(SysMessageTypes.SMT_OpenFunction, (int)FunctionOpenType.日常任务);
        }
    }
}
