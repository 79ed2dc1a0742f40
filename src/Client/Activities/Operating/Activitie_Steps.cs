using GmInterface;
using OperatingActivitiesMsg;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>Steps on a bar, with a reward each.</summary>
public abstract class Activitie_Steps : ActivitieContent_Base
{
    private readonly List<Activitie_Quest_Item> ItemList = [];

    private List<ACTIVITIES_QUESTS_SLOTS> _steps = [];

    /// <summary>Which of the event's steps are shown.</summary>
    protected abstract QUESTS_TYPE Kind { get; }

    protected override IEnumerable<QuestReward> RewardsOf(int index)
    {
        var step = ActivitieData.Quests.Slots[(uint)index];
        return RewardCells.Of(step.RewardsItem, step.RewardsRes);
    }

    protected override void Show()
    {
        base.Show();
        _steps = [.. ActivitieData.Quests.Slots.Values.Where(step => step.Type == Kind).OrderBy(static step => step.SlotId)];
        var full = _steps.LastOrDefault()?.CompletionNum ?? 1;
        var progress = Math.Min(ProgressOf(_steps), full);
        Controls.Get<Label>("Text_Value").Text = $"{progress}/{full}";
        Controls.Get<Image>("Image_Pro").FillAmount = progress / (float)full;
        for (var i = 0; i < Math.Max(_steps.Count, ItemList.Count); i++)
        {
            if (i == ItemList.Count)
            {
                Add(i);
            }
            ItemList[i].Owner.SetActive(i < _steps.Count);
            if (i < _steps.Count)
            {
                ItemList[i].Show(_steps[i].CompletionNum, RewardsOf((int)_steps[i].SlotId), StateOf(_steps[i])?.Status ?? OA_QUESTS_STATUS.OaqsProgress);
            }
        }
    }

    protected abstract uint ProgressOf(List<ACTIVITIES_QUESTS_SLOTS> steps);

    protected OA_QUESTS_SLOTS? StateOf(ACTIVITIES_QUESTS_SLOTS step) => Events.GetQuestActivieRewardData(ActivitieData.Id, step.SlotId);

    protected void Leave(FunctionOpenType feature)
    {
        if (PlayerSys.GetInstance().AskForFunction(feature))
        {
            CloseActivity();
            Post(SysMessageTypes.SMT_OpenFunction, (int)feature);
        }
    }

    private void Add(int index)
    {
        var skin = ABResourcesFolder.GetInstance().UI.Activity.OperatingActivities.Type1.Prefab.Activitie_Quest_Item_prefab;
        var item = ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_List").Transform, false)!.AddComponent<Activitie_Quest_Item>();
        item.ClaimEvent += () => Events.RequestQuest(ActivitieData.Id, _steps[index].SlotId);
        ItemList.Add(item);
    }
}
