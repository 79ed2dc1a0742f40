using QuestMsg;
using R3;
using Vantor.Battle;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>The boxes for today's raids, and what is in them.</summary>
public sealed class BattleInlet_RewardPreview : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.BattleInlet_RewardPreview_prefab;

    /// <summary>Who is called into the peak arena has no time for it.</summary>
    public override void OnCreate() => MessageBroker.Default.Receive<BattleMessageEnum.BattleStart>().Subscribe(start =>
    {
        if (start.eCombatType == E_CombatType.RealTime_Arena)
        {
            Close(Immediately: true);
        }
    }).AddTo(this);

    public void InitBoxReward(IEnumerable<QUEST_INFO> quests)
    {
        var template = ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.BattleInlet_RewardBox_prefab.LoadTemplate();
        foreach (var (index, quest) in quests.Index())
        {
            SceneObject.Instantiate(template, Controls.Get("RewardParent").Transform).GetOrAddComponent<RewardBoxItem>().InitRewardItem(quest, index);
        }
    }
}
