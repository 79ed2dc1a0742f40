using GuildQuestMsg;

namespace Vantor.UI.Guild.Quest;

/// <summary>The ranking of members by damage to the guild's boss, with the rewards for each rank.</summary>
public sealed class BossDamageRankPanel : UIBase_Input
{
    private static List<GuildBossRankRewardInfo> guildBossRankRewardInfoList => SchemeMgr.singleton.GetGuildBossInfoMgr().GetGuildBossRankRewardInfoList()._List;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Boss.Prefab.BossDamageRankPanel_prefab;

    /// <summary>Returns the rewards for a rank, counted from 0; empty if there are none.</summary>
    public static List<QuestReward> RewardsOf(int rank) => guildBossRankRewardInfoList.ElementAtOrDefault(rank)?.RewardList ?? [];

    /// <summary>Returns the medal for one of the first three ranks, counted from 0.</summary>
    public static Sprite? GetMedal(int rank) => UIResourcesMgr_Base.GetIconFromPath("UI/Arena/Sprite/flag", $"flag{rank}.png");

    /// <summary>Returns the player's own entry; null if the player is unranked.</summary>
    public static RANK_ROLE_INFO? FindSelf(MSG_RESP_GBOSS_RANK reply) => reply.RankList.LastOrDefault(static player => player.UserId == PlayerSys.OwnId);

    public override void OnCreate() => CloseWith("Button_Close");

    /// <summary>Shows the whole ranking.</summary>
    public void ShowRankItem(MSG_RESP_GBOSS_RANK reply)
    {
        Controls.Get("GO_NoData").SetActive(reply.RankList.Count == 0);
        Controls.Get("Self_DamageRankItem").SetActive(reply.RankList.Count > 0);
        if (reply.RankList.Count == 0)
        {
            return;
        }
        ShowSelf(FindSelf(reply));
        var list = Controls.Get<InfiniteScrollView2>("Content");
        list._OnItemShow += (row, index) => row.GetOrAddComponent<BossDamageRankPanel_RankItem>().Show(index, reply.RankList[index]);
        list.Init(reply.RankList.Count, ABResourcesFolder.GetInstance().UI.Guild.Boss.Prefab.BossDamageRankPanel_RankItem_prefab.LoadTemplate());
    }

    private void ShowSelf(RANK_ROLE_INFO? self)
    {
        var player = PlayerSys.GetInstance().GetPlayerData();
        var isTopThree = self is { Rank: >= 0 and < 3 };
        Controls.Get("GO_UnRank").SetActive(self == null);
        Controls.Get("GO_NormalRank").SetActive(self != null && !isTopThree);
        Controls.Get("Image_TopThree").SetActive(isTopThree);
        Controls.Get<Image>("Image_SelfHead").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(player.FaceId);
        Controls.Get<Label>("Text_SelfName").Text = Label.Escape(player.Name);
        Controls.Get<Label>("Text_SelfDamage").Text = UITools.GetInstance().ShowNumber(self?.Damage ?? 0);
        // Players below the third rank find their reward only in the list.
        RewardCells.Show(Controls.Get("GO_SelfReward"), isTopThree ? RewardsOf(self!.Rank) : []);
        if (self != null)
        {
            Controls.Get<Label>("Text_SelfRank").Text = $"{self.Rank + 1}";
            Controls.Get<Image>("Image_TopThree").Sprite = isTopThree ? GetMedal(self.Rank) : null;
        }
    }
}
