using QuestMsg;
using Vantor.Battle;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>The tip with the reward boxes for today's victories in raids or in the Peak Arena, and their contents.</summary>
public sealed class BattleInlet_RewardPreview : UIBase_Tips
{
    private readonly List<IDisposable> Disposables = [];
    private SceneObject go_RewardParent = null!;
    private SceneObject go_RewardPfb = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.BattleInlet_RewardPreview_prefab;

    public override void OnCreate()
    {
        go_RewardParent = Controls.Get("RewardParent");
        go_RewardPfb = ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.BattleInlet_RewardBox_prefab.LoadTemplate();
        Disposables.Hear<BattleMessageEnum.BattleStart>(start =>
        {
            if (start.eCombatType == E_CombatType.RealTime_Arena) // a battle in the Peak Arena can begin while the tip is open
            {
                Close(Immediately: true);
            }
        });
    }

    public override void OnClosed()
    {
        Disposables.DisposeAll();
        base.OnClosed();
    }

    /// <param name="quests">The quests for today's victories, each with a box.</param>
    public void InitBoxReward(IEnumerable<QUEST_INFO> quests)
    {
        foreach (var (index, quest) in quests.Index())
        {
            SceneObject.Instantiate(go_RewardPfb, go_RewardParent.Transform).GetOrAddComponent<RewardBoxItem>().InitRewardItem(quest, index);
        }
    }
}
