using Vantor.Sys.Guild;

namespace Vantor.UI.Guild.Quest;

/// <summary>The reward boxes for the guild's damage to the boss, and a bar with the progress.</summary>
public sealed class BossRewards(ControlIndex controls)
{
    private readonly List<BossRewardBox> _claimedBoxes = [];

    /// <summary>The server's id of the first reward that can be claimed; null for none.</summary>
    public uint? rewardKey { get; private set; }

    /// <summary>
    /// Returns the rewards for the guild's damage in the order in which they are earned. The server's ids have the same order. Rewards that the server
    /// leaves out aren't earned yet.
    /// </summary>
    public static IEnumerable<(uint Key, uint State, uint Damage, QuestRewardList Rewards)> RewardsOf(Local_GBossInfo boss)
    {
        var states = boss.RewardMap.OrderBy(static state => state.Key).ToList();
        var rewards = SchemeMgr.singleton.GetGuildBossInfoMgr().GetGuildBossInfo(boss.SelectListId)?.DamageReward ?? [];
        foreach (var (index, (damage, reward)) in rewards.Index())
        {
            var (key, state) = states.ElementAtOrDefault(index);
            yield return (key, state, damage, reward);
        }
    }

    /// <summary>Shows the reward boxes and the progress. The large box is the first reward to claim or, if there is none, the next to earn.</summary>
    public void CheckRewardBoxState(Local_GBossInfo boss)
    {
        var rewards = RewardsOf(boss).ToList();
        controls.Get("Button_Reward").SetActive(rewards.Count > 0);
        if (rewards.Count == 0)
        {
            rewardKey = null;
            return;
        }
        var claimable = rewards.FindIndex(static reward => reward.State == GuildQuestSys.Claimable);
        var unclaimed = rewards.FindIndex(static reward => reward.State != GuildQuestSys.Claimed);
        var last = rewards.Count - 1;
        var largeBox = ((int[])[claimable, unclaimed, last]).First(static index => index >= 0);
        rewardKey = claimable < 0 ? null : rewards[claimable].Key;
        ShowClaimed([.. rewards[..largeBox].Select(static reward => reward.Damage)]);
        var goal = rewards[largeBox].Damage;
        controls.Get("Box_Next").GetOrAddComponent<BossRewardBox>().Show(largeBox, goal, isClaimed: unclaimed < 0, isClaimable: claimable >= 0);
        controls.Get<Label>("Text_CurDamage").Text = UITools.GetInstance().ShowNumber(boss.GuildDamage);
        controls.Get<Label>("Text_MaxDamage").Text = $"/{UITools.GetInstance().ShowNumber(goal)}";
        controls.Get<Image>("Image_Pro").FillAmount = (float)Math.Min(1, (double)boss.GuildDamage / goal);
    }

    private void ShowClaimed(List<uint> thresholds)
    {
        var row = controls.Get("GO_Taken").Transform;
        if (_claimedBoxes.Count == 0)
        {
            _claimedBoxes.Add(controls.Get("Box").GetOrAddComponent<BossRewardBox>());
        }
        while (_claimedBoxes.Count < thresholds.Count)
        {
            _claimedBoxes.Add(SceneObject.Instantiate(_claimedBoxes[0].Owner, row).GetOrAddComponent<BossRewardBox>());
        }
        foreach (var (index, box) in _claimedBoxes.Index())
        {
            box.Owner.SetActive(index < thresholds.Count);
            if (index < thresholds.Count)
            {
                box.Show(index, thresholds[index], isClaimed: true);
            }
        }
    }
}
