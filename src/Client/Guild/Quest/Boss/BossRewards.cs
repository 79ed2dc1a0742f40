using Vantor.Sys.Guild;

namespace Vantor.UI.Guild.Quest;

/// <summary>The reward boxes for the guild's damage: those that the player has claimed, the next one, and a bar with the progress towards it.</summary>
public sealed class BossRewards(ControlIndex controls)
{
    private readonly List<BossRewardBox> _takenBoxes = [];

    /// <summary>The server's id of the first reward that can be claimed; null for none.</summary>
    public uint? rewardKey { get; private set; }

    /// <summary>Returns the rewards for the guild's damage in the order in which they are earned. The server's ids have the same order.</summary>
    public static IEnumerable<(uint Key, uint State, uint Damage, QuestRewardList Rewards)> RewardsOf(Local_GBossInfo boss) =>
        boss.RewardMap.OrderBy(static state => state.Key).Zip(
            SchemeMgr.singleton.GetGuildBossInfoMgr().GetGuildBossInfo(boss.SelectListId)?.DamageReward ?? [],
            static (state, reward) => (state.Key, state.Value, reward.Key, reward.Value));

    /// <summary>
    /// Shows the reward boxes and the progress. The large box is the first that can be claimed or, if there is none, the next
    /// one to earn.
    /// </summary>
    public void CheckRewardBoxState(Local_GBossInfo boss)
    {
        var rewards = RewardsOf(boss).ToList();
        var next = rewards.FindIndex(static reward => reward.State == GuildQuestSys.Claimable);
        rewardKey = next < 0 ? null : rewards[next].Key;
        next = next < 0 ? rewards.FindIndex(static reward => reward.State != GuildQuestSys.Claimed) : next;
        next = next < 0 ? rewards.Count - 1 : next; // if all are claimed, shows the last one
        controls.Get("Button_Reward").SetActive(next >= 0);
        if (next < 0) // there are no rewards
        {
            return;
        }
        ShowTaken([.. rewards[..next].Select(static reward => reward.Damage)]);
        var goal = rewards[next].Damage;
        controls.Get("Box_Next").GetOrAddComponent<BossRewardBox>().Show(next, goal, isTaken: rewards[next].State == GuildQuestSys.Claimed, isReady: rewardKey != null);
        controls.Get<Label>("Text_CurDamage").Text = UITools.GetInstance().ShowNumber(boss.GuildDamage);
        controls.Get<Label>("Text_MaxDamage").Text = $"/{UITools.GetInstance().ShowNumber(goal)}";
        controls.Get<Image>("Image_Pro").FillAmount = (float)Math.Min(1, (double)boss.GuildDamage / goal);
    }

    private void ShowTaken(List<uint> thresholds)
    {
        var row = controls.Get("GO_Taken").Transform;
        if (_takenBoxes.Count == 0)
        {
            _takenBoxes.Add(controls.Get("Box").GetOrAddComponent<BossRewardBox>());
        }
        while (_takenBoxes.Count < thresholds.Count)
        {
            _takenBoxes.Add(SceneObject.Instantiate(_takenBoxes[0].Owner, row).GetOrAddComponent<BossRewardBox>());
        }
        foreach (var (index, box) in _takenBoxes.Index())
        {
            box.Owner.SetActive(index < thresholds.Count);
            if (index < thresholds.Count)
            {
                box.Show(index, thresholds[index], isTaken: true);
            }
        }
    }
}
