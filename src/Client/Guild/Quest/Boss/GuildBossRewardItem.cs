namespace Vantor.UI.Guild.Quest;

/// <summary>A row with the rewards for a certain amount of damage.</summary>
public sealed class GuildBossRewardItem : SkinPart
{
    public void Show(uint damage, List<QuestReward> rewards, bool isReached)
    {
        const int damageText = 80076;
        Controls.Get<Label>("Text_DamageTip").Text = $"{Text(damageText)}{damage}";
        RewardCells.Show(Controls.Get("GO_Reward"), rewards, isReached);
    }
}
