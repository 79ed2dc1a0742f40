using Vantor.Sys.Guild;

namespace Vantor.UI.Guild.Quest;

/// <summary>The way along the boxes for the guild's damage: those that the player has, the bar to the next one, and that one itself.</summary>
public sealed class BossRewards(ControlIndex controls)
{
    private readonly List<BossRewardBox> _taken = [];

    /// <summary>The threshold whose reward can be claimed; 0 for none.</summary>
    public uint rewardKey { get; private set; }

    public void CheckRewardBoxState(Local_GBossInfo boss)
    {
        var thresholds = boss.RewardMap.Keys.Order().ToList();
        rewardKey = thresholds.Find(damage => boss.RewardMap[damage] == GuildQuestSys.Claimable);
        var next = rewardKey != 0 ? thresholds.IndexOf(rewardKey) : thresholds.FindIndex(damage => boss.RewardMap[damage] != GuildQuestSys.Claimed);
        next = next < 0 ? thresholds.Count - 1 : next;
        controls.Get("Button_Reward").SetActive(next >= 0);
        if (next < 0)
        {
            return;
        }
        ShowTaken(thresholds[..next]);
        var goal = thresholds[next];
        controls.Get("Box_Next").GetOrAddComponent<BossRewardBox>().Show(next, goal, boss.RewardMap[goal] == GuildQuestSys.Claimed, rewardKey != 0);
        controls.Get<Label>("Text_CurDamage").Text = UITools.GetInstance().ShowNumber(boss.GuildDamage);
        controls.Get<Label>("Text_MaxDamage").Text = $"/{UITools.GetInstance().ShowNumber(goal)}";
        controls.Get<Image>("Image_Pro").FillAmount = (float)Math.Min(1, (double)boss.GuildDamage / goal);
    }

    private void ShowTaken(List<uint> thresholds)
    {
        var row = controls.Get("GO_Taken").Transform;
        if (_taken.Count == 0)
        {
            _taken.Add(controls.Get("Box").GetOrAddComponent<BossRewardBox>());
        }
        while (_taken.Count < thresholds.Count)
        {
            _taken.Add(SceneObject.Instantiate(_taken[0].Owner, row).GetOrAddComponent<BossRewardBox>());
        }
        foreach (var (index, box) in _taken.Index())
        {
            box.Owner.SetActive(index < thresholds.Count);
            if (index < thresholds.Count)
            {
                box.Show(index, thresholds[index], isTaken: true);
            }
        }
    }
}
