namespace Vantor.UI.Guild.Quest;

/// <summary>A threshold of damage with its rewards.</summary>
public sealed class GuildBossRewardItem : SkinPart
{
    public void Show(uint damage, List<QuestReward> rewards, bool isReached)
    {
        const int reach = 80076;
        Controls.Get<Label>("Text_DamageTip").Text = $"{Text(reach)}{damage}";
        RewardCells.Show(Controls.Get("GO_Reward"), rewards, isReached);
    }
}
