using GuildQuestMsg;

namespace Vantor.UI.Guild.Quest;

/// <summary>A row in the ranking of the members by their damage to the guild's boss.</summary>
public sealed class BossDamageRankPanel_RankItem : SkinPart
{
    private const int _medalCount = 3;

    public void Show(int index, RANK_ROLE_INFO player)
    {
        Controls.Get<Label>("Text_Name").Text = Label.Escape(player.Name);
        Controls.Get<Label>("Text_Damage").Text = UITools.GetInstance().ShowNumber(player.Damage);
        Controls.Get<Label>("Text_Rank").Text = $"{player.Rank + 1}";
        Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(player.Face);
        Controls.Get("GO_TopThree").SetActive(index < _medalCount);
        Controls.Get("GO_NormalRank").SetActive(index >= _medalCount);
        Controls.Get<Image>("GO_TopThree").Sprite = index < _medalCount ? BossDamageRankPanel.GetMedal(index) : null;
        RewardCells.Show(Controls.Get("GO_Reward"), BossDamageRankPanel.RewardsOf(index));
    }
}
