using GuildQuestMsg;

namespace Vantor.UI.Guild.Quest;

/// <summary>The three members with the most damage to the boss, and the player's own rank and damage.</summary>
public sealed class BossRanks(ControlIndex controls)
{
    private const int _shownRanks = 3;

    public void Show(MSG_RESP_GBOSS_RANK reply)
    {
        for (var index = 0; index < _shownRanks; index++)
        {
            var row = controls.Get($"Rank{index}");
            row.SetActive(index < reply.RankList.Count);
            if (index < reply.RankList.Count)
            {
                var player = reply.RankList[index];
                row.Controls().Get<Label>("Text_Rank").Text = $"{index + 1}";
                row.Controls().Get<Label>("Text_Name").Text = Label.Escape(player.Name);
                row.Controls().Get<Label>("Text_Damage").Text = UITools.GetInstance().ShowNumber(player.Damage);
                row.Controls().Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(player.Face);
            }
        }
        var self = BossDamageRankPanel.FindSelf(reply);
        controls.Get<Label>("Text_SelfRank").Text = self == null ? "-" : $"{self.Rank + 1}"; // the server counts ranks from 0
        if (self != null)
        {
            ShowSelf(self.Damage);
        }
    }

    /// <summary>Shows the player's portrait, name and damage, which are known before the ranks.</summary>
    public void ShowSelf(ulong damage)
    {
        var player = PlayerSys.GetInstance().GetPlayerData();
        controls.Get<Image>("Image_SelfHead").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(player.FaceId);
        controls.Get<Label>("Text_SelfName").Text = Label.Escape(player.Name);
        controls.Get<Label>("Text_Damage").Text = UITools.GetInstance().ShowNumber(damage);
    }
}
