using GuildQuestMsg;

namespace Vantor.UI.Guild.Quest;

/// <summary>A row with a member in the damage ranking. The first three have medals.</summary>
public sealed class BossDamageRankPanel_RankItem : SkinPart
{
    private const int _medalCount = 3;

    public void Show(int place, RANK_ROLE_INFO player)
    {
        Controls.Get<Label>("Text_Name").Text = Label.Escape(player.Name);
        Controls.Get<Label>("Text_Damage").Text = UITools.GetInstance().ShowNumber(player.Damage);
        Controls.Get<Label>("Text_Rank").Text = $"{player.Rank + 1}";
        Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(player.Face);
        Controls.Get("GO_TopThree").SetActive(place < _medalCount);
        Controls.Get("GO_NormalRank").SetActive(place >= _medalCount);
        Controls.Get<Image>("GO_TopThree").Sprite = place < _medalCount ? BossDamageRankPanel.GetMedal(place) : null;
        RewardCells.Show(Controls.Get("GO_Reward"), BossDamageRankPanel.RewardsOf(place));
    }
}
